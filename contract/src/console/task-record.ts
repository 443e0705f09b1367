import { z } from "zod";
import { dateTime, uuid } from "../common";
import { CustomerPartySnapshotSchema } from "../customer-party";
import { RoutePointOperationSchema } from "../route-operation";
import { CargoAcceptanceRecordSchema } from "./cargo";
import { anyPoint } from "./common";
import {
  AdminTaskClosingDocumentSchema,
  AdminTaskPayoutSchema,
  AdminTaskPriceOfferSchema,
  AdminTaskReconciliationIssueSchema,
  AdminTaskRefundSchema,
} from "./task-money";

/** All that the console shows of one task, part by part. */

// People

export const AdminTaskCustomerSchema = z.object({
  id: uuid(),
  firstName: z.string(),
  lastName: z.string(),
  identityVerifiedAt: dateTime().nullable(),
  riskScore: z.number().int(),
  riskZone: z.string(),
  ratingAvg: z.string().nullable(),
  ratingCount: z.number().int().nullable(),
  customerLegalName: z.string().nullable(),
});
export type AdminTaskCustomer = z.infer<typeof AdminTaskCustomerSchema>;

export const AdminTaskPerformerSchema = AdminTaskCustomerSchema.extend({
  npdStatus: z.string().nullable(),
  npdRegisteredAt: dateTime().nullable(),
});
export type AdminTaskPerformer = z.infer<typeof AdminTaskPerformerSchema>;

/** A performer who withdrew. */
const AdminTaskCancellationSchema = z.object({
  performerId: uuid(),
  cancelledAt: dateTime(),
  minutesToStart: z.number().int(),
  cancellationType: z.string(),
  riskScoreDelta: z.number().int(),
  reasonCode: z.string().nullable(),
  note: z.string().nullable(),
});

export const AdminTaskReviewSchema = z.object({
  id: uuid(),
  reviewerId: uuid(),
  revieweeId: uuid(),
  rating: z.number().int(),
  comment: z.string().nullable(),
  createdAt: dateTime(),
});
export type AdminTaskReview = z.infer<typeof AdminTaskReviewSchema>;

export const AdminTaskDisputeSchema = z.object({
  id: uuid(),
  openedBy: uuid(),
  reason: z.string(),
  description: z.string().nullable(),
  performerResponse: z.string().nullable(),
  resolution: z.string().nullable(),
  payoutShare: z.number().int().nullable(),
  disputeFault: z.string().nullable(),
  resolutionComment: z.string().nullable(),
  autoResolved: z.boolean(),
  resolvedBy: uuid().nullable(),
  resolvedAt: dateTime().nullable(),
  createdAt: dateTime(),
  responseDeadline: dateTime(),
});
export type AdminTaskDispute = z.infer<typeof AdminTaskDisputeSchema>;

// Places

export const AdminTaskRoutePointSchema = z.object({
  id: uuid(),
  seq: z.number().int().positive(),
  operation: RoutePointOperationSchema,
  address: z.string(),
  addressDetails: z.string().nullable(),
  location: anyPoint(),
  title: z.string().nullable().default(null),
  instructions: z.string().nullable().default(null),
  briefPhotos: z.array(z.string()).default([]),
  cargoDescription: z.string().nullable(),
  contactName: z.string().nullable(),
  contactPhone: z.string().nullable(),
  windowFrom: z.string().nullable(),
  windowTo: z.string().nullable(),
  arrivedAt: dateTime().nullable(),
  arrivedPoint: anyPoint().nullable(),
  arrivalPhotos: z.array(z.string()),
});
export type AdminTaskRoutePoint = z.infer<typeof AdminTaskRoutePointSchema>;

/** Where a photo was taken, according to the photo's own data. */
export const PhotoExifGpsSchema = z.object({
  s3Key: z.string(),
  lat: z.number(),
  lng: z.number(),
  capturedAt: dateTime().nullable(),
});
export type PhotoExifGps = z.infer<typeof PhotoExifGpsSchema>;

// The task itself

export const AdminTaskDetailResponseSchema = z.object({
  cargoAcceptanceHistory: z.array(CargoAcceptanceRecordSchema).optional(),
  cargoSelection: z
    .object({
      subcategoryId: z.string(),
      registrationDocumentId: uuid(),
      confirmedAt: z.string(),
      statementVersion: z.string(),
    })
    .nullish(),
  cargoVehicle: z.object({ make: z.string(), plate: z.string() }).nullish(),
  craneRequired: z.boolean().optional(),
  customerPartySnapshot: CustomerPartySnapshotSchema.nullish(),
  performerTaxSnapshotSource: z.enum(["acceptance", "legacy_migration"]).nullish(),
  id: uuid(),
  status: z.string(),
  category: z.string(),
  subcategoryId: z.string().nullable(),
  title: z.string(),
  addressText: z.string(),
  addressDetails: z.string().nullable(),
  description: z.string().nullable(),
  customerId: uuid(),
  performerId: uuid().nullable(),
  previousPerformerId: uuid().nullable(),
  priceTotal: z.number(),
  pricePerformer: z.number(),
  commissionRate: z.number().int(),
  paymentStatus: z.string(),
  paymentCaptured: z.boolean().nullable(),
  paymentCapturedAmount: z.number().nullable(),
  disputeResolution: z.string().nullable(),
  disputePayoutShare: z.number().int().nullable(),
  wasCancelledByPerformer: z.boolean(),
  cancellationReason: z.string().nullable(),
  customerCancelReasonCode: z.string().nullable(),
  cancellationComment: z.string().nullable(),
  customerReplacementsUsed: z.number().int(),
  escalationStep: z.number().int(),
  escalationRadiusM: z.number().int(),
  geoZoneCode: z.string().nullable(),
  completionComment: z.string().nullable(),
  briefPhotos: z.array(z.string()),
  completionPhotos: z.array(z.string()),
  createdAt: dateTime(),
  publishedAt: dateTime().nullable(),
  acceptedAt: dateTime().nullable(),
  startedAt: dateTime().nullable(),
  completedAt: dateTime().nullable(),
  paidOutAt: dateTime().nullable(),
  refundedAt: dateTime().nullable(),
  cancelledAt: dateTime().nullable(),
  expiredAt: dateTime().nullable(),
  payoutBlockedAt: dateTime().nullable(),
  paymentAuthorizedAt: dateTime().nullable(),
  updatedAt: dateTime(),
  scheduledDate: z.string(),
  scheduledTime: z.string(),
  location: anyPoint(),
  gpsValidationPoint: anyPoint().nullable(),
  meetingPoint: anyPoint().nullish(),
  meetingPointText: z.string().nullish(),
  completionExifGps: z.array(PhotoExifGpsSchema),
  disputeExifGps: z.array(PhotoExifGpsSchema),
  routePoints: z.array(AdminTaskRoutePointSchema),
  cancellations: z.array(AdminTaskCancellationSchema),
  payouts: z.array(AdminTaskPayoutSchema),
  refunds: z.array(AdminTaskRefundSchema),
  closingDocuments: z.array(AdminTaskClosingDocumentSchema),
  dispute: AdminTaskDisputeSchema.nullable(),
  reconciliationIssues: z.array(AdminTaskReconciliationIssueSchema),
  reviews: z.array(AdminTaskReviewSchema),
  priceOffers: z.array(AdminTaskPriceOfferSchema),
  customer: AdminTaskCustomerSchema,
  performer: AdminTaskPerformerSchema.nullable(),
});
export type AdminTaskDetailResponse = z.infer<typeof AdminTaskDetailResponseSchema>;
