import { z } from "zod";
import { count, dateTime } from "../common";

/** Whether the server's databases, integrations and background queues work. */

export const HealthPingSchema = z.object({
  ok: z.boolean(),
  latencyMs: count().nullable(),
  error: z.string().nullable(),
});
export type HealthPing = z.infer<typeof HealthPingSchema>;

export const QueueHealthSchema = z.object({
  name: z.string(),
  label: z.string(),
  ok: z.boolean(),
  waiting: count(),
  active: count(),
  delayed: count(),
  failed: count(),
  completed: count(),
});
export type QueueHealth = z.infer<typeof QueueHealthSchema>;

export const IntegrationHealthSchema = z.object({
  name: z.string(),
  configured: z.boolean(),
  warning: z.string().nullish(),
});
export type IntegrationHealth = z.infer<typeof IntegrationHealthSchema>;

export const SystemHealthResponseSchema = z.object({
  postgres: HealthPingSchema,
  redis: HealthPingSchema,
  integrations: z.array(IntegrationHealthSchema),
  queues: z.array(QueueHealthSchema),
  snapshotAt: dateTime(),
});
export type SystemHealthResponse = z.infer<typeof SystemHealthResponseSchema>;

const atLeastOne = () => z.number().int().min(1);

/** A failed job. */
export const QueueFailureSchema = z.object({
  id: z.string(),
  /** The `key` of its group. */
  groupKey: z.string(),
  errorClass: z.string(),
  code: z.string(),
  title: z.string(),
  explanation: z.string(),
  failedAt: dateTime().nullable(),
  attemptsMade: count(),
  attemptsLimit: atLeastOne(),
  /** The stack where it failed. */
  frames: z.array(z.string()),
});
export type QueueFailure = z.infer<typeof QueueFailureSchema>;

/** The failures of one cause. */
export const QueueFailureGroupSchema = z.object({
  key: z.string(),
  title: z.string(),
  errorClass: z.string(),
  code: z.string(),
  explanation: z.string(),
  count: atLeastOne(),
  firstAt: dateTime().nullable(),
  lastAt: dateTime().nullable(),
});
export type QueueFailureGroup = z.infer<typeof QueueFailureGroupSchema>;

export const QueueFailuresResponseSchema = z.object({
  queue: z.string(),
  label: z.string(),
  total: count(),
  /** How many failures were examined, at most `limit`. */
  sampled: count(),
  limit: atLeastOne(),
  truncated: z.boolean(),
  groups: z.array(QueueFailureGroupSchema),
  items: z.array(QueueFailureSchema),
  snapshotAt: dateTime(),
});
export type QueueFailuresResponse = z.infer<typeof QueueFailuresResponseSchema>;
