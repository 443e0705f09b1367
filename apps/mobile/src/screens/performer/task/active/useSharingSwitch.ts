import { useUpdateSettings } from "#/api/account";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";

/** Whether the customer may see the performer on the map. It holds for all of their tasks. */
export function useSharingSwitch() {
  const stored = useAuthStore(({ user }) => user?.locationSharingConsent ?? false);
  const settings = useUpdateSettings();
  // The switch moves at once, and back when the server refuses.
  const asked = settings.isPending ? settings.variables.locationSharingConsent : undefined;
  const acceptance = useAcceptLegalDocument();
  const document = useLegalDocumentCurrent("eta_consent").data;

  const change = (next: boolean) => {
    if (next && document) {
      acceptance.mutate({ docType: "eta_consent", version: document.version });
    }
    settings.mutate(
      { locationSharingConsent: next },
      {
        onError: (failure) => {
          console.warn("[PerformerAcceptedScreen] updateSettings failed", { msg: failure.message });
          AppDialog.alert(accepted.share_location_error, apiErrorMessage(failure));
        },
      },
    );
  };
  return {
    isOn: asked ?? stored,
    change,
    isSaving: settings.isPending,
    hasDocument: document !== undefined,
  };
}
