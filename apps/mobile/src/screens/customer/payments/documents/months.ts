import type { ClosingDocument } from "@quorvel/contract/closing-documents";
import { periodTitle } from "#/i18n/period";

type Month = Pick<ClosingDocument, "periodYear" | "periodMonth">;

/** "2026-03", which sorts by time. */
export const periodKey = ({ periodYear, periodMonth }: Month): string =>
  `${periodYear}-${String(periodMonth).padStart(2, "0")}`;

/** The documents of the chosen month, or of the newest one that has any. */
export function chosenMonth<Document extends Month>(
  documents: readonly Document[],
  chosen: string,
) {
  const titles = new Map(documents.map((month) => [periodKey(month), periodTitle(month)]));
  const months = [...titles]
    .map(([key, label]) => ({ key, label }))
    .sort((a, b) => b.key.localeCompare(a.key));
  const month = titles.has(chosen) ? chosen : months[0]?.key;
  return { months, month, documents: documents.filter((each) => periodKey(each) === month) };
}
