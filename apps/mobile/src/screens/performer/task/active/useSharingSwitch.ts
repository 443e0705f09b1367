import { useEffect, useState } from "react";
import { useUpdateSettings } from "../../../../api/account";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "../../../../api/legalDocuments";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import { useAuthStore } from "../../../../session/session";
import { AppDialog } from "../../../../ui/dialog/dialogStore";

/** Whether the customer may see the performer on the map. It holds for all of their tasks. */
export function useSharingSwitch() {
  const stored = useAuthStore(({ user }) => user?.locationSharingConsent ?? false);
  const [isOn, setOn] = useState(stored);
  useEffect(() => setOn(stored), [stored]);

  const settings = useUpdateSettings();
  const acceptance = useAcceptLegalDocument();
  const document = useLegalDocumentCurrent("eta_consent").data;

  const change = (next: boolean) => {
    setOn(next);
    if (next && document) {
      acceptance.mutate({ docType: "eta_consent", version: document.version });
    }
    settings.mutate(
      { locationSharingConsent: next },
      {
        onError: (failure) => {
          setOn(!next);
          console.warn("[PerformerAcceptedScreen] updateSettings failed", { msg: failure.message });
          AppDialog.alert(accepted.share_location_error, apiErrorMessage(failure));
        },
      },
    );
  };
  return { isOn, change, isSaving: settings.isPending, hasDocument: document !== undefined };
}
