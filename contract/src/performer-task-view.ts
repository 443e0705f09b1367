import { z } from "zod";
import {
  count,
  dateTime,
  kopecks,
  latitude,
  longitude,
  mapPoint,
  numberFromText,
  pageCursor,
  text,
  uuid,
} from "./common";
import { TASKS_FEED_MAX_RADIUS_M } from "./feed-radius";
import {
  CustomerPartyKindSchema,
  PerformerTaxKindSchema,
  SelfieCheckReasonCodeSchema,
} from "./shared";
import {
  TaskCustomerSummarySchema,
  TaskCustomerViewSchema,
  TaskMeetingPointSchema,
  taskOfBothSides,
} from "./task-view";

/** Tasks as a performer sees them: in the feed, before acceptance and after it. */

const percent = () => z.number().int().min(0).max(100);

export const TasksFeedQuerySchema = z.object({
  /** The centre of the search. */
  lat: numberFromText(latitude()).optional(),
  lng: numberFromText(longitude()).optional(),
  radiusM: numberFromText(z.number().int().min(100).max(TASKS_FEED_MAX_RADIUS_M)).optional(),
  /** Where the device is: distances are measured from there. */
  originLat: numberFromText(latitude()).optional(),
  originLng: numberFromText(longitude()).optional(),
  category: text({ min: 1, max: 40 }).optional(),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
export type TasksFeedQuery = z.infer<typeof TasksFeedQuerySchema>;

export const TasksFeedItemSchema = z.object({
  customerPartyKind: CustomerPartyKindSchema.optional(),
  id: uuid(),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  cargoTitles: z.array(z.string()).optional(),
  /** What the performer receives. */
  performerNetKop: kopecks(),
  /** The price before the performer's fee. */
  priceGrossKop: kopecks(),
  hourlyRateKop: z.number().int().positive().nullish(),
  estimatedHours: z.number().optional(),
  /** Measured from the answer's `distanceOrigin`. */
  distanceM: count(),
  city: z.string().nullable(),
  /** Near the address, not the address itself. */
  locationApprox: mapPoint(),
  scheduledAt: dateTime(),
  routeStartsAt: dateTime().nullish(),
  deliveryWindowEnd: dateTime().nullish(),
  isUrgent: z.boolean(),
  requiresCompletionPhoto: z.boolean(),
  hasMeetingPoint: z.boolean().default(false),
});
export type TasksFeedItem = z.infer<typeof TasksFeedItemSchema>;

export const TasksFeedResponseSchema = z.object({
  items: z.array(TasksFeedItemSchema),
  nextCursor: z.string().nullable(),
  appliedRadiusM: z.number().int().positive(),
  distanceOrigin: z.enum(["device", "home", "search_point"]).optional(),
  /** Tasks that the radius leaves out. */
  beyondRadius: z.object({ count: count(), nearestDistanceM: count() }).nullish(),
});
export type TasksFeedResponse = z.infer<typeof TasksFeedResponseSchema>;

/** A published task before acceptance. */
export const TaskPerformerPreviewSchema = z.object({
  customerPartyKind: CustomerPartyKindSchema.optional(),
  id: uuid(),
  status: z.literal("published"),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  description: z.string().nullable(),
  city: z.string().nullable(),
  locationApprox: mapPoint().optional(),
  meetingPoint: TaskMeetingPointSchema.nullish(),
  meetingAtTaskSite: z.boolean().default(false),
  scheduledAt: dateTime(),
  routeStartsAt: dateTime().nullish(),
  deliveryWindowEnd: dateTime().nullish(),
  estimatedHours: z.number(),
  pricePerformerKop: kopecks(),
  hourlyRateKop: z.number().int().positive().nullish(),
  performerNetKop: kopecks(),
  performerFeeRate: percent(),
  distanceM: count().nullable(),
  isUrgent: z.boolean(),
  completionPhotosRequiredMin: count(),
  briefPhotos: z.array(z.string()).default([]),
  briefPhotosUrls: z.array(z.string()).default([]),
  /** The customer's track record, without name or picture. */
  customer: z.object({
    ratingAvg: z.number().min(1).max(5).nullable(),
    ratingCount: count(),
    paidOutTaskCount: count(),
  }),
});
export type TaskPerformerPreview = z.infer<typeof TaskPerformerPreviewSchema>;

/** A task that the performer has accepted. Strict, so that no field of the customer's leaks. */
export const TaskPerformerAcceptedViewSchema = z.strictObject({
  ...taskOfBothSides,
  customer: TaskCustomerSummarySchema,
  performerTaxKind: PerformerTaxKindSchema.nullish(),
  performerFeeRate: percent(),
  performerNetKop: kopecks(),

  /** A selfie was sent for this task and waits for its verdict. */
  activeSelfieCheckPending: z.boolean().default(false),
  /** A selfie is demanded for this task and none has been sent. */
  activeSelfieCheckAwaitingSubmission: z.boolean().default(false),
  selfieCheckPassedForThisTask: z.boolean().default(false),
  /** A retake was asked for, to be sent by this time. */
  activeSelfieCheckRetakeDeadlineAt: dateTime().nullable().default(null),
  activeSelfieCheckRetakeReasonCode: SelfieCheckReasonCodeSchema.nullable().default(null),
  /** While set, the selfie check blocks the task's next steps. */
  activeSelfieCheckSubmitDeadlineAt: dateTime().nullable().default(null),
});
export type TaskPerformerAcceptedView = z.infer<typeof TaskPerformerAcceptedViewSchema>;

/** One request serves the task in every stage, and also the user's own task. */
export const TaskDetailPerformerResponseSchema = z.discriminatedUnion("role", [
  z.object({ role: z.literal("customer"), task: TaskCustomerViewSchema }),
  z.object({ role: z.literal("performer-preview"), task: TaskPerformerPreviewSchema }),
  z.object({ role: z.literal("performer-accepted"), task: TaskPerformerAcceptedViewSchema }),
]);
export type TaskDetailPerformerResponse = z.infer<typeof TaskDetailPerformerResponseSchema>;
