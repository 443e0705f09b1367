import { z } from "zod";
import { dateTime, text, uuid } from "../common";
import { riskZone, wholeNumber } from "./common";

/** Changes of users' risk scores by an administrator, always with a reason. */

const riskScore = () => z.number().int().min(0).max(100);

// Two parties of a task exchanged contacts: both scores change, once per task

export const ContactExchangeRequestSchema = z.object({
  taskId: uuid(),
  reason: text({ trim: true, min: 3, max: 500 }),
});
export type ContactExchangeRequest = z.infer<typeof ContactExchangeRequestSchema>;

export const ContactExchangeResponseSchema = z.object({
  correlationId: uuid(),
  customerUserId: uuid(),
  customerRiskScoreAfter: riskScore(),
  performerUserId: uuid(),
  performerRiskScoreAfter: riskScore(),
  appliedAt: dateTime(),
});
export type ContactExchangeResponse = z.infer<typeof ContactExchangeResponseSchema>;

export const ContactExchangeNotApplicableErrorSchema = z.object({
  error: z.enum(["NO_PERFORMER", "ALREADY_APPLIED"]),
  taskId: uuid(),
  message: z.string(),
});
export type ContactExchangeNotApplicableError = z.infer<
  typeof ContactExchangeNotApplicableErrorSchema
>;

// Freezing a score

export const RiskFreezeRequestSchema = z.object({
  frozen: z.boolean(),
  reason: text({ trim: true, min: 3, max: 500 }),
});
export type RiskFreezeRequest = z.infer<typeof RiskFreezeRequestSchema>;

export const RiskFreezeResponseSchema = z.object({
  userId: uuid(),
  riskFrozen: z.boolean(),
  riskScore: riskScore(),
  changed: z.boolean(),
  appliedAt: dateTime().nullable(),
});
export type RiskFreezeResponse = z.infer<typeof RiskFreezeResponseSchema>;

// Changing a score by hand

export const RiskAdjustRequestSchema = z.strictObject({
  delta: wholeNumber()
    .min(-50)
    .max(50)
    .refine((delta) => delta !== 0, "delta must not be 0"),
  reason: text({ trim: true, min: 10, max: 500 }),
});
export type RiskAdjustRequest = z.infer<typeof RiskAdjustRequestSchema>;

export const RiskAdjustResponseSchema = z.object({
  userId: uuid(),
  effectiveDelta: z.number().int(),
  newScore: riskScore(),
  newZone: riskZone(),
  zoneChanged: z.boolean(),
  appliedAt: dateTime(),
});
export type RiskAdjustResponse = z.infer<typeof RiskAdjustResponseSchema>;
