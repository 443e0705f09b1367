import { z } from "zod";
import { dateTime, kopecks, text, uuid } from "../common";
import { cursorPage, maskedPhone, pageLimit, riskZone } from "./common";
import { ReconciliationIssueStatusSchema } from "./reconciliation";

/** Card payments that customers disputed with their bank: the queue, a case and its decision. */

export const ChargebackDecisionSchema = z.enum([
  "performer_fault",
  "customer_fraud",
  "platform_absorb",
]);
export type ChargebackDecision = z.infer<typeof ChargebackDecisionSchema>;

export const ChargebackFraudOutcomeSchema = z.enum(["fictitious_task", "fraud_scheme"]);
export type ChargebackFraudOutcome = z.infer<typeof ChargebackFraudOutcomeSchema>;

export const ChargebackQueueQuerySchema = z.object({
  status: z.enum(["pending", "all"]).default("pending"),
  q: text({ trim: true, min: 3, max: 64 }).optional(),
  limit: pageLimit(100, 50),
  cursor: z.string().optional(),
});
export type ChargebackQueueQuery = z.infer<typeof ChargebackQueueQuerySchema>;

export const ChargebackQueueChatMessageSchema = z.object({
  senderRole: z.enum(["customer", "performer", "system"]),
  kind: z.enum(["text", "voice", "photo", "system"]),
  body: z.string().nullable(),
  createdAt: dateTime(),
});
export type ChargebackQueueChatMessage = z.infer<typeof ChargebackQueueChatMessageSchema>;

/** A case is identified by its reconciliation issue. */
export const ChargebackQueueItemSchema = z.object({
  reconciliationIssueId: uuid(),
  createdAt: dateTime(),
  /** Negative once the case is overdue. */
  slaDaysRemaining: z.number().int(),
  isOverdue: z.boolean(),
  task: z.object({
    id: uuid(),
    title: z.string(),
    priceTotalKop: z.number().int(),
    scheduledAt: dateTime(),
    status: z.string(),
    categoryCode: z.string(),
    subcategoryCode: z.string().nullable(),
  }),
  performer: z
    .object({
      id: uuid(),
      fullName: z.string(),
      phoneMasked: maskedPhone(),
      inn: z.string().nullable(),
      completionRate: z.number().nullable(),
      riskZone: riskZone(),
      identityVerified: z.boolean(),
      paidOutCountTotal: z.number().int(),
      chargebackCountTotal: z.number().int(),
    })
    .nullable(),
  customer: z.object({
    id: uuid(),
    fullName: z.string(),
    phoneMasked: maskedPhone(),
    chargebackCountTotal: z.number().int(),
    isBlocked: z.boolean(),
  }),
  chargeback: z.object({
    amountKop: z.number().int(),
    paymentId: z.string().nullable(),
    reason: z.string().nullable(),
    createdAtTbank: dateTime().nullable(),
  }),
  chatHistorySnippet: z.array(ChargebackQueueChatMessageSchema),
  briefPhotosUrls: z.array(z.string()),
  completionPhotosUrls: z.array(z.string()),
  disputeHistory: z
    .object({
      id: uuid(),
      resolution: z.string().nullable(),
      disputeFault: z.string().nullable(),
      comment: z.string().nullable(),
      resolvedAt: dateTime().nullable(),
    })
    .nullable(),
});
export type ChargebackQueueItem = z.infer<typeof ChargebackQueueItemSchema>;

export const ChargebackQueueResponseSchema = cursorPage(ChargebackQueueItemSchema);
export type ChargebackQueueResponse = z.infer<typeof ChargebackQueueResponseSchema>;

export const ChargebackDetailResolutionSchema = z.object({
  fraudOutcome: ChargebackFraudOutcomeSchema.nullish(),
  status: ReconciliationIssueStatusSchema,
  decision: ChargebackDecisionSchema.nullable(),
  resolvedAt: dateTime().nullable(),
  resolvedByEmail: z.email().nullable(),
  adminComment: z.string().nullable(),
});
export type ChargebackDetailResolution = z.infer<typeof ChargebackDetailResolutionSchema>;

export const ChargebackDetailResponseSchema = ChargebackQueueItemSchema.extend({
  resolution: ChargebackDetailResolutionSchema,
});
export type ChargebackDetailResponse = z.infer<typeof ChargebackDetailResponseSchema>;

const MIN_REASONING = 20;

/** The performer has to pay only after an established fraud, and the reasons must be given. */
export const ResolveChargebackRequestSchema = z
  .object({
    fraudEstablished: z.boolean().optional(),
    fraudOutcome: ChargebackFraudOutcomeSchema.optional(),
    decision: ChargebackDecisionSchema,
    adminComment: text({
      trim: true,
      min: 1,
      max: 500,
      message: { short: "Заполните комментарий" },
    }),
  })
  .refine(({ fraudEstablished, fraudOutcome }) => !fraudEstablished || fraudOutcome !== undefined, {
    path: ["fraudOutcome"],
    message: "Выберите установленный исход",
  })
  .refine(
    ({ decision, fraudEstablished, adminComment }) =>
      decision !== "performer_fault" || (fraudEstablished && adminComment.length >= MIN_REASONING),
    {
      path: ["fraudEstablished"],
      message:
        "Подтвердите установленное участие в схеме/фиктивность задачи и укажите мотивировку не менее 20 символов",
    },
  );
export type ResolveChargebackRequest = z.infer<typeof ResolveChargebackRequestSchema>;

export const ResolveChargebackResponseSchema = z.object({
  reconciliationIssueId: uuid(),
  decision: ChargebackDecisionSchema,
  resolvedAt: dateTime(),
  resolvedBy: uuid(),
  performerDebtAddedKop: kopecks().nullable(),
  poolConsumedKop: kopecks().nullable(),
  poolBalanceAfterKop: z.number().int(),
  isPoolFallback: z.boolean(),
});
export type ResolveChargebackResponse = z.infer<typeof ResolveChargebackResponseSchema>;
