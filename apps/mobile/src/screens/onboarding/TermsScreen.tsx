/*
 * Shows the service rules as the step between the consent and the choice of a mode. It prefers the
 * document from the server and falls back on the list built into the app when the server has none.
 * Only a server document has a version, so only that one is recorded as accepted.
 */
import { useState } from "react";
import { isMissing, useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";
import { onboard } from "#/i18n/ru/onboard";
import type { OnboardingStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { NotLoaded } from "#/ui/loaded/NotLoaded";
import { LegalDocumentBody } from "#/ui/markdown/LegalDocumentBody";
import { ConsentStep } from "./ConsentStep";

const texts = onboard.terms;

/** Shown when the server hasn't published its rules. */
const builtInRules = texts.rules.map((rule) => `- ${rule}`).join("\n");

export function TermsScreen() {
  const navigation = useStack<OnboardingStackParams>();
  const rules = useLegalDocumentCurrent("rules");
  const accept = useAcceptLegalDocument();
  const [accepted, setAccepted] = useState(false);

  const document = rules.data;
  // A missing document is an expected answer and lets the built-in rules through. Any other state
  // without data, such as a failed connection, stops here, so the user isn't shown the built-in
  // text in place of rules that may exist.
  if (!document && !isMissing(rules.error)) return <NotLoaded query={rules} />;

  const next = () => navigation.replace("ModeChoice");
  const submit = () => {
    // With the built-in rules there is no version to accept, so nothing is sent.
    if (!document) return next();
    // A failed acceptance doesn't keep the user here.
    accept.mutate({ docType: "rules", version: document.version }, { onSettled: next });
  };

  return (
    <ConsentStep
      title={document?.title ?? texts.title}
      version={document?.version}
      acceptLabel={texts.accept}
      accepted={accepted}
      onAccept={setAccepted}
      onNext={submit}
      isSending={accept.isPending}
      testPrefix="onboard-terms"
    >
      <LegalDocumentBody body={document?.body ?? builtInRules} />
    </ConsentStep>
  );
}
