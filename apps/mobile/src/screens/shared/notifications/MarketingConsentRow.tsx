import { useAcceptLegalDocument, useLegalDocumentCurrent } from "../../../api/legalDocuments";
import { legal } from "../../../i18n/ru/legal";
import { Card } from "../../../ui/kit/Card";
import { ConsentRow } from "../legal/ConsentRow";
import { useMarketingConsentStore } from "./marketingConsent";

const docType = "marketing_consent";

export function MarketingConsentRow() {
  const { enabled, setEnabled } = useMarketingConsentStore();
  const document = useLegalDocumentCurrent(docType).data;
  const accept = useAcceptLegalDocument();

  const change = (on: boolean) => {
    setEnabled(on);
    if (on && document) accept.mutate({ docType, version: document.version });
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
        onToggle={change}
        toggleTestID="notif-marketing-toggle"
      />
    </Card>
  );
}
