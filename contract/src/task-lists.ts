import { z } from "zod";
import { count, dateTime, kopecks, mapPoint, numberFromText, text, uuid } from "./common";
import { TaskStatusSchema } from "./shared";
import { TaskCustomerSummarySchema, TaskPerformerSummarySchema } from "./task-view";

/** The user's own tasks in lists, how many performers are near, and where the performer is. */

export const TasksMyActiveFilterSchema = z.enum(["active", "history"]);
export type TasksMyActiveFilter = z.infer<typeof TasksMyActiveFilterSchema>;

/** The tasks that the user ordered, or those that the user performs. */
export const TasksMyActiveRoleSchema = z.enum(["customer", "performer"]);
export type TasksMyActiveRole = z.infer<typeof TasksMyActiveRoleSchema>;

export const TasksHistoryOutcomeSchema = z.enum([
  "all",
  "completed",
  "cancelled",
  "refunded",
  "disputed",
]);
export type TasksHistoryOutcome = z.infer<typeof TasksHistoryOutcomeSchema>;

export const TasksHistoryPeriodSchema = z.enum(["all", "7d", "30d", "90d"]);
export type TasksHistoryPeriod = z.infer<typeof TasksHistoryPeriodSchema>;

export const TaskPayoutStatusSchema = z.enum(["pending", "completed", "failed", "cancelled"]);
export type TaskPayoutStatus = z.infer<typeof TaskPayoutStatusSchema>;

export const TasksMyActiveQuerySchema = z.object({
  filter: TasksMyActiveFilterSchema.default("active"),
  outcome: TasksHistoryOutcomeSchema.default("all"),
  period: TasksHistoryPeriodSchema.default("all"),
  role: TasksMyActiveRoleSchema.default("customer"),
  cursor: text({ max: 200 }).optional(),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
});
export type TasksMyActiveQuery = z.infer<typeof TasksMyActiveQuerySchema>;

export const TasksMyActiveItemSchema = z.object({
  id: uuid(),
  status: TaskStatusSchema,
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  cargoTitles: z.array(z.string()).optional(),
  addressText: z.string(),
  /** The start in UTC. */
  scheduledDate: z.string(),
  scheduledTime: z.string(),
  routeStartsAt: dateTime().nullish(),
  deliveryWindowEnd: dateTime().nullish(),
  pricePerformerKop: kopecks(),
  priceTotalKop: kopecks(),
  /** What the performer receives after fees. */
  performerNetKop: kopecks().nullable().default(null),
  payoutStatus: TaskPayoutStatusSchema.nullable().default(null),
  performer: TaskPerformerSummarySchema.nullable(),
  customer: TaskCustomerSummarySchema.nullable().default(null),
  briefPhotos: z.array(z.string()),
  startedAt: dateTime().nullable().default(null),
  /** False beside the status "published": the task waits for the customer's payment. */
  isPublished: z.boolean().default(true),
  createdAt: dateTime(),
  updatedAt: dateTime(),
});
export type TasksMyActiveItem = z.infer<typeof TasksMyActiveItemSchema>;

export const TasksMyActiveResponseSchema = z.object({
  items: z.array(TasksMyActiveItemSchema),
  nextCursor: z.string().nullable(),
});
export type TasksMyActiveResponse = z.infer<typeof TasksMyActiveResponseSchema>;

/** Performers near a published task. */
export const PerformersNearbySnapshotResponseSchema = z.object({
  count: count(),
  radiusM: z.number().int().positive(),
  calculatedAt: dateTime(),
});
export type PerformersNearbySnapshotResponse = z.infer<
  typeof PerformersNearbySnapshotResponseSchema
>;

/** Performers available in the customer's zone. */
export const PerformersAvailableResponseSchema = z.object({
  count: count(),
  zoneCode: z.string().nullable(),
  /** The zone's name as it stands after "в": "Казани". */
  zoneNamePrepositional: z.string().nullable().default(null),
  calculatedAt: dateTime(),
});
export type PerformersAvailableResponse = z.infer<typeof PerformersAvailableResponseSchema>;

/** A position of this age or older is no longer live and is shown with its age. */
export const PERFORMER_LOCATION_FRESH_WINDOW_MS = 300_000;
/** A position older than this is not shown. */
export const PERFORMER_LOCATION_MAX_AGE_MS = 7_200_000;

export const PerformerLocationUnavailableReasonSchema = z.enum([
  "not_accepted",
  "consent_denied",
  "stale",
  "never_shared",
]);
export type PerformerLocationUnavailableReason = z.infer<
  typeof PerformerLocationUnavailableReasonSchema
>;

export const PerformerLocationResponseSchema = z.discriminatedUnion("available", [
  mapPoint().extend({
    available: z.literal(true),
    accuracyM: z.number().min(0).nullable(),
    ageSeconds: count(),
    updatedAt: dateTime(),
  }),
  z.object({
    available: z.literal(false),
    reason: PerformerLocationUnavailableReasonSchema,
  }),
]);
export type PerformerLocationResponse = z.infer<typeof PerformerLocationResponseSchema>;
