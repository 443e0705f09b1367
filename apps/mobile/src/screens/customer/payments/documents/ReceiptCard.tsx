import {
  type CustomerFiscalReceipt,
  type CustomerNpdReceipt,
  isRefundFiscalStage,
} from "@quorvel/contract/receipts";
import { formatPaperPrice } from "#/i18n/money";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { formatPaperDate } from "#/i18n/schedule";
import { isSafeLink, openReceipt } from "../openReceipt";
import { ActLink } from "./ActLink";
import { PaperRow } from "./PaperRow";

type Props = { receipt: CustomerFiscalReceipt; onOpenAct: () => void };

/** A cash register's receipt, with the act for the same payment. */
export function ReceiptCard({ receipt, onOpenAct }: Props) {
  const { id, taskTitle, stage, amountKop, receiptUrl, punchedAt, createdAt, serviceAct } = receipt;
  const isRefund = isRefundFiscalStage(stage);
  const when = `${texts.stage[stage]} · ${formatPaperDate(punchedAt ?? createdAt)}`;
  const isReady = isSafeLink(receiptUrl);
  return (
    <PaperRow
      icon="receipt-text"
      title={taskTitle}
      amount={`${isRefund ? "−\u00A0" : ""}${formatPaperPrice(amountKop)}`}
      isRefund={isRefund}
      lines={isReady ? [when] : [when, texts.receipt_pending]}
      action={
        isReady
          ? {
              label: texts.open_receipt,
              onPress: () => openReceipt(receiptUrl),
              testID: `cust-docs-receipt-${id}`,
            }
          : undefined
      }
    >
      {serviceAct && <ActLink act={serviceAct} onPress={onOpenAct} />}
    </PaperRow>
  );
}

/** The performer's receipt, issued through the tax service. */
export const NpdReceiptCard = ({ receipt }: { receipt: CustomerNpdReceipt }) => (
  <PaperRow
    icon="file-text"
    title={receipt.taskTitle}
    amount={formatPaperPrice(receipt.amountKop)}
    lines={[formatPaperDate(receipt.issuedAt)]}
    action={{
      label: texts.npd_open,
      onPress: () => isSafeLink(receipt.printUrl) && openReceipt(receipt.printUrl),
      testID: `cust-docs-npd-${receipt.id}`,
    }}
  />
);
