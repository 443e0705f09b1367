import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import { StateHead } from "#/ui/kit/StateHead";
import { documentBadge, documentPresentation, documentSummary, rejectionOf } from "../papers";

/** Says that a document is being reviewed, or why it has to be replaced. */
export function DocumentHead({ document }: { document: PerformerDocumentItem }) {
  const { state, text } = documentBadge(document);
  const { icon } = documentPresentation[document.kind];
  const body =
    state === "wait"
      ? "Документ отправлен на проверку. Заменить его можно после получения результата."
      : (rejectionOf(document) ?? documentSummary(document.kind, document));
  return <StateHead tone={state} icon={icon} title={text} body={body} />;
}
