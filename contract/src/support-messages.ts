/*
 * Defines the messages of a support ticket and the upload of their recordings and photos. A file
 * is first presigned by type and size, then uploaded, and its storage key is sent in a message.
 * The field groups for text, voice and photo are exported because opening a ticket takes the same
 * content as writing in an existing one.
 */
import { z } from "zod";
import { dateTime, text, uuid, webUrl } from "./common";
import { presignedUpload, VoiceMimeTypeSchema } from "./shared";

/** The messages of a support ticket, and their files. */

export const SupportTicketStatusSchema = z.enum([
  "open",
  "in_progress",
  "resolved",
  "closed",
  "reopened",
]);
export type SupportTicketStatus = z.infer<typeof SupportTicketStatusSchema>;

export const SupportMessageKindSchema = z.enum(["text", "voice", "photo", "system"]);
export type SupportMessageKind = z.infer<typeof SupportMessageKindSchema>;

export const SupportSenderTypeSchema = z.enum(["user", "admin", "system"]);
export type SupportSenderType = z.infer<typeof SupportSenderTypeSchema>;

/**
 * The file name allows no dot or slash before the extension, which keeps "../" out of the key.
 * Letter case matters: ".m4a" passes and ".M4A" doesn't.
 */
export const SupportVoiceS3KeySchema = text({ max: 200 }).regex(
  /^support-media\/[0-9a-fA-F-]{36}\/voice\/[A-Za-z0-9_-]+\.(opus|ogg|mp4|m4a|webm)$/,
  "Некорректный формат S3-ключа для голосового сообщения",
);
export type SupportVoiceS3Key = z.infer<typeof SupportVoiceS3KeySchema>;

export const SupportPhotoS3KeySchema = text({ max: 200 }).regex(
  /^support-media\/[0-9a-fA-F-]{36}\/photo\/[A-Za-z0-9_-]+\.(jpg|jpeg|png)$/,
  "Некорректный формат S3-ключа для фото",
);
export type SupportPhotoS3Key = z.infer<typeof SupportPhotoS3KeySchema>;

/** The content of a message by its kind, in a new ticket and in an open one. */
export const messageText = { text: text({ trim: true, min: 1, max: 4000 }) };
/**
 * Both bounds are inclusive: a recording lasts from 1,000 to 30,000 ms, that is 1 to 30 seconds.
 */
export const messageVoice = {
  voiceS3Key: SupportVoiceS3KeySchema,
  voiceDurationMs: z.number().int().min(1000).max(30_000),
};
export const messagePhoto = { photoS3Key: SupportPhotoS3KeySchema };

const mediaUrl = () => webUrl("URL must use http(s) scheme").nullable();

/** The staff member who wrote a message. */
export const SupportSenderAdminSchema = z.object({
  displayName: text({ min: 1, max: 50 }),
  avatarUrl: mediaUrl(),
});
export type SupportSenderAdmin = z.infer<typeof SupportSenderAdminSchema>;

/** Every message has every field; those of other kinds are null. */
export const SupportMessageSchema = z.object({
  id: uuid(),
  senderType: SupportSenderTypeSchema,
  kind: SupportMessageKindSchema,
  senderAdmin: SupportSenderAdminSchema.nullable(),
  text: z.string().nullable(),
  voiceDownloadUrl: mediaUrl(),
  voiceDurationMs: z.number().int().nullable(),
  photoDownloadUrl: mediaUrl(),
  photoWidth: z.number().int().nullable(),
  photoHeight: z.number().int().nullable(),
  /** What happened to the ticket. */
  /** A `TicketAction`, or one that this version doesn't know. */
  systemAction: z.string().nullable(),
  systemActionDetails: z.record(z.string(), z.unknown()).nullable(),
  createdAt: dateTime(),
});
export type SupportMessage = z.infer<typeof SupportMessageSchema>;

/**
 * `kind` selects the branch, so errors concern that branch's fields. "system" has no branch, and a
 * request can't pass as a system message. These objects aren't strict: a `photoS3Key` sent along
 * with a text is dropped, not refused.
 */
export const SendSupportMessageRequestSchema = z.discriminatedUnion("kind", [
  z.object({ kind: z.literal("text"), ...messageText }),
  z.object({ kind: z.literal("voice"), ...messageVoice }),
  z.object({ kind: z.literal("photo"), ...messagePhoto }),
]);
export type SendSupportMessageRequest = z.infer<typeof SendSupportMessageRequestSchema>;

export const SendSupportMessageResponseSchema = z.object({
  messageId: uuid(),
  newTicketStatus: SupportTicketStatusSchema.optional(),
  createdAt: dateTime(),
});
export type SendSupportMessageResponse = z.infer<typeof SendSupportMessageResponseSchema>;

/**
 * The minimum of 1 turns away an empty file before an upload address is given.
 */
const fileSize = (max: number) => z.number().int().min(1).max(max);

export const SupportVoicePresignRequestSchema = z.object({
  mimeType: VoiceMimeTypeSchema,
  contentLengthBytes: fileSize(200_000),
});
export type SupportVoicePresignRequest = z.infer<typeof SupportVoicePresignRequestSchema>;

/**
 * Narrower than `PhotoMimeTypeSchema`: "image/webp" is left out, in step with the photo key
 * pattern, which has no ".webp". A new type has to be added in both places.
 */
export const SupportPhotoPresignRequestSchema = z.object({
  mimeType: z.enum(["image/jpeg", "image/png"]),
  contentLengthBytes: fileSize(2_000_000),
});
export type SupportPhotoPresignRequest = z.infer<typeof SupportPhotoPresignRequestSchema>;

/**
 * Here the key is checked for length alone; the stricter voice and photo patterns apply when a
 * message names the key.
 */
export const SupportVoicePresignResponseSchema = presignedUpload(text({ max: 200 }));
export type SupportVoicePresignResponse = z.infer<typeof SupportVoicePresignResponseSchema>;

/**
 * This is the same schema object as for voice, so a change to one answer changes both.
 */
export const SupportPhotoPresignResponseSchema = SupportVoicePresignResponseSchema;
export type SupportPhotoPresignResponse = z.infer<typeof SupportPhotoPresignResponseSchema>;
