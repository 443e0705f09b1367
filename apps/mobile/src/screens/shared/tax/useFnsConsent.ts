import { useState } from "react";
import { useAcceptLegalDocument, useLegalDocumentCurrent } from "#/api/legalDocuments";

/** The consent to ask the tax service. While there is no such document, nobody has to give it. */
export function useFnsConsent() {
  const { data: document } = useLegalDocumentCurrent("fns_consent");
  const accept = useAcceptLegalDocument();
  const [isTicked, setTicked] = useState(false);
  return {
    isAsked: document !== undefined,
    isTicked,
    toggle: () => setTicked(!isTicked),
    isSatisfied: !document || isTicked,
    /** Told with each check. A note that gets lost holds nobody up. */
    give() {
      if (document) accept.mutate({ docType: "fns_consent", version: document.version });
    },
  };
}

export type FnsConsent = ReturnType<typeof useFnsConsent>;
