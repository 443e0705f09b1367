import { uuid } from "@quorvel/contract/common";
import { LegalDocTypeSchema, LegalDocVersionSchema } from "@quorvel/contract/legal-documents";
import { PerformerDocumentKindSchema } from "@quorvel/contract/shared";
import { CargoSubcategorySchema } from "@quorvel/contract/vehicle";

const checks = {
  taskId: uuid(),
  payoutId: uuid(),
  ticketId: uuid(),
  docType: LegalDocTypeSchema,
  // The version is a part of the document's address, in which "." and ".." would lead elsewhere.
  version: LegalDocVersionSchema.refine((version) => !/^\.{1,2}$/.test(version)),
  subcategoryId: CargoSubcategorySchema,
  kind: PerformerDocumentKindSchema,
};

export type LinkValueName = keyof typeof checks;

export const isLinkValueName = (name: string): name is LinkValueName => Object.hasOwn(checks, name);

/** A value that a link carries, checked by its name; undefined when it is missing or malformed. */
export const linkValue = (name: LinkValueName, value: unknown): string | undefined =>
  checks[name].safeParse(value).data;
