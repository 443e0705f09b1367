import { z } from "zod";
import { kopecks, numberFromText, text, uuid } from "./common";

/** Acts of services rendered, which both parties sign with a one-time code. */

/** How far back a list of documents or payments goes. */
export const CustomerDocumentsPeriodSchema = z.enum(["all", "7d", "30d", "90d"]);
export type CustomerDocumentsPeriod = z.infer<typeof CustomerDocumentsPeriodSchema>;

const role = z.enum(["customer", "performer"]);

/** The schema accepts any text for the times of an act. */
export const ServiceActSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  number: z.string(),
  title: z.string(),
  amountKop: kopecks(),
  performerName: z.string(),
  customerName: z.string(),
  /** The signed-in user's side of the act. */
  role,
  createdAt: z.string(),
  signedAt: z.string().nullable(),
  signatureId: z.string().nullable(),
  acceptedAt: z.string().nullable(),
  acceptanceSource: z.string().nullable(),
  acceptanceDueAt: z.string().nullable(),
  contestedAt: z.string().nullable(),
  contestedReason: z.string().nullable(),
  /** The ticket that a contest opened. */
  supportTicketNumber: z.number().nullish(),
  /** The ticket that the performer's report of an error opened. */
  performerSupportTicketId: uuid().nullish(),
  performerSupportTicketNumber: z.number().nullish(),
  /** Has to be sent with a signature or an acceptance, so that nobody signs a changed text. */
  contentHash: z.string(),
  /** The signing code that was sent and not used yet. */
  challenge: z.object({ id: uuid(), expiresAt: z.string(), resendAt: z.string() }).nullable(),
});
export type ServiceAct = z.infer<typeof ServiceActSchema>;

export const ServiceActSummarySchema = ServiceActSchema.pick({
  id: true,
  taskId: true,
  number: true,
  title: true,
  amountKop: true,
  createdAt: true,
  signedAt: true,
  acceptedAt: true,
  contestedAt: true,
});
export type ServiceActSummary = z.infer<typeof ServiceActSummarySchema>;

export const ServiceActsResponseSchema = z.object({
  enabled: z.boolean(),
  hasNext: z.boolean(),
  acts: z.array(ServiceActSchema),
  counts: z.object({ active: z.number().int(), history: z.number().int() }).optional(),
});
export type ServiceActsResponse = z.infer<typeof ServiceActsResponseSchema>;

export const ServiceActsQuerySchema = z.object({
  taskId: uuid().optional(),
  page: numberFromText(z.number().int().min(1).max(10_000)).default(1),
  status: z.enum(["all", "active", "history"]).default("all"),
  role: role.optional(),
  period: CustomerDocumentsPeriodSchema.default("all"),
});
export type ServiceActsQuery = z.infer<typeof ServiceActsQuerySchema>;

export const AcceptServiceActSchema = z.strictObject({
  contentHash: text({ length: 64 }),
  consent: z.literal(true),
});
export type AcceptServiceAct = z.infer<typeof AcceptServiceActSchema>;

export const SignServiceActSchema = AcceptServiceActSchema.extend({
  challengeId: uuid(),
  code: z.string().regex(/^\d{6}$/),
});
export type SignServiceAct = z.infer<typeof SignServiceActSchema>;

export const ContestServiceActSchema = z.strictObject({
  reason: text({ trim: true, min: 10, max: 2000 }),
});
export type ContestServiceAct = z.infer<typeof ContestServiceActSchema>;

export const DownloadServiceActResponseSchema = z.object({ downloadUrl: z.string() });
export type DownloadServiceActResponse = z.infer<typeof DownloadServiceActResponseSchema>;

/** The support ticket that an objection opened. Other actions open none. */
export const ServiceActActionResponseSchema = z.object({
  supportTicketNumber: z.number().nullish(),
  performerSupportTicketId: uuid().nullish(),
});
export type ServiceActActionResponse = z.infer<typeof ServiceActActionResponseSchema>;
