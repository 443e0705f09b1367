import { z } from "zod";
import { count, dateTime, numberFromText, offsetDateTime, text, uuid } from "./common";
import { PhotoMimeTypeSchema, presignedUpload, VoiceMimeTypeSchema } from "./shared";

/** The chat of customer and performer that belongs to each task. */

export const MessageTypeSchema = z.enum(["text", "voice", "photo", "system"]);
export type MessageType = z.infer<typeof MessageTypeSchema>;

const voiceSeconds = () => z.number().int().min(1).max(30);
const pixels = () => z.number().int().min(1).max(8192);
const messageBody = () => text({ min: 1, max: 1000 });

const everyMessage = {
  id: uuid(),
  taskId: uuid(),
  /** Read by the other party. */
  isRead: z.boolean(),
  createdAt: dateTime(),
  /** Empty when the server doesn't know when the message was sent. */
  sentAt: z.union([dateTime(), z.literal("")]).default(""),
};

export const TextMessageSchema = z.object({
  ...everyMessage,
  messageType: z.literal("text"),
  senderId: uuid(),
  body: messageBody(),
  /** The server hid forbidden content; the chat shows a notice in place of the body. */
  antifraudMasked: z.boolean(),
});
export type TextMessage = z.infer<typeof TextMessageSchema>;

export const VoiceMessageSchema = z.object({
  ...everyMessage,
  messageType: z.literal("voice"),
  senderId: uuid(),
  mediaUrl: z.url().nullable(),
  mediaDurationSeconds: voiceSeconds(),
  mediaMimeType: VoiceMimeTypeSchema,
});
export type VoiceMessage = z.infer<typeof VoiceMessageSchema>;

export const PhotoMessageSchema = z.object({
  ...everyMessage,
  messageType: z.literal("photo"),
  senderId: uuid(),
  mediaUrl: z.url().nullable(),
  mediaThumbUrl: z.url().nullable(),
  mediaMimeType: PhotoMimeTypeSchema,
  mediaImageWidth: pixels(),
  mediaImageHeight: pixels(),
});
export type PhotoMessage = z.infer<typeof PhotoMessageSchema>;

export const SystemMessageSchema = z.object({
  ...everyMessage,
  messageType: z.literal("system"),
  senderId: z.null(),
  /** What happened to the task: a `ChatEventCode`, or one that this version doesn't know. */
  systemEventCode: text({ min: 1, max: 40 }),
  systemEventPayload: z.record(z.string(), z.unknown()).default({}),
});
export type SystemMessage = z.infer<typeof SystemMessageSchema>;

export const MessageSchema = z.discriminatedUnion("messageType", [
  TextMessageSchema,
  VoiceMessageSchema,
  PhotoMessageSchema,
  SystemMessageSchema,
]);
export type Message = z.infer<typeof MessageSchema>;

export const GetMessagesQuerySchema = z.object({
  /** Only messages older than this moment; without it, the newest page. */
  before: dateTime().optional(),
  limit: numberFromText(z.number().int().min(1).max(50)).default(30),
});
export type GetMessagesQuery = z.infer<typeof GetMessagesQuerySchema>;

export const GetMessagesResponseSchema = z.object({
  items: z.array(MessageSchema),
  hasMore: z.boolean(),
});
export type GetMessagesResponse = z.infer<typeof GetMessagesResponseSchema>;

export const ChatUnreadCountResponseSchema = z.object({ count: count() });
export type ChatUnreadCountResponse = z.infer<typeof ChatUnreadCountResponseSchema>;

export const MarkReadRequestSchema = z.object({ messageIds: z.array(uuid()).min(1).max(200) });
export type MarkReadRequest = z.infer<typeof MarkReadRequestSchema>;

export const MarkReadResponseSchema = z.object({ updated: count() });
export type MarkReadResponse = z.infer<typeof MarkReadResponseSchema>;

const sentFromDevice = {
  /** A repeat of the same message carries the same id. */
  clientMessageId: uuid(),
  /** When the user sent it; a message may have waited for the network since. */
  clientRecordedAt: offsetDateTime().optional(),
};

export const SendTextMessageRequestSchema = z.object({ body: messageBody(), ...sentFromDevice });
export type SendTextMessageRequest = z.infer<typeof SendTextMessageRequestSchema>;

export const SendTextMessageResponseSchema = z.object({
  messageId: uuid(),
  createdAt: dateTime(),
  antifraudMasked: z.boolean(),
});
export type SendTextMessageResponse = z.infer<typeof SendTextMessageResponseSchema>;

/**
 * A photo or a voice note goes in three steps: presign, upload of the bytes before `expiresAt`, and
 * finalize with the same `s3Key`. Only then does the message exist.
 */
const mediaPresignResponse = presignedUpload(text({ min: 1 })).extend({
  maxBytes: z.number().int().positive(),
});
const mediaFinalizeResponse = z.object({ messageId: uuid(), createdAt: dateTime() });

export const VoicePresignRequestSchema = z.object({
  mimeType: VoiceMimeTypeSchema,
  durationSeconds: voiceSeconds(),
});
export type VoicePresignRequest = z.infer<typeof VoicePresignRequestSchema>;

export const VoicePresignResponseSchema = mediaPresignResponse;
export type VoicePresignResponse = z.infer<typeof VoicePresignResponseSchema>;

export const VoiceFinalizeRequestSchema = VoicePresignRequestSchema.extend({
  s3Key: text({ min: 1 }),
  ...sentFromDevice,
});
export type VoiceFinalizeRequest = z.infer<typeof VoiceFinalizeRequestSchema>;

export const VoiceFinalizeResponseSchema = mediaFinalizeResponse;
export type VoiceFinalizeResponse = z.infer<typeof VoiceFinalizeResponseSchema>;

export const PhotoPresignRequestSchema = z.object({
  mimeType: PhotoMimeTypeSchema,
  width: pixels(),
  height: pixels(),
});
export type PhotoPresignRequest = z.infer<typeof PhotoPresignRequestSchema>;

export const PhotoPresignResponseSchema = mediaPresignResponse;
export type PhotoPresignResponse = z.infer<typeof PhotoPresignResponseSchema>;

export const PhotoFinalizeRequestSchema = PhotoPresignRequestSchema.extend({
  s3Key: text({ min: 1 }),
  ...sentFromDevice,
});
export type PhotoFinalizeRequest = z.infer<typeof PhotoFinalizeRequestSchema>;

export const PhotoFinalizeResponseSchema = mediaFinalizeResponse;
export type PhotoFinalizeResponse = z.infer<typeof PhotoFinalizeResponseSchema>;

/** The task already holds as many chat photos as it may. */
export const PhotoLimitExceededErrorSchema = z.object({
  code: z.literal("PHOTO_LIMIT_EXCEEDED"),
  taskId: uuid(),
  currentCount: count(),
  maxPerTask: count(),
  message: z.string(),
});
export type PhotoLimitExceededError = z.infer<typeof PhotoLimitExceededErrorSchema>;

/** A finalize request names a key under which no file was uploaded. */
export const MediaUploadMissingErrorSchema = z.object({
  code: z.literal("MEDIA_UPLOAD_MISSING"),
  s3Key: z.string(),
  message: z.string(),
});
export type MediaUploadMissingError = z.infer<typeof MediaUploadMissingErrorSchema>;

/** The task's status no longer allows messages. */
export const ChatClosedErrorSchema = z.object({
  code: z.literal("CHAT_CLOSED"),
  taskStatus: z.string(),
  message: z.string(),
});
export type ChatClosedError = z.infer<typeof ChatClosedErrorSchema>;
