import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { legal } from "#/i18n/ru/legal";
import { Card } from "#/ui/kit/Card";
import { ConsentRow } from "../legal/ConsentRow";
import { useMarketingConsentStore } from "./marketingConsent";

const docType = "marketing_consent";

export function MarketingConsentRow() {
  const { enabled, setEnabled } = useMarketingConsentStore();
  const { data: document, refetch } = useLegalDocumentCurrent(docType);
  const accept = useAcceptLegalDocument();

  const change = async (on: boolean) => {
    setEnabled(on);
    if (!on) return;
    // The document may still be loading.
    const agreed = document ?? (await refetch({ cancelRefetch: false })).data;
    const isStillOn = useMarketingConsentStore.getState().enabled;
    if (agreed && isStillOn) accept.mutate({ docType, version: agreed.version });
  };
  return (
    <Card>
      <ConsentRow
        docType={docType}
        label={legal.marketing_consent_label}
        hint={legal.marketing_consent_hint}
        readLabel={document && legal.marketing_consent_read}
        readTestID="notif-marketing-read"
        isOn={enabled}
        onToggle={(on) => void change(on)}
        toggleTestID="notif-marketing-toggle"
      />
    </Card>
  );
}
