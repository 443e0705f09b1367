import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import { StateHead } from "#/ui/kit/StateHead";
import { documentBadge, documentPresentation, documentSummary, rejectionOf } from "../papers";

/** That a document is with the reviewers, or what is wrong with it. */
export function DocumentHead({ document }: { document: PerformerDocumentItem }) {
  const { state, text } = documentBadge(document);
  const { icon } = documentPresentation[document.kind];
  const body =
    state === "wait"
      ? "Документ отправлен на проверку. Заменить его можно после получения результата."
      : (rejectionOf(document) ?? documentSummary(document.kind, document));
  return <StateHead tone={state} icon={icon} title={text} body={body} />;
}
