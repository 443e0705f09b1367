import { z } from "zod";
import { count, dateTime, kopecks, mapPoint, uuid } from "./common";
import {
  CustomerPartyKindSchema,
  DisputeResolutionSchema,
  PartialOfferSchema,
  PerformerComplaintReasonCodeSchema,
  PerformerIpDisclosureSchema,
  partialShare,
  TaskStatusSchema,
} from "./shared";

/** A task as its customer sees it, and the pieces that the lists and the performer's views reuse. */

/** What the search for a performer does next. */
export const NextEscalationKindSchema = z.enum(["radius_expansion", "final_push", "expiry"]);
export type NextEscalationKind = z.infer<typeof NextEscalationKindSchema>;

export const TaskMeetingPointSchema = mapPoint().extend({ text: z.string().nullable() });
export type TaskMeetingPoint = z.infer<typeof TaskMeetingPointSchema>;

const partySummary = {
  id: uuid(),
  firstName: z.string(),
  lastNameInitial: z.string(),
  avatarUrl: z.url().nullable(),
  ratingAvg: z.number().min(0).max(5).nullable(),
  ratingCount: count().nullable(),
};

export const TaskPerformerSummarySchema = z.object({
  ...partySummary,
  ipDisclosure: PerformerIpDisclosureSchema.nullish(),
  /** Percent of accepted tasks that were completed. */
  completionRate: z.number().min(0).max(100).nullable(),
});
export type TaskPerformerSummary = z.infer<typeof TaskPerformerSummarySchema>;

export const TaskCustomerSummarySchema = z.object({
  ...partySummary,
  paidOutTaskCount: count(),
});
export type TaskCustomerSummary = z.infer<typeof TaskCustomerSummarySchema>;

export const TaskViewDisputeSchema = z.object({
  id: uuid(),
  reason: z.string(),
  description: z.string(),
  photos: z.array(z.string()),
  photosUrls: z.array(z.string()).default([]),
  openedAt: dateTime(),
  /** The customer's earlier complaint about the performer, when one led to this dispute. */
  complaintReasonCode: PerformerComplaintReasonCodeSchema.nullable().default(null),
  performerResponse: z
    .object({ comment: z.string().nullable(), respondedAt: dateTime() })
    .nullable(),
  partialOffer: PartialOfferSchema.nullable().default(null),
  resolution: DisputeResolutionSchema.nullable(),
  resolutionComment: z.string().nullable(),
  payoutShare: partialShare().nullable(),
  resolvedAt: dateTime().nullable(),
  autoResolvedByPerformerAccept: z.boolean(),
});
export type TaskViewDispute = z.infer<typeof TaskViewDisputeSchema>;

/** The customer's review of the performer. */
export const TaskViewReviewSchema = z.object({
  rating: z.number().int().min(1).max(5),
  comment: z.string().nullable(),
  createdAt: dateTime(),
});
export type TaskViewReview = z.infer<typeof TaskViewReviewSchema>;

/** What the customer and the accepted performer both see of a task. */
export const taskOfBothSides = {
  customerPartyKind: CustomerPartyKindSchema.optional(),
  id: uuid(),
  status: TaskStatusSchema,
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  description: z.string().nullable(),
  addressText: z.string(),
  addressDetails: z.string().nullable(),
  location: mapPoint(),
  meetingPoint: TaskMeetingPointSchema.nullish(),

  /** The start in UTC: "YYYY-MM-DD", and "HH:MM" or "HH:MM:SS". */
  scheduledDate: z.string(),
  scheduledTime: z.string(),
  routeStartsAt: dateTime().nullish(),
  /** The end of the last delivery window of a route. */
  deliveryWindowEnd: dateTime().nullish(),
  estimatedHours: z.number(),

  pricePerformerKop: kopecks(),
  hourlyRateKop: z.number().int().positive().nullish(),

  /** Storage keys. The `…Urls` fields hold the photos' links in the same order. */
  briefPhotos: z.array(z.string()),
  briefPhotosUrls: z.array(z.string()).default([]),
  completionPhotos: z.array(z.string()),
  completionPhotosUrls: z.array(z.string()).default([]),
  completionComment: z.string().nullable(),
  completionPhotosRequiredMin: count(),

  acceptedAt: dateTime().nullable(),
  startedAt: dateTime().nullable(),
  completedAt: dateTime().nullable(),
  paidOutAt: dateTime().nullable(),
  cancelledAt: dateTime().nullable(),
  expiredAt: dateTime().nullable(),

  dispute: TaskViewDisputeSchema.nullable(),
  review: TaskViewReviewSchema.nullable(),
};

export const TaskCustomerViewSchema = z.object({
  ...taskOfBothSides,
  performer: TaskPerformerSummarySchema.nullable(),

  priceCommissionKop: kopecks(),
  /** What the customer pays. */
  priceTotalKop: kopecks(),
  commissionRate: count(),
  paymentStatus: z.enum(["init", "authorized", "failed"]).default("init"),

  createdAt: dateTime(),
  publishedAt: dateTime().nullable(),
  /** When a completed task counts as confirmed without the customer. */
  autoConfirmAt: dateTime().nullable(),
  refundedAt: dateTime().nullable(),

  escalationStep: z.number().int().min(0).max(4),
  nextEscalationAt: dateTime().nullable(),
  nextEscalationRadiusM: z.number().int().positive().nullable(),
  nextEscalationKind: NextEscalationKindSchema.nullable().default(null),
  customerReplacementsUsed: z.number().int().min(0).max(1),
  /** A performer withdrew and the search began again. */
  wasCancelledByPerformer: z.boolean(),

  /** How far the work overruns its expected time; 0 is on time. */
  inProgressStuckLevel: z.number().int().min(0).max(3).default(0),
  /** Support hasn't answered a complaint about the performer: a dispute may stop the task. */
  canAbortViaDispute: z.boolean().default(false),
  abortAvailableAt: dateTime().nullable().default(null),
  abortComplaintReasonCode: PerformerComplaintReasonCodeSchema.nullable().default(null),
});
export type TaskCustomerView = z.infer<typeof TaskCustomerViewSchema>;

export const TaskDetailUserResponseSchema = z.discriminatedUnion("role", [
  z.object({ role: z.literal("customer"), task: TaskCustomerViewSchema }),
]);
export type TaskDetailUserResponse = z.infer<typeof TaskDetailUserResponseSchema>;
