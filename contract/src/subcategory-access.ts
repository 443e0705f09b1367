/*
 * Defines how a performer asks for access to a subcategory and how that access is read back. A
 * request names the subcategory and may carry the declaration form; the answer holds an access row
 * with its phase, and the list pairs such rows with details of the subcategory. The form's schema
 * is shared by request and row.
 */
import { z } from "zod";
import { count, dateTime, text, uuid } from "./common";
import { CATEGORY_CODE_RE } from "./shared";

/** A performer's access to PRO subcategories, which starts with a self-declaration. */

export const SubcategoryDeclarationFormSchema = z.strictObject({
  experienceOverYear: z.boolean(),
  tools: z.array(text({ min: 1, max: 120 })).max(40),
  description: text({ min: 1, max: 500 }),
});
export type SubcategoryDeclarationForm = z.infer<typeof SubcategoryDeclarationFormSchema>;

/**
 * The code needs 2 to 40 characters, so "A" fails and "A1" passes. The form may be left out, but
 * when present it has to be complete.
 */
export const PerformerSubcategoryAccessRequestSchema = z.strictObject({
  subcategoryId: z.string().regex(CATEGORY_CODE_RE, "invalid_subcategory_code"),
  form: SubcategoryDeclarationFormSchema.optional(),
});
export type PerformerSubcategoryAccessRequest = z.infer<
  typeof PerformerSubcategoryAccessRequestSchema
>;

/**
 * Codes are read back as plain strings, without the request's pattern. A row without a declaration
 * holds null, whereas the request omits the field.
 */
export const PerformerSubcategoryAccessRowSchema = z.object({
  id: uuid(),
  subcategoryId: z.string(),
  phase: z.enum(["declared", "trial", "full"]),
  trialsPassed: count(),
  grantedAt: dateTime(),
  revokedAt: dateTime().nullable(),
  updatedAt: dateTime(),
  declarationForm: SubcategoryDeclarationFormSchema.nullable(),
});
export type PerformerSubcategoryAccessRow = z.infer<typeof PerformerSubcategoryAccessRowSchema>;

export const PerformerSubcategoryAccessResponseSchema = z.object({
  access: PerformerSubcategoryAccessRowSchema,
});
export type PerformerSubcategoryAccessResponse = z.infer<
  typeof PerformerSubcategoryAccessResponseSchema
>;

export const PerformerSubcategoryAccessListItemSchema = z.object({
  access: PerformerSubcategoryAccessRowSchema,
  subcategory: z.object({
    code: z.string(),
    titleRu: z.string(),
    parentCode: z.string().nullable(),
    requiresProVerification: z.boolean(),
    isActive: z.boolean(),
  }),
});
export type PerformerSubcategoryAccessListItem = z.infer<
  typeof PerformerSubcategoryAccessListItemSchema
>;

export const PerformerSubcategoryAccessListResponseSchema = z.object({
  items: z.array(PerformerSubcategoryAccessListItemSchema),
});
export type PerformerSubcategoryAccessListResponse = z.infer<
  typeof PerformerSubcategoryAccessListResponseSchema
>;
