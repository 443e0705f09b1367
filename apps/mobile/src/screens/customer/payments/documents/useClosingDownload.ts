import type { ClosingDocument } from "@quorvel/contract/closing-documents";
import { useState } from "react";
import { useDownloadClosingDocument } from "#/api/receipts";
import { documents as texts } from "#/i18n/ru/mode/customer/documents";
import { service_acts } from "#/i18n/ru/service_acts";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { openInOtherApp } from "#/platform/system/openLink";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { tellFailure } from "../openReceipt";

/** Opens a monthly document: a PDF in the application, other files outside. */
export function useClosingDownload() {
  const navigation = useStack<CustomerStackParams>();
  const { mutateAsync: askForLinks } = useDownloadClosingDocument();
  const [busyId, setBusyId] = useState<string | null>(null);

  const openOutside = async (id: string, isSignature: boolean) => {
    setBusyId(id);
    try {
      const { downloadUrl, signatureUrl } = await askForLinks(id);
      const address = isSignature ? signatureUrl : downloadUrl;
      // Opens nothing if the customer has left the screen meanwhile.
      if (!navigation.isFocused()) return;
      if (address) await openInOtherApp(address);
      else AppDialog.alert(texts.title, texts.awaiting_operator_signature);
    } catch (failure) {
      if (navigation.isFocused()) tellFailure(failure);
    } finally {
      setBusyId(null);
    }
  };

  return {
    busyId,
    download({ id, fileFormat, documentType }: ClosingDocument) {
      if (fileFormat !== "pdf") return void openOutside(id, false);
      const isAct = documentType === "agent_act";
      navigation.navigate("BusinessDocument", {
        closingDocumentId: id,
        title: isAct ? service_acts.document_title : texts.report_title,
      });
    },
    downloadSignature: ({ id }: ClosingDocument) => void openOutside(id, true),
  };
}
