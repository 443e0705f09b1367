import { memo } from "react";
import { StyleSheet } from "react-native";
import { fill } from "../../../../i18n/fill";
import { formatPrice } from "../../../../i18n/money";
import { wallet } from "../../../../i18n/ru/mode/performer/wallet";
import { Card } from "../../../../ui/kit/Card";
import { CardTitle } from "../../../../ui/kit/CardTitle";
import { Tag } from "../../../../ui/kit/Tag";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { NetAmount } from "../../cards/NetAmount";
import {
  formatRuDate,
  formatRuDateTime,
  type PayoutCardModel,
  pickStatusBadge,
} from "../payout/payoutCard";

type Props = { model: PayoutCardModel; onOpen: (payoutId: string) => void };

export const WalletCard = memo(function WalletCard({ model, onOpen }: Props) {
  const { words } = useTheme();
  const { payoutId, status } = model;
  return (
    <Touchable onPress={() => onOpen(payoutId)} testID={`perf-wallet-card-${payoutId.slice(0, 8)}`}>
      <Card style={styles.card}>
        <CardTitle>{model.taskTitle}</CardTitle>
        <Tag text={wallet.status[status]} tone={pickStatusBadge(status, words)} />
        <Text variant="label" color="textSecondary">
          {renderSubline(model)}
        </Text>
        <NetAmount label={wallet.card_net_label} amount={formatPrice(model.amountKop)} />
      </Card>
    </Touchable>
  );
});

function renderSubline({ sublineKey, sublineDate }: PayoutCardModel): string {
  const format = sublineKey === "paid_at" ? formatRuDateTime : formatRuDate;
  return fill(wallet.subline[sublineKey], { date: format(sublineDate) });
}

const styles = StyleSheet.create({ card: { gap: space.item } });
