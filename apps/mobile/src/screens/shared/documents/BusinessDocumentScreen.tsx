import { StyleSheet } from "react-native";
import { downloadClosingDocument } from "#/api/receipts";
import { business_customer } from "#/i18n/ru/business_customer";
import { business_identity } from "#/i18n/ru/business_identity";
import { service_acts } from "#/i18n/ru/service_acts";
import type { WorkingParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { downloadDocument } from "#/session/viewedDocument";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size } from "#/ui/metrics";
import { DocumentViewer } from "./DocumentViewer";
import { useFoundFile } from "./useFoundFile";
import { useShare } from "./useShare";

type Source = WorkingParams["BusinessDocument"];

/** A PDF: an act, a closing document, a power of attorney or a statement. */
export function BusinessDocumentScreen() {
  const params = useParams("BusinessDocument");
  // The key makes another document begin at its first page.
  return <BusinessDocument key={params.closingDocumentId ?? params.uri} {...params} />;
}

function BusinessDocument({ title, ...source }: Source) {
  const name = title ?? business_customer.poa_title;
  const found = useFoundFile(({ left }) => findDocument(source, left));
  return (
    <DocumentViewer
      title={name}
      document={found}
      loadingText={business_customer.poa_loading}
      failedText={title ? service_acts.pdf_error : business_customer.poa_open_error}
      share={found.file && <ShareButton file={found.file} title={name} />}
    />
  );
}

async function findDocument({ closingDocumentId, uri = "" }: Source, left: AbortSignal) {
  const address = closingDocumentId
    ? (await downloadClosingDocument(closingDocumentId)).downloadUrl
    : uri;
  if (address.startsWith("file://")) return address;
  if (left.aborted || !address.startsWith("https://")) throw new Error("Nothing to download");
  return downloadDocument(address, left);
}

function ShareButton({ file, title }: { file: string; title: string }) {
  const { busy, share } = useShare(file, title, business_identity.share_error);
  return (
    <Touchable
      aria-label={business_identity.share}
      aria-busy={busy}
      disabled={busy}
      onPress={share}
      style={styles.share}
    >
      <Text variant="bodyStrong" color="brandPrimary" maxFontSizeMultiplier={1.4}>
        {business_identity.share}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({ share: { minHeight: size.touch, justifyContent: "center" } });
