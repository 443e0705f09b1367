import { z } from "zod";
import { dateTime, uuid } from "../common";
import { DisputeFaultSchema } from "../disputes";
import { PartialOfferSchema, PerformerComplaintReasonCodeSchema } from "../shared";
import { pageLimit, pageOffset, riskZone } from "./common";
import { PhotoExifGpsSchema } from "./task-record";

/** The disputes that wait for a moderator, and all data of a single one. */

const openStatus = z.enum(["awaiting_response", "under_moderation", "awaiting_customer_offer"]);

/** Kopecks in decimal digits. */
const kopecksText = () => z.string();

export const AdminDisputesQueueQuerySchema = z.object({
  status: openStatus.optional(),
  riskZone: riskZone().optional(),
  limit: pageLimit(100, 50),
  offset: pageOffset(),
});
export type AdminDisputesQueueQuery = z.infer<typeof AdminDisputesQueueQuerySchema>;

const AdminDisputeQueuePartySchema = z.object({
  id: uuid(),
  displayName: z.string(),
  avatarUrl: z.string().nullable(),
  riskScore: z.number().int(),
  riskZone: riskZone(),
});

const AdminDisputeQueueItemSchema = z.object({
  disputeId: uuid(),
  taskId: uuid(),
  openedAt: dateTime(),
  reason: z.string(),
  status: openStatus,
  effectiveDeadline: dateTime(),
  slaSecondsLeft: z.number(),
  slaBreached: z.boolean(),
  priceTotalKop: kopecksText(),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  customer: AdminDisputeQueuePartySchema.nullable(),
  performer: AdminDisputeQueuePartySchema.nullable(),
});

export const AdminDisputesQueueResponseSchema = z.object({
  items: z.array(AdminDisputeQueueItemSchema),
  total: z.number().int(),
  limit: z.number().int(),
  offset: z.number().int(),
});
export type AdminDisputesQueueResponse = z.infer<typeof AdminDisputesQueueResponseSchema>;

// One dispute

export const DisputeIdParamSchema = z.object({ id: uuid("Некорректный ID спора") });
export type DisputeIdParam = z.infer<typeof DisputeIdParamSchema>;

const AdminDisputeDetailPartySchema = AdminDisputeQueuePartySchema.extend({ phone: z.string() });

export const AdminDisputeDetailResponseSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  openedBy: uuid(),
  openedAt: dateTime(),
  reason: z.string(),
  description: z.string(),
  photos: z.array(z.string()),
  complaintReasonCode: PerformerComplaintReasonCodeSchema.nullable().default(null),
  performerResponse: z
    .object({ text: z.string().nullable(), photos: z.array(z.string()), respondedAt: dateTime() })
    .nullable(),
  responseDeadline: dateTime(),
  moderationDeadline: dateTime().nullable(),
  status: z.enum([...openStatus.options, "resolved"]),
  partialOffer: PartialOfferSchema.nullable().default(null),
  resolution: z
    .object({
      type: z.string(),
      payoutShare: z.number().int().nullable(),
      disputeFault: DisputeFaultSchema.nullable(),
      comment: z.string(),
      resolvedAt: dateTime(),
      autoResolved: z.boolean(),
    })
    .nullable(),
  task: z.object({
    status: z.string(),
    priceTotalKop: kopecksText(),
    category: z.string(),
    subcategoryId: z.string().nullable(),
  }),
  customer: AdminDisputeDetailPartySchema.nullable(),
  performer: AdminDisputeDetailPartySchema.nullable(),
  disputeExifGps: z.array(PhotoExifGpsSchema),
});
export type AdminDisputeDetailResponse = z.infer<typeof AdminDisputeDetailResponseSchema>;

export const AdminDisputeMessagesParamSchema = z.object({
  disputeId: uuid("Некорректный ID спора"),
});
export type AdminDisputeMessagesParam = z.infer<typeof AdminDisputeMessagesParamSchema>;

/** The messages older than `before`. */
export const AdminDisputeMessagesQuerySchema = z.object({
  before: dateTime().optional(),
  limit: pageLimit(100, 50),
});
export type AdminDisputeMessagesQuery = z.infer<typeof AdminDisputeMessagesQuerySchema>;

/** The performer's first selfie, to compare with. */
export const AdminDisputeBaselineSelfieResponseSchema = z.object({
  baselineSelfieUrl: z.string().nullable(),
  expiresAt: dateTime().nullable(),
  hasBaseline: z.boolean(),
});
export type AdminDisputeBaselineSelfieResponse = z.infer<
  typeof AdminDisputeBaselineSelfieResponseSchema
>;
