import { z } from "zod";
import { dateTime, uuid } from "../common";
import { CustomerPartySnapshotSchema } from "../customer-party";
import { RoutePointOperationSchema } from "../route-operation";
import { CargoAcceptanceRecordSchema } from "./cargo";
import { anyPoint } from "./common";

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

/** Where a photo was taken, as its own data say. */
export const PhotoExifGpsSchema = z.object({
  s3Key: z.string(),
  lat: z.number(),
  lng: z.number(),
  capturedAt: dateTime().nullable(),
});
export type PhotoExifGps = z.infer<typeof PhotoExifGpsSchema>;

// Money and papers

export const AdminTaskPriceOfferSchema = z.object({
  id: uuid(),
  proposedByRole: z.enum(["customer", "performer"]),
  proposedByUserId: uuid(),
  status: z.enum(["pending", "awaiting_payment", "accepted", "declined", "expired"]),
  pricePerformerKop: z.number().int(),
  hourlyRateKop: z.number().int().nullable(),
  estimatedHours: z.number().nullable(),
  createdAt: dateTime(),
  deadline: dateTime(),
  closedAt: dateTime().nullable(),
  paymentDeadline: dateTime().nullable(),
  newHoldProviderRef: z.string().nullable(),
  previousPricePerformerKop: z.number().int().nullable(),
  previousPriceTotalKop: z.number().int().nullable(),
});
export type AdminTaskPriceOffer = z.infer<typeof AdminTaskPriceOfferSchema>;

export const AdminTaskPayoutSchema = z.object({
  id: uuid(),
  status: z.string(),
  workflowState: z.string(),
  amountGross: z.number(),
  amountNet: z.number(),
  amountService: z.number(),
  amountNpd: z.number(),
  isPartial: z.boolean(),
  holdCategory: z.string().nullable(),
  payoutRef: z.string().nullable(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
  npdReceiptId: z.string().nullable(),
  npdReceiptUrl: z.string().nullable(),
  parentPayoutId: uuid().nullable(),
  reserveAmount: z.number(),
});
export type AdminTaskPayout = z.infer<typeof AdminTaskPayoutSchema>;

export const AdminTaskRefundSchema = z.object({
  id: uuid(),
  refundType: z.string(),
  reason: z.string(),
  amount: z.number(),
  status: z.string(),
  paymentRef: z.string().nullable(),
  createdAt: dateTime(),
  completedAt: dateTime().nullable(),
});
export type AdminTaskRefund = z.infer<typeof AdminTaskRefundSchema>;

export const AdminTaskReconciliationIssueSchema = z.object({
  id: uuid(),
  kind: z.string(),
  status: z.string(),
  paymentId: z.string().nullable(),
  detectedAt: dateTime(),
  resolvedAt: dateTime().nullable(),
  notes: z.string().nullable(),
});
export type AdminTaskReconciliationIssue = z.infer<typeof AdminTaskReconciliationIssueSchema>;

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

export const AdminTaskClosingDocumentSchema = z.object({
  id: uuid(),
  documentType: z.enum(["agent_act", "agent_report", "npd_receipts_registry"]),
  periodYear: z.number().int(),
  periodMonth: z.number().int(),
  fileFormat: z.enum(["pdf", "xlsx"]),
  tasksCount: z.number().int(),
  totalAmountKop: z.number().int().nullable(),
  generatedAt: dateTime(),
  acceptedAt: dateTime().nullable(),
  contestedAt: dateTime().nullable(),
});
export type AdminTaskClosingDocument = z.infer<typeof AdminTaskClosingDocumentSchema>;

export const AdminClosingDocumentPresignResponseSchema = z.object({
  downloadUrl: z.url(),
  expiresAt: dateTime(),
});
export type AdminClosingDocumentPresignResponse = z.infer<
  typeof AdminClosingDocumentPresignResponseSchema
>;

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
