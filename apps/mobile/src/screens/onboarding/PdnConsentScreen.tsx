/*
 * Shows the current personal data consent, records that the user accepts it and goes on to the
 * rules. The loaded document supplies both the text on the screen and the version that is sent, so
 * the acceptance names what the user has read. Until there is a document, its query's state takes
 * the place of the step.
 */
import { useState } from "react";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { onboard } from "#/i18n/ru/onboard";
import type { OnboardingStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { NotLoaded } from "#/ui/loaded/NotLoaded";
import { LegalDocumentBody } from "#/ui/markdown/LegalDocumentBody";
import { ConsentStep } from "./ConsentStep";

const texts = onboard.pdn;

/** This consent has no built-in text, so the user can't go on until the document is loaded. */
export function PdnConsentScreen() {
  const navigation = useStack<OnboardingStackParams>();
  const consent = useLegalDocumentCurrent("pdn_consent");
  const accept = useAcceptLegalDocument();
  const [accepted, setAccepted] = useState(false);

  const document = consent.data;
  // Stays below the hooks: React needs the same hooks on every render, whether the document is
  // there or not.
  if (!document) return <NotLoaded query={consent} />;

  // `replace` takes this step out of the stack, so going back from the rules doesn't lead here
  // again.
  const submit = () => {
    accept.mutate(
      { docType: "pdn_consent", version: document.version },
      // A failed acceptance doesn't keep the user here.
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
      isSending={accept.isPending}
      testPrefix="onboard-pdn"
    >
      <LegalDocumentBody body={document.body} />
    </ConsentStep>
  );
}
