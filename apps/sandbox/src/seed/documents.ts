import { readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import {
  LEGAL_DOC_SOURCE_FILES,
  LEGAL_DOC_TYPES,
  type LegalDocType,
  type LegalDocumentHistoryItem,
  type LegalDocumentPublic,
} from "@quorvel/contract";

export type Edition = LegalDocumentPublic & Pick<LegalDocumentHistoryItem, "status">;

const folder = join(dirname(fileURLToPath(import.meta.url)), "documents");

function edition(
  docType: LegalDocType,
  file: string,
  terms: Pick<Edition, "version" | "severity" | "status"> & { from: string },
): Edition {
  const { from, ...rest } = terms;
  const body = readFileSync(join(folder, file), "utf8");
  const [heading = ""] = body.split("\n", 1);
  return {
    docType,
    title: heading.replace("# ", ""),
    body,
    effectiveAt: `${from}T00:00:00Z`,
    publishedAt: `${from}T00:00:00Z`,
    ...rest,
  };
}

/** The current edition of every document, and one older edition. Newest first. */
export function sampleDocuments(): Edition[] {
  const inForce = LEGAL_DOC_TYPES.map((docType) =>
    edition(docType, LEGAL_DOC_SOURCE_FILES[docType], {
      version: docType === "rules" ? "2.0" : "1.0",
      severity: docType === "rules" ? "other" : null,
      status: "published",
      from: docType === "rules" ? "2026-09-01" : "2026-02-01",
    }),
  );
  const replaced = edition("rules", "pravila-platformy@1.0.md", {
    version: "1.0",
    severity: null,
    status: "archived",
    from: "2026-02-01",
  });
  return [...inForce, replaced];
}
