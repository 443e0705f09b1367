import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import { payout_detail as texts } from "#/i18n/ru/mode/performer/payout_detail";
import { Row, Rows } from "#/ui/kit/Row";
import { Section } from "#/ui/kit/Section";
import { StateMark } from "#/ui/kit/StateMark";
import { openReceipt } from "./openReceipt";

type Props = {
  detail: PayoutDetailResponse;
  isPaid: boolean;
  /** `NpdChekCard` already tells how far the receipt is. */
  hasReceipt: boolean;
};

/** The receipt's number and link at the tax service, or when there will be one. */
export function TaxReceipt({ detail: { receiptNumber, receiptUrl }, isPaid, hasReceipt }: Props) {
  if (hasReceipt && !receiptNumber && !receiptUrl) return null;
  return (
    <Section title={texts.receipt_label}>
      <Rows>
        {receiptNumber && (
          <Row
            icon="receipt-text"
            title={`${texts.receipt_number_prefix} ${receiptNumber}`}
            isSelectable
          />
        )}
        {receiptUrl && (
          <Row
            icon="globe"
            title={texts.receipt_open}
            hint={texts.receipt_secondary}
            onPress={() => openReceipt(receiptUrl)}
            testID="perf-payout-detail-receipt"
          />
        )}
        {!receiptUrl && !hasReceipt && (
          <Row
            lead={<StateMark state={isPaid ? "wait" : "none"} />}
            title={isPaid ? texts.receipt_pending : texts.receipt_unavailable}
          />
        )}
      </Rows>
    </Section>
  );
}
