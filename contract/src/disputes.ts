/*
 * Defines the messages of a dispute from its opening to its full record. A photo first gets a
 * presigned upload, and its key then goes into the `photos` of the opening or of the performer's
 * answer. That answer takes one of three shapes, and the returned status tells which way the
 * dispute went; an offered share then waits for a plain yes or no. The details schema gathers the
 * claim, the answer, the offer and the resolution in one object, with null where a part is absent.
 */
import { z } from "zod";
import { dateTime, text, uuid } from "./common";
import {
  DisputeResolutionSchema,
  PartialOfferSchema,
  PerformerComplaintReasonCodeSchema,
  PhotoMimeTypeSchema,
  partialShare,
  presignedUpload,
} from "./shared";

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

/**
 * The key is described here as text of up to 512 characters, without the pattern of
 * `PhotoKeySchema`. The pattern applies when the key comes back in an opening or an answer.
 */
export const DisputePhotoPresignResponseSchema = presignedUpload(text({ max: 512 }));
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
/**
 * The type after parsing: `photos` is required in it, though a sender may leave the field out and
 * get an empty array.
 */
export type OpenDisputeRequest = z.infer<typeof OpenDisputeRequestSchema>;

export const OpenDisputeResponseSchema = z.object({
  disputeId: uuid(),
  taskId: uuid(),
  /** By when the performer must answer. */
  responseDeadline: dateTime(),
  status: z.literal("awaiting_performer_response"),
});
export type OpenDisputeResponse = z.infer<typeof OpenDisputeResponseSchema>;

/** Not `max(5)`: the union would then report "invalid input" instead of too many photos. */
const answerPhotos = () =>
  z
    .array(PhotoKeySchema)
    .check(({ value: input, issues }) => {
      // These are the fields of zod's own issue for a long array, so zod words the message from
      // them: "Too big: expected array to have <=5 items". `as const` keeps `code` and `origin` as
      // the literals that the issue's type asks for.
      const bound = { code: "too_big", origin: "array", maximum: 5, inclusive: true } as const;
      // Five photos pass and six give one issue. `continue: true` marks the issue as one that
      // doesn't abort parsing. When just one variant of the union is left unaborted, zod reports
      // that variant's issues instead of a general "Invalid input".
      if (input.length > bound.maximum) issues.push({ ...bound, input, continue: true });
    })
    .default([]);

/** The performer offers to settle for a share, accepts the claim, or contests it. */
export const RespondToDisputeRequestSchema = z.union([
  z.object({
    // Not `int()`: for a fraction the union would then report only "invalid input".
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
/**
 * The order of the variants matters, as the first that parses wins: `{ offeredShare: 40, accept:
 * false }` is read as an offer and loses `accept`. Test for `offeredShare` with `in` before
 * reading `accept`, which the offer's type lacks.
 */
export type RespondToDisputeRequest = z.infer<typeof RespondToDisputeRequestSchema>;

/**
 * Both deadlines are optional whatever the status, so a reader has to check that the one it wants
 * is there.
 */
export const RespondToDisputeResponseSchema = z.object({
  disputeId: uuid(),
  /** In this order: after the performer accepted the claim, contested it, or offered a share. */
  status: z.enum(["resolved_for_customer", "under_moderation", "awaiting_customer_offer"]),
  moderationSla: dateTime().optional(),
  offerDeadline: dateTime().optional(),
});
export type RespondToDisputeResponse = z.infer<typeof RespondToDisputeResponseSchema>;

/**
 * One boolean is enough here, because a refusal carries no text or photos, unlike a performer's
 * contest.
 */
export const RespondToOfferRequestSchema = z.object({ accept: z.boolean() });
export type RespondToOfferRequest = z.infer<typeof RespondToOfferRequestSchema>;

/**
 * `payoutShare` may be null but not left out.
 */
export const RespondToOfferResponseSchema = z.object({
  disputeId: uuid(),
  status: z.enum(["resolved_partial", "under_moderation"]),
  payoutShare: z.number().int().nullable(),
});
export type RespondToOfferResponse = z.infer<typeof RespondToOfferResponseSchema>;

/**
 * The URL works only until `expiresAt`, so a record kept for longer has to be read again before
 * its photos are shown.
 */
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
  partialOffer: PartialOfferSchema.nullable().default(null),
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
/**
 * `complaintReasonCode` and `partialOffer` default to null, so a record without these keys still
 * parses. The other nullable fields, such as `resolution`, must be present even when they are
 * null.
 */
export type DisputeDetailsResponse = z.infer<typeof DisputeDetailsResponseSchema>;
