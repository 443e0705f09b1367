/*
 * Finds the edition of a legal document that is in force, and publishes new ones. Publishing adds
 * the new edition, archives the one before it and then notifies people, without touching what they
 * have accepted.
 */
import type { LegalDocSeverity, LegalDocType } from "@quorvel/contract";
import { notify } from "./live/notify";
import { now } from "./people/person";
import type { Edition } from "./seed/documents";
import type { World } from "./world";

export const inForce = ({ status }: Edition) => status === "published";

export const currentPolicy = ({ documents }: World, type: LegalDocType) =>
  documents.find((edition) => edition.docType === type && inForce(edition));

export type NewEdition = {
  docType: LegalDocType;
  version: string;
  body?: string;
  severity?: LegalDocSeverity;
};

/** Replaces the current edition of a document, and notifies everybody who has accepted it. */
export function publishPolicy(world: World, { docType, version, body, severity }: NewEdition) {
  // This must be read before the new edition is added. The new one goes to the front and is
  // already published, so a later search would find it, and the archiving below would hit the
  // wrong edition.
  const before = currentPolicy(world, docType);
  const publishedAt = now();
  const title = before?.title ?? docType;
  world.documents.unshift({
    docType,
    version,
    title,
    body: body ?? before?.body ?? `# ${title}`,
    severity: severity ?? "other",
    status: "published",
    effectiveAt: publishedAt,
    publishedAt,
  });
  if (before) before.status = "archived";
  for (const person of world.people.all()) {
    if (!person.accepted.has(docType)) continue;
    notify(world, person, {
      eventCode:
        docType === "pdn_consent" ? "pdn_consent_renewal_required" : "legal_document_changed",
      category: "account",
      title: "Документ обновился",
      body: title,
      context: { docType, version },
    });
  }
}
