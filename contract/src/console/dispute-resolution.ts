import { z } from "zod";
import { dateTime, numberFromLiteral, text, uuid } from "../common";
import { DisputeFaultSchema } from "../disputes";
import { DisputeResolutionSchema } from "../shared";
import { wholeNumber } from "./common";

/** How a moderator ends a dispute, and opens one. */

/** The results of `calculateDisputePreview`, as kopecks in decimal digits. */
export const FinancialBreakdownSchema = z.object({
  capturedAmount: z.string(),
  refundAmount: z.string(),
  performerGross: z.string(),
  performerNet: z.string(),
  serviceFee: z.string(),
  npdAmount: z.string(),
  platformCommission: z.string(),
});
export type FinancialBreakdown = z.infer<typeof FinancialBreakdownSchema>;

// What an outcome would cost

const isPartial = (query: { resolution: string }) => query.resolution === "resolved_partial";

export const DisputePreviewQuerySchema = z
  .strictObject({
    resolution: DisputeResolutionSchema,
    payoutShare: numberFromLiteral(wholeNumber().min(1).max(99)).optional(),
  })
  .refine((query) => !isPartial(query) || query.payoutShare !== undefined, {
    path: ["payoutShare"],
    message: "payoutShare обязателен при resolved_partial",
  })
  .refine((query) => isPartial(query) || query.payoutShare === undefined, {
    path: ["payoutShare"],
    message: "payoutShare передавать только при resolved_partial",
  });
export type DisputePreviewQuery = z.infer<typeof DisputePreviewQuerySchema>;

export const DisputePreviewResponseSchema = z.object({
  resolution: DisputeResolutionSchema,
  payoutShare: z.number().int().nullable(),
  financial: FinancialBreakdownSchema,
});
export type DisputePreviewResponse = z.infer<typeof DisputePreviewResponseSchema>;

// The decision

const comment = { trim: true, min: 10, max: 500 };

/** The side that loses is at fault, unless the moderator chooses otherwise. */
export const ResolveDisputeRequestSchema = z.discriminatedUnion("resolution", [
  z.object({
    resolution: z.literal("resolved_for_performer"),
    comment: text({
      ...comment,
      message: {
        short: "Комментарий обязателен, минимум 10 символов",
        long: "Максимум 500 символов",
      },
    }),
    disputeFault: DisputeFaultSchema.default("customer"),
  }),
  z.object({
    resolution: z.literal("resolved_partial"),
    payoutShare: wholeNumber("Доля — целое число").min(1, "Минимум 1%").max(99, "Максимум 99%"),
    comment: text(comment),
    disputeFault: DisputeFaultSchema.default("none"),
  }),
  z.object({
    resolution: z.literal("resolved_for_customer"),
    comment: text(comment),
    disputeFault: DisputeFaultSchema.default("performer"),
  }),
]);
export type ResolveDisputeRequest = z.infer<typeof ResolveDisputeRequestSchema>;

export const ResolveDisputeResponseSchema = z.object({
  disputeId: uuid(),
  taskId: uuid(),
  resolution: DisputeResolutionSchema,
  /** "refunded" after a dispute that the customer has won. */
  taskStatus: z.enum(["resolved_for_performer", "resolved_partial", "refunded"]),
  financial: FinancialBreakdownSchema,
  queuedJobs: z.array(z.enum(["process-payout", "process-partial-resolution", "process-refund"])),
});
export type ResolveDisputeResponse = z.infer<typeof ResolveDisputeResponseSchema>;

// Opening a dispute on a task

export const AdminOpenDisputeParamSchema = z.object({ taskId: uuid("Некорректный ID задачи") });
export type AdminOpenDisputeParam = z.infer<typeof AdminOpenDisputeParamSchema>;

export const AdminOpenDisputeRequestSchema = z.object({
  reason: text({ trim: true, max: 1000, message: "Максимум 1000 символов" }).optional(),
});
export type AdminOpenDisputeRequest = z.infer<typeof AdminOpenDisputeRequestSchema>;

export const AdminOpenDisputeResponseSchema = z.object({
  disputeId: uuid(),
  taskId: uuid(),
  taskStatus: z.literal("disputed"),
  responseDeadline: dateTime(),
});
export type AdminOpenDisputeResponse = z.infer<typeof AdminOpenDisputeResponseSchema>;
