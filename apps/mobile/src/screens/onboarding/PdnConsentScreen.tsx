import { useNavigation } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import { useState } from "react";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "../../api/legalDocuments";
import type { OnboardingStackParams } from "../../app/stacks/params";
import { ruStrings } from "../../i18n/ruStrings";
import { LegalDocumentBody } from "../../ui/markdown/LegalDocumentBody";
import { NotLoaded } from "../../ui/notices/NotLoaded";
import { ConsentStep } from "./ConsentStep";

const texts = ruStrings.onboard.pdn;

/** There is no built-in text for this consent, so nobody gets on without the document. */
export function PdnConsentScreen() {
  const navigation = useNavigation<NativeStackNavigationProp<OnboardingStackParams>>();
  const consent = useLegalDocumentCurrent("pdn_consent");
  const accept = useAcceptLegalDocument();
  const [accepted, setAccepted] = useState(false);

  const document = consent.data;
  if (!document) return <NotLoaded query={consent} />;

  const submit = () => {
    if (!accepted || accept.isPending) return;
    accept.mutate(
      { docType: "pdn_consent", version: document.version },
      // An acceptance that gets lost holds nobody up.
      { onSettled: () => navigation.replace("Terms") },
    );
  };

  return (
    <ConsentStep
      title={texts.title}
      version={document.version}
      acceptLabel={texts.accept}
      accepted={accepted}
      onAccept={setAccepted}
      onNext={submit}
      testPrefix="onboard-pdn"
    >
      <LegalDocumentBody body={document.body} />
    </ConsentStep>
  );
}
