import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import { StateHead } from "../../../../../ui/kit/StateHead";
import { documentBadge, documentPresentation, documentSummary, rejectionOf } from "../papers";

/** What the reviewers make of a document, when there is something to say. */
export function DocumentHead({ document }: { document: PerformerDocumentItem | undefined }) {
  const { state, text } = documentBadge(document);
  if (!document || (state !== "wait" && state !== "stop")) return null;
  const { icon } = documentPresentation[document.kind];
  const body =
    state === "wait"
      ? "Документ отправлен на проверку. Заменить его можно после получения результата."
      : (rejectionOf(document) ?? documentSummary(document.kind, document));
  return <StateHead tone={state} icon={icon} title={text} body={body} />;
}
