import type { CustomerPaymentItem, CustomerPaymentStatus } from "@quorvel/contract/payments";
import { memo } from "react";
import { fill } from "#/i18n/fill";
import { formatPaidPrice } from "#/i18n/money";
import { payments as texts } from "#/i18n/ru/mode/customer/payments";
import { formatDayTime } from "#/i18n/schedule";
import { MoneyRow } from "#/ui/kit/MoneyRow";
import { Tag } from "#/ui/kit/Tag";
import { Touchable } from "#/ui/kit/Touchable";
import type { TagTone } from "#/ui/kit/tagLooks";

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
      <MoneyRow
        title={taskTitle}
        state={<Tag text={texts.status[status]} tone={statusTone[status]} />}
        text={latest(payment)}
        label={isHeld ? texts.card_held : texts.card_charged}
        sum={formatPaidPrice(isHeld ? heldKop : chargedKop)}
        isVoid={!isHeld && chargedKop === 0}
      />
    </Touchable>
  );
});

/** The last thing that happened to the money. */
function latest({ status, refundedAt, chargedAt, heldAt }: CustomerPaymentItem): string {
  const tell = (text: string, at: string) => fill(text, { date: formatDayTime(new Date(at)) });
  if (status === "refunded" && refundedAt) return tell(texts.card_refunded_at, refundedAt);
  if (chargedAt) return tell(texts.card_charged_at, chargedAt);
  return tell(texts.card_held_at, heldAt);
}
