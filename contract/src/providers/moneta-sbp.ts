import { z } from "zod";
import { text } from "../common";
import { textOrNumber } from "./moneta-fields";

/**
 * A transfer through the Faster Payments System is prepared in several steps. Each step sends the
 * values of some fields, and the answer names the next fields.
 */

export const MONETA_SBP_FIELD_KEYS = {
  scenarios: "SECUREDFIELD:scenarios",
  paymentStage: "SECUREDFIELD:payment_stage",
  unsBo: "SECUREDFIELD:unsBo_79",
  recipientBankId: "SECUREDFIELD:idBp_24",
  senderAccount: "SECUREDFIELD:nbsOt_30",
  purpose: "SECUREDFIELD:np_32",
  creditAmount: "SECUREDFIELD:sumOpSbp_44",
  sourceAmount: "SECUREDFIELD:sourceAmount",
  recipientPhone: "CUSTOMFIELD:idPo_20",
  recipientPam: "CUSTOMFIELD:pamPo_74",
  minTime: "SECUREDFIELD:minTime",
  expirationTime: "SECUREDFIELD:expirationTime",
} as const;

export const MonetaNextStepAttributeSchema = z.object({
  name: text({ min: 1 }),
  value: z.string(),
});
export type MonetaNextStepAttribute = z.infer<typeof MonetaNextStepAttributeSchema>;

export const MonetaGetNextStepRequestSchema = z.object({
  providerId: text({ min: 1 }),
  fieldsInfo: z.object({ attribute: z.array(MonetaNextStepAttributeSchema).min(1) }),
});
export type MonetaGetNextStepRequest = z.infer<typeof MonetaGetNextStepRequestSchema>;

/** One choice of a field that offers several. */
export const MonetaNextStepEnumItemSchema = z.looseObject({
  id: textOrNumber(),
  value: z.string().optional(),
  $: z.string().optional(),
  content: z.string().optional(),
});
export type MonetaNextStepEnumItem = z.infer<typeof MonetaNextStepEnumItemSchema>;

const enumItems = z.array(MonetaNextStepEnumItemSchema);

export const MonetaNextStepFieldSchema = z.looseObject({
  "attribute-name": text({ min: 1 }),
  value: textOrNumber().optional(),
  label: z.string().optional(),
  enum: z.union([z.object({ item: enumItems }), enumItems]).optional(),
});
export type MonetaNextStepField = z.infer<typeof MonetaNextStepFieldSchema>;

export const MonetaGetNextStepResponseSchema = z.looseObject({
  providerId: textOrNumber().optional(),
  nextStep: z.string().optional(),
  fields: z
    .object({
      /** A single field isn't turned into a list here, unlike in the operator's other answers. */
      field: z.union([z.array(MonetaNextStepFieldSchema), MonetaNextStepFieldSchema]),
    })
    .optional(),
});
export type MonetaGetNextStepResponse = z.infer<typeof MonetaGetNextStepResponseSchema>;
