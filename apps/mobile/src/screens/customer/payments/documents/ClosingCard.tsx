import type { ClosingDocument } from "@quorvel/contract/closing-documents";
import { formatPaperPrice } from "#/i18n/money";
import { periodTitle } from "#/i18n/period";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { formatPaperDate } from "#/i18n/schedule";
import { AttachedPaper, PaperRow } from "./PaperRow";

type Props = {
  document: ClosingDocument;
  busy: boolean;
  onDownload: () => void;
  onDownloadSignature: () => void;
};

const actions: Record<ClosingDocument["fileFormat"], string> = {
  pdf: texts.open_pdf,
  xlsx: texts.download_xlsx,
  zip: texts.download_zip,
};

/** A monthly document that the platform has made for a business. */
export function ClosingCard({ document, busy, onDownload, onDownloadSignature }: Props) {
  const { id, documentType, fileFormat, totalAmountKop, customerName, signatureAvailable } =
    document;
  const when = `${periodTitle(document)} · ${formatPaperDate(document.generatedAt)}`;
  const isUnsigned = documentType === "agent_act" && !signatureAvailable;
  return (
    <PaperRow
      icon="file-text"
      title={texts.doc_type[documentType]}
      amount={totalAmountKop === null ? undefined : formatPaperPrice(Number(totalAmountKop))}
      lines={[
        ...(customerName ? [customerName] : []),
        ...(isUnsigned ? [texts.awaiting_operator_signature] : []),
        when,
      ]}
      action={{
        label: actions[fileFormat],
        onPress: onDownload,
        busy,
        testID: `cust-docs-closing-${id}`,
      }}
    >
      {signatureAvailable && (
        <AttachedPaper
          icon="shield-check"
          title={texts.download_signature}
          disabled={busy}
          onPress={onDownloadSignature}
          testID={`cust-docs-signature-${id}`}
        />
      )}
    </PaperRow>
  );
}
