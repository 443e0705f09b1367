import { z } from "zod";
import { offsetDateTime, uuid } from "./common";

/** Measures that the platform's staff place on an account. */

export const OperatorMeasureTypeSchema = z.enum([
  "block",
  "risk_restriction",
  "payout_freeze",
  "rating_reduction",
]);
export type OperatorMeasureType = z.infer<typeof OperatorMeasureTypeSchema>;

/** "appeal_rejected" stays in force; "expired" means that the time for an appeal has run out. */
export const OperatorMeasureStatusSchema = z.enum([
  "active",
  "appealed",
  "appeal_rejected",
  "upheld_lifted",
  "expired",
]);
export type OperatorMeasureStatus = z.infer<typeof OperatorMeasureStatusSchema>;

export const MyOperatorMeasureSchema = z.object({
  id: uuid(),
  type: OperatorMeasureTypeSchema,
  reasonText: z.string(),
  status: OperatorMeasureStatusSchema,
  appliedAt: offsetDateTime(),
  appealDeadlineAt: offsetDateTime().nullable(),
  /** The support ticket that carries the appeal. */
  appealTicketId: uuid().nullable(),
  liftedAt: offsetDateTime().nullable(),
});
export type MyOperatorMeasure = z.infer<typeof MyOperatorMeasureSchema>;

export const MyOperatorMeasuresResponseSchema = z.object({
  items: z.array(MyOperatorMeasureSchema),
  history: z.array(MyOperatorMeasureSchema).default([]),
});
export type MyOperatorMeasuresResponse = z.infer<typeof MyOperatorMeasuresResponseSchema>;
