/*
 * Describes how a client asks for a photo upload by purpose and MIME type, and how brief photos
 * are copied for a repeated task. Photos of the result have their own key pattern here, while
 * brief keys follow the one in `./route`, so neither kind passes for the other.
 */
import { z } from "zod";
import { text } from "./common";
import { BriefPhotoKeySchema } from "./route";
import { PhotoMimeTypeSchema, presignedUpload } from "./shared";

/** The storage key of a photo of the result. */
export const CompletionPhotoKeySchema = text({ max: 512 }).regex(
  /^tasks\/[0-9a-f-]{36}\/completion\/[0-9a-f-]{36}\.(jpg|jpeg|png|webp)$/i,
  "Некорректный S3-ключ для фото результата (completion)",
);
/**
 * To the compiler this is a plain string; only a parse applies the pattern.
 */
export type CompletionPhotoKey = z.infer<typeof CompletionPhotoKeySchema>;

export const TaskPhotoPurposeSchema = z.enum(["brief", "completion"]);
export type TaskPhotoPurpose = z.infer<typeof TaskPhotoPurposeSchema>;

export const TaskPhotoPresignRequestSchema = z.object({
  purpose: TaskPhotoPurposeSchema,
  mimeType: PhotoMimeTypeSchema,
});
export type TaskPhotoPresignRequest = z.infer<typeof TaskPhotoPresignRequestSchema>;

/**
 * The key is limited in length only, as the answer serves both purposes and their patterns differ.
 */
export const TaskPhotoPresignResponseSchema = presignedUpload(text({ max: 512 }));
export type TaskPhotoPresignResponse = z.infer<typeof TaskPhotoPresignResponseSchema>;

/** Copies an earlier task's photos for a task that repeats it. */
export const DuplicateBriefPhotosRequestSchema = z.object({
  keys: z.array(BriefPhotoKeySchema).min(1).max(3),
});
export type DuplicateBriefPhotosRequest = z.infer<typeof DuplicateBriefPhotosRequestSchema>;

export const DuplicateBriefPhotosResponseSchema = z.object({
  items: z.array(z.object({ key: BriefPhotoKeySchema, presignedDownloadUrl: z.url() })),
});
export type DuplicateBriefPhotosResponse = z.infer<typeof DuplicateBriefPhotosResponseSchema>;
