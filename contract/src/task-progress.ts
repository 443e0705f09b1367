import { z } from "zod";
import { dateTime, mapPoint, offsetDateTime, text, uuid } from "./common";
import { CompletionPhotoKeySchema } from "./task-photos";
import { CargoSubcategorySchema } from "./vehicle";

export const TaskIdPathSchema = z.object({ id: uuid("Некорректный ID задачи") });
export type TaskIdPath = z.infer<typeof TaskIdPathSchema>;

/** For a cargo task, the performer names their vehicle. */
export const AcceptTaskRequestSchema = z
  .object({
    note: text({ max: 500 }).optional(),
    cargoSubcategoryId: CargoSubcategorySchema.optional(),
    cargoRegistrationDocumentId: uuid().optional(),
    cargoFitConfirmed: z.literal(true).optional(),
  })
  .default({});
export type AcceptTaskRequest = z.infer<typeof AcceptTaskRequestSchema>;

export const AcceptTaskResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("accepted"),
  performerId: uuid(),
  acceptedAt: dateTime(),
});
export type AcceptTaskResponse = z.infer<typeof AcceptTaskResponseSchema>;

export const ReplacePerformerRequestSchema = AcceptTaskRequestSchema;
export type ReplacePerformerRequest = z.infer<typeof ReplacePerformerRequestSchema>;

export const ReplacePerformerResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("published"),
  replacedPerformerId: uuid(),
  /** A customer replaces the performer of a task at most once. */
  replacementsUsed: z.literal(1),
});
export type ReplacePerformerResponse = z.infer<typeof ReplacePerformerResponseSchema>;

export const StartTaskRequestSchema = z.object({
  /** The route point arrived at. */
  routeSeq: z.number().int().min(1).max(10).optional(),
  location: mapPoint(),
  accuracyMeters: z.number().min(0).optional(),
  speedKmh: z.number().min(0).optional(),
  clientRecordedAt: offsetDateTime().optional(),
});
export type StartTaskRequest = z.infer<typeof StartTaskRequestSchema>;

export const StartTaskResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("in_progress"),
  startedAt: dateTime(),
  reconciled: z.boolean().optional(),
});
export type StartTaskResponse = z.infer<typeof StartTaskResponseSchema>;

const MAX_COMPLETION_PHOTOS = 5;
const completionComment = () => text({ trim: true, max: 500 }).optional();

/** The completion without the category's own minimum of photos. */
export const CompleteTaskRequestLooseSchema = z.object({
  completionPhotos: z.array(CompletionPhotoKeySchema).max(MAX_COMPLETION_PHOTOS),
  completionComment: completionComment(),
  clientRecordedAt: offsetDateTime().optional(),
});
export type CompleteTaskRequestLoose = z.infer<typeof CompleteTaskRequestLooseSchema>;

/** The completion for a category that wants at least `minPhotos` photos of the result. */
export const makeCompleteTaskRequestSchema = (minPhotos: number) =>
  z.object({
    completionPhotos: z
      .array(CompletionPhotoKeySchema)
      .min(minPhotos, `Для этой категории нужно приложить не менее ${minPhotos} фото результата`)
      .max(MAX_COMPLETION_PHOTOS, `Можно приложить не более ${MAX_COMPLETION_PHOTOS} фото`),
    completionComment: completionComment(),
  });

export const CompleteTaskResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("pending_review"),
  completedAt: dateTime(),
  /** When the task counts as confirmed unless the customer confirms or disputes it first. */
  autoConfirmAt: dateTime(),
});
export type CompleteTaskResponse = z.infer<typeof CompleteTaskResponseSchema>;

export const ConfirmTaskRequestSchema = z
  .object({
    rating: z.number().int().min(1).max(5).optional(),
    comment: text({ trim: true, max: 200 }).optional(),
    clientRecordedAt: offsetDateTime().optional(),
  })
  .default({});
export type ConfirmTaskRequest = z.infer<typeof ConfirmTaskRequestSchema>;

export const ConfirmTaskResponseSchema = z.object({
  taskId: uuid(),
  statusAfter: z.literal("confirming"),
});
export type ConfirmTaskResponse = z.infer<typeof ConfirmTaskResponseSchema>;

/** Why an action that waited on the device no longer applies. */
export const OfflineConflictReasonSchema = z.enum([
  "cancelled_by_customer",
  "replaced",
  "already_started",
  "already_completed",
  "dispute_opened",
]);
export type OfflineConflictReason = z.infer<typeof OfflineConflictReasonSchema>;

/** The error for a step that was saved without a network, and sent after the task had changed. */
export const OfflineConflictResponseSchema = z.object({
  code: z.literal("TASK_STATE_CHANGED"),
  current_status: z.string(),
  reason: OfflineConflictReasonSchema,
  message: z.string(),
});
export type OfflineConflictResponse = z.infer<typeof OfflineConflictResponseSchema>;
