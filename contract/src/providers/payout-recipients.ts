import { z } from "zod";
import { count, DATE_RE, text } from "../common";
import { TBankCorrelationIdSchema, TBankErrorSchema } from "./payout-operations";

/** Performers as the recipients of payouts at the bank. */

export const TBankRecipientStatusSchema = z.enum(["DRAFT", "ACTIVE", "BLOCKED", "DELETED"]);
export type TBankRecipientStatus = z.infer<typeof TBankRecipientStatusSchema>;

/** A recipient's status with the tax service. */
export const TBankSelfEmployedStatusSchema = z.enum([
  "ACTIVE",
  "NOT_FOUND",
  "SUSPENDED",
  "UNKNOWN",
]);
export type TBankSelfEmployedStatus = z.infer<typeof TBankSelfEmployedStatusSchema>;

export const TBankAccountInfoSchema = z.object({
  accountNumber: z.string().regex(/^\d{20}$/),
  bic: z.string().regex(/^\d{9}$/),
});
export type TBankAccountInfo = z.infer<typeof TBankAccountInfoSchema>;

export const TBankAddByRequisitesRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
  firstName: text({ min: 1, max: 60 }),
  lastName: text({ min: 1, max: 60 }),
  middleName: text({ max: 60 }).optional(),
  inn: z.string().regex(/^\d{12}$/),
  phone: z.string().regex(/^\+\d+$/),
  accountInfo: TBankAccountInfoSchema,
});
export type TBankAddByRequisitesRequest = z.infer<typeof TBankAddByRequisitesRequestSchema>;

export const TBankAddByRequisitesResultRequestSchema = z.object({
  correlationId: TBankCorrelationIdSchema,
});
export type TBankAddByRequisitesResultRequest = z.infer<
  typeof TBankAddByRequisitesResultRequestSchema
>;

export const TBankAddByRequisitesResultResponseSchema = z.discriminatedUnion("status", [
  z.object({ status: z.literal("QUEUED") }),
  z.object({
    status: z.literal("CREATED"),
    recipientId: z.string(),
    phone: z.string(),
    firstName: z.string(),
    lastName: z.string(),
    selfEmployedStatus: TBankSelfEmployedStatusSchema,
  }),
  z.object({ status: z.literal("ERROR"), errors: z.array(TBankErrorSchema) }),
]);
export type TBankAddByRequisitesResultResponse = z.infer<
  typeof TBankAddByRequisitesResultResponseSchema
>;

const day = () => z.string().regex(DATE_RE);

export const TBankRecipientsListRequestSchema = z.object({
  from: day(),
  to: day(),
  offset: count().default(0),
  limit: z.number().int().min(1).max(900).default(900),
});
export type TBankRecipientsListRequest = z.infer<typeof TBankRecipientsListRequestSchema>;

export const TBankRecipientSchema = z.object({
  recipientId: z.string(),
  phone: z.string(),
  firstName: z.string(),
  lastName: z.string(),
  middleName: z.string().optional(),
  inn: z.string(),
  status: TBankRecipientStatusSchema,
  selfEmployedStatus: TBankSelfEmployedStatusSchema,
  accountInfo: TBankAccountInfoSchema.optional(),
});
export type TBankRecipient = z.infer<typeof TBankRecipientSchema>;

export const TBankRecipientsListResponseSchema = z.object({
  items: z.array(TBankRecipientSchema),
  totalCount: count(),
});
export type TBankRecipientsListResponse = z.infer<typeof TBankRecipientsListResponseSchema>;
