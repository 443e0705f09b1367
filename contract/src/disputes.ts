import { z } from "zod";
import { dateTime, mapPoint, numberFromText, pageCursor, text, uuid } from "./common";
import {
  CancellationTypeSchema,
  DisputeResolutionSchema,
  PerformerComplaintReasonCodeSchema,
  PhotoMimeTypeSchema,
  UploadHeadersSchema,
} from "./shared";

/** Disputes over a task, its review, incidents on the way and the performer's withdrawals. */

/** What the customer claims. */
export const DisputeReasonSchema = z.enum([
  "not_performed",
  "performed_partially",
  "poor_quality",
  "other",
]);
export type DisputeReason = z.infer<typeof DisputeReasonSchema>;

/** Whom the moderator finds at fault. */
export const DisputeFaultSchema = z.enum(["performer", "customer", "none"]);
export type DisputeFault = z.infer<typeof DisputeFaultSchema>;

export const TaskIdParamSchema = z.object({ id: uuid("Некорректный ID задачи") });
export type TaskIdParam = z.infer<typeof TaskIdParamSchema>;

/** The storage key of a dispute photo, as its presign answer gives it. */
export const PhotoKeySchema = text({ max: 512 }).regex(
  /^disputes\/drafts\/[0-9a-f-]{36}\/[0-9a-f-]{36}\.(jpg|jpeg|png|webp)$/i,
  "Некорректный S3 key для фото спора",
);
export type PhotoKey = z.infer<typeof PhotoKeySchema>;

export const DisputePhotoPresignRequestSchema = z.object({ mimeType: PhotoMimeTypeSchema });
export type DisputePhotoPresignRequest = z.infer<typeof DisputePhotoPresignRequestSchema>;

export const DisputePhotoPresignResponseSchema = z.object({
  uploadUrl: z.url(),
  uploadHeaders: UploadHeadersSchema,
  s3Key: text({ max: 512 }),
  expiresAt: dateTime(),
});
export type DisputePhotoPresignResponse = z.infer<typeof DisputePhotoPresignResponseSchema>;

export const OpenDisputeRequestSchema = z.object({
  reason: DisputeReasonSchema,
  description: text({
    trim: true,
    min: 10,
    max: 1000,
    message: {
      short: "Опишите ситуацию (минимум 10 символов)",
      long: "Максимум 1000 символов",
    },
  }),
  photos: z.array(PhotoKeySchema).max(5, "Можно приложить не более 5 фото").default([]),
});
export type OpenDisputeRequest = z.infer<typeof OpenDisputeRequestSchema>;

export const OpenDisputeResponseSchema = z.object({
  disputeId: uuid(),
  taskId: uuid(),
  /** By when the performer must answer. */
  responseDeadline: dateTime(),
  status: z.literal("awaiting_performer_response"),
});
export type OpenDisputeResponse = z.infer<typeof OpenDisputeResponseSchema>;

const answerPhotos = () => z.array(PhotoKeySchema).max(5).default([]);
const partialShare = () => z.number().int().min(1).max(99);

/** The performer offers to settle for a share, accepts the claim, or contests it. */
export const RespondToDisputeRequestSchema = z.union([
  z.object({
    // Not `int()`: a fraction must count as a wrong value, or the union would hide its message.
    offeredShare: z.number().multipleOf(1).min(1, "Доля от 1 до 99%").max(99, "Доля от 1 до 99%"),
    response: text({ trim: true, max: 1000 }).optional(),
    photos: answerPhotos(),
  }),
  z.object({
    accept: z.literal(true),
    response: text({ trim: true, max: 1000 }).optional(),
    photos: answerPhotos(),
  }),
  z.object({
    accept: z.literal(false),
    response: text({
      trim: true,
      min: 10,
      max: 1000,
      message: {
        short: "Опишите свою версию (минимум 10 символов)",
        long: "Максимум 1000 символов",
      },
    }),
    photos: answerPhotos(),
  }),
]);
export type RespondToDisputeRequest = z.infer<typeof RespondToDisputeRequestSchema>;

export const RespondToDisputeResponseSchema = z.object({
  disputeId: uuid(),
  /** After an acceptance, a contest and an offer. */
  status: z.enum(["resolved_for_customer", "under_moderation", "awaiting_customer_offer"]),
  moderationSla: dateTime().optional(),
  offerDeadline: dateTime().optional(),
});
export type RespondToDisputeResponse = z.infer<typeof RespondToDisputeResponseSchema>;

export const RespondToOfferRequestSchema = z.object({ accept: z.boolean() });
export type RespondToOfferRequest = z.infer<typeof RespondToOfferRequestSchema>;

