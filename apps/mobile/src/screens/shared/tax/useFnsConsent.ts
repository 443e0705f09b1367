import { useState } from "react";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";

/** The consent to ask the tax service. It isn't asked for if there is no such document. */
export function useFnsConsent() {
  const { data: document } = useLegalDocumentCurrent("fns_consent");
  const accept = useAcceptLegalDocument();
  const [isTicked, setTicked] = useState(false);
  return {
    isAsked: document !== undefined,
    isTicked,
    toggle: () => setTicked(!isTicked),
    isSatisfied: !document || isTicked,
    /** Called with each check. A lost answer mustn't stop the user. */
    give() {
      if (document) accept.mutate({ docType: "fns_consent", version: document.version });
    },
  };
}

export type FnsConsent = ReturnType<typeof useFnsConsent>;
