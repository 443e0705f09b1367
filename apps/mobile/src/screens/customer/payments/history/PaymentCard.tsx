import type { CustomerPaymentItem, CustomerPaymentStatus } from "@quorvel/contract/payments";
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../../i18n/fill";
import { formatPaidPrice } from "../../../../i18n/money";
import { payments as texts } from "../../../../i18n/ru/mode/customer/payments";
import { formatDayTime } from "../../../../i18n/schedule";
import { Card } from "../../../../ui/kit/Card";
import { CardTitle } from "../../../../ui/kit/CardTitle";
import { Sum } from "../../../../ui/kit/Sum";
import { Tag } from "../../../../ui/kit/Tag";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import type { TagTone } from "../../../../ui/kit/tagLooks";
import { space } from "../../../../ui/metrics";

const statusTone: Record<CustomerPaymentStatus, TagTone> = {
  held: "payout",
  charged: "success",
  refunded: "neutral",
};

type Props = { payment: CustomerPaymentItem; onOpen: (payment: CustomerPaymentItem) => void };

export const PaymentCard = memo(function PaymentCard({ payment, onOpen }: Props) {
  const { taskTitle, status, heldKop, chargedKop } = payment;
  const isHeld = status === "held";
  return (
    <Touchable onPress={() => onOpen(payment)}>
      <Card style={styles.card}>
        <CardTitle>{taskTitle}</CardTitle>
        <View style={styles.state}>
          <Tag text={texts.status[status]} tone={statusTone[status]} />
          <Text variant="label" color="textSecondary">
            {latest(payment)}
          </Text>
        </View>
        <Sum
          label={isHeld ? texts.card_held : texts.card_charged}
          value={formatPaidPrice(isHeld ? heldKop : chargedKop)}
          total
        />
      </Card>
    </Touchable>
  );
});

/** What happened to the money last. */
function latest({ status, refundedAt, chargedAt, heldAt }: CustomerPaymentItem): string {
  const tell = (text: string, at: string) => fill(text, { date: formatDayTime(new Date(at)) });
  if (status === "refunded" && refundedAt) return tell(texts.card_refunded_at, refundedAt);
  if (chargedAt) return tell(texts.card_charged_at, chargedAt);
  return tell(texts.card_held_at, heldAt);
}

const styles = StyleSheet.create({
  card: { gap: space.item },
  state: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.item },
});