export const RespondToOfferResponseSchema = z.object({
  disputeId: uuid(),
  status: z.enum(["resolved_partial", "under_moderation"]),
  payoutShare: z.number().int().nullable(),
});
export type RespondToOfferResponse = z.infer<typeof RespondToOfferResponseSchema>;

const disputePhoto = z.object({
  key: PhotoKeySchema,
  presignedUrl: z.url(),
  expiresAt: dateTime(),
});

/** The full record of one dispute. */
export const DisputeDetailsResponseSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  openedBy: uuid(),
  openedAt: dateTime(),
  reason: DisputeReasonSchema,
  description: z.string(),
  photos: z.array(disputePhoto),
  complaintReasonCode: PerformerComplaintReasonCodeSchema.nullable().default(null),
  performerResponse: z
    .object({
      text: z.string().nullable(),
      photos: z.array(disputePhoto),
      respondedAt: dateTime(),
    })
    .nullable(),
  responseDeadline: dateTime(),
  moderationDeadline: dateTime().nullable(),
  partialOffer: z
    .object({
      share: partialShare(),
      offeredAt: dateTime(),
      deadline: dateTime(),
      rejectedAt: dateTime().nullable(),
    })
    .nullable()
    .default(null),
  resolution: z
    .object({
      type: DisputeResolutionSchema,
      payoutShare: partialShare().nullable(),
      comment: z.string(),
      resolvedAt: dateTime(),
      autoResolved: z.boolean(),
    })
    .nullable(),
});
export type DisputeDetailsResponse = z.infer<typeof DisputeDetailsResponseSchema>;

const rating = () => z.number().int().min(1).max(5);

export const ReviewTaskRequestSchema = z.object({
  rating: rating(),
  comment: text({ trim: true, max: 300 }).optional(),
});
export type ReviewTaskRequest = z.infer<typeof ReviewTaskRequestSchema>;

export const ReviewTaskResponseSchema = z.object({
  reviewId: uuid(),
  taskId: uuid(),
  rating: rating(),
  comment: z.string().nullable(),
  createdAt: dateTime(),
});
export type ReviewTaskResponse = z.infer<typeof ReviewTaskResponseSchema>;

export const TaskIncidentReasonSchema = z.enum([
  "breakdown",
  "accident",
  "cargo_damage",
  "cannot_continue",
]);
export type TaskIncidentReason = z.infer<typeof TaskIncidentReasonSchema>;

export const INCIDENT_LABELS: Record<TaskIncidentReason, string> = {
  breakdown: "Поломка",
  accident: "ДТП",
  cargo_damage: "Груз повреждён",
  cannot_continue: "Не могу продолжить",
};

export const TaskIncidentRequestSchema = z.object({
  /** Made by the device: the incident is sent again under it once its photos are uploaded. */
  id: uuid(),
  reason: TaskIncidentReasonSchema,
  clientRecordedAt: dateTime(),
  location: mapPoint().optional(),
  photos: z
    .array(text({ min: 1, max: 500 }))
    .max(5)
    .default([]),
});
export type TaskIncidentRequest = z.infer<typeof TaskIncidentRequestSchema>;

export const TaskIncidentResponseSchema = z.object({
  incidents: z.array(
    z.object({
      id: uuid(),
      reason: TaskIncidentReasonSchema,
      recordedAt: dateTime(),
      receivedAt: dateTime(),
      location: mapPoint().nullable(),
      photoUrls: z.array(z.url()),
    }),
  ),
});
export type TaskIncidentResponse = z.infer<typeof TaskIncidentResponseSchema>;

export const GetMyCancellationsQuerySchema = z.object({
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: pageCursor().optional(),
});
export type GetMyCancellationsQuery = z.infer<typeof GetMyCancellationsQuerySchema>;

/** One withdrawal of the performer from a task. */
export const MyCancellationItemSchema = z.object({
  id: uuid(),
  taskId: uuid(),
  taskTitle: z.string(),
  cancelledAt: dateTime(),
  /** Negative when the performer withdrew after the start. */
  minutesToStart: z.number().int(),
  cancellationType: CancellationTypeSchema,
  /** What it added to the performer's risk score. */
  riskScoreDelta: z.number().int().min(0),
  /** The performer's reason or the platform's, such as "selfie_check_failed". */
  reasonCode: z.string().nullable(),
  note: z.string().nullable(),
  category: z.string(),
});
export type MyCancellationItem = z.infer<typeof MyCancellationItemSchema>;

export const GetMyCancellationsResponseSchema = z.object({
  items: z.array(MyCancellationItemSchema),
  nextCursor: z.string().nullable(),
});
export type GetMyCancellationsResponse = z.infer<typeof GetMyCancellationsResponseSchema>;
