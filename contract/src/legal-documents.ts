/*
 * Describes legal documents as zod schemas: their types, texts, version history and acceptance.
 * One list of type codes feeds the enum, the TypeScript type and the table of file names, and the
 * resolver searches that same list to turn a link between texts into a type. The static types are
 * inferred from the schemas, so runtime checks and compile-time types change together.
 */
import { z } from "zod";
import { offsetDateTime, text } from "./common";

/**
 * A code added here widens LegalDocType, and the Record below then fails to type-check until the
 * code gets a file name. Without "as const" the entries would widen to string and the literal
 * types would be lost.
 */
export const LEGAL_DOC_TYPES = [
  "performer_offer",
  "customer_offer",
  "pdn_consent",
  "pdn_policy",
  "rules",
  "chek_consent",
  "dispute_policy",
  "recommendation_rules",
  "biometric_consent",
  "eta_consent",
  "geo_integrity_consent",
  "fns_consent",
  "marketing_consent",
] as const;
export const LegalDocTypeSchema = z.enum(LEGAL_DOC_TYPES);
export type LegalDocType = z.infer<typeof LegalDocTypeSchema>;

/** The file each document is written in; the documents' texts link to each other by these names. */
export const LEGAL_DOC_SOURCE_FILES: Record<LegalDocType, string> = {
  performer_offer: "oferta-performer.md",
  customer_offer: "oferta-customer.md",
  pdn_consent: "soglasie-pdn-obshchee.md",
  pdn_policy: "politika-pdn.md",
  rules: "pravila-platformy.md",
  chek_consent: "soglasie-chek.md",
  dispute_policy: "reglament-sporov.md",
  recommendation_rules: "pravila-rekomendatelnyh-tehnologiy.md",
  biometric_consent: "soglasie-biometriya.md",
  eta_consent: "soglasie-geolokaciya.md",
  geo_integrity_consent: "soglasie-geo-integrity.md",
  fns_consent: "soglasie-fns.md",
  marketing_consent: "soglasie-marketing.md",
};

/** The document that a link inside another document's text leads to; null for any other link. */
export function resolveLegalDocTypeByFile(target: string): LegalDocType | null {
  // The fragment goes first because it may hold a slash: in "soglasie-fns.md#a/b" the search for
  // the last slash would otherwise leave "b".
  const path = target.split("#", 1)[0] ?? "";
  // Without a slash lastIndexOf gives -1, so the slice starts at 0 and keeps the whole name;
  // "docs/" leaves an empty name, which matches no document.
  const file = path.slice(path.lastIndexOf("/") + 1);
  return LEGAL_DOC_TYPES.find((type) => LEGAL_DOC_SOURCE_FILES[type] === file) ?? null;
}

/**
 * The pattern takes ASCII characters only: "1.2-rc_1" passes, while a Cyrillic letter or an inner
 * space fails.
 */
export const LegalDocVersionSchema = text({ trim: true, min: 1, max: 20 }).regex(
  /^[A-Za-z0-9._-]+$/,
  "version: только буквы, цифры, . _ -",
);
export type LegalDocVersion = z.infer<typeof LegalDocVersionSchema>;

/** How a new version changes the terms for the user. */
export const LegalDocSeveritySchema = z.enum(["worsening", "other", "improving"]);
export type LegalDocSeverity = z.infer<typeof LegalDocSeveritySchema>;

export const LegalDocStatusSchema = z.enum(["draft", "published", "archived"]);
export type LegalDocStatus = z.infer<typeof LegalDocStatusSchema>;

// Reading

export const LegalDocumentPublicSchema = z.object({
  docType: LegalDocTypeSchema,
  version: z.string(),
  title: z.string(),
  /** Markdown. */
  body: z.string(),
  severity: LegalDocSeveritySchema.nullable(),
  effectiveAt: offsetDateTime().nullable(),
  publishedAt: offsetDateTime().nullable(),
});
export type LegalDocumentPublic = z.infer<typeof LegalDocumentPublicSchema>;

/**
 * Derived from the full schema, so a field added there appears here too unless it is omitted.
 */
export const LegalDocumentSummarySchema = LegalDocumentPublicSchema.omit({
  body: true,
  severity: true,
});
export type LegalDocumentSummary = z.infer<typeof LegalDocumentSummarySchema>;

export const ListCurrentPoliciesResponseSchema = z.object({
  items: z.array(LegalDocumentSummarySchema),
});
export type ListCurrentPoliciesResponse = z.infer<typeof ListCurrentPoliciesResponseSchema>;

/**
 * One draft among the items fails the parse of the whole history, since the status enum here lacks
 * that value.
 */
export const LegalDocumentHistoryItemSchema = z.object({
  version: z.string(),
  title: z.string(),
  status: LegalDocStatusSchema.exclude(["draft"]),
  severity: LegalDocSeveritySchema.nullable(),
  effectiveAt: offsetDateTime().nullable(),
  publishedAt: offsetDateTime().nullable(),
});
export type LegalDocumentHistoryItem = z.infer<typeof LegalDocumentHistoryItemSchema>;

export const ListLegalDocumentVersionsResponseSchema = z.object({
  docType: LegalDocTypeSchema,
  items: z.array(LegalDocumentHistoryItemSchema),
});
export type ListLegalDocumentVersionsResponse = z.infer<
  typeof ListLegalDocumentVersionsResponseSchema
>;

// Accepting

export const AcceptLegalDocumentRequestSchema = z.strictObject({ version: LegalDocVersionSchema });
export type AcceptLegalDocumentRequest = z.infer<typeof AcceptLegalDocumentRequestSchema>;

export const AcceptLegalDocumentResponseSchema = z.object({
  docType: LegalDocTypeSchema,
  version: z.string(),
  acceptedAt: offsetDateTime(),
});
export type AcceptLegalDocumentResponse = z.infer<typeof AcceptLegalDocumentResponseSchema>;
