import { z } from "zod";
import { count, dateTime, numberFromText, text, uuid, webUrl } from "./common";
import {
  type PerformerComplaintReasonCode,
  PerformerComplaintReasonCodeSchema,
  presignedUpload,
  VoiceMimeTypeSchema,
} from "./shared";

/** Support tickets, their messages, and complaints about a performer, which are tickets too. */

export const SupportTicketStatusSchema = z.enum([
  "open",
  "in_progress",
  "resolved",
  "closed",
  "reopened",
]);
export type SupportTicketStatus = z.infer<typeof SupportTicketStatusSchema>;

export const SUPPORT_TICKET_SOURCES = [
  "standard",
  "block_appeal",
  "performer_complaint",
  "selfie_appeal",
] as const;
export const SupportTicketSourceSchema = z.enum(SUPPORT_TICKET_SOURCES);
export type SupportTicketSource = z.infer<typeof SupportTicketSourceSchema>;

export const SupportMessageKindSchema = z.enum(["text", "voice", "photo", "system"]);
export type SupportMessageKind = z.infer<typeof SupportMessageKindSchema>;

export const SupportSenderTypeSchema = z.enum(["user", "admin", "system"]);
export type SupportSenderType = z.infer<typeof SupportSenderTypeSchema>;

/** People see it as "T-" and the number. */
export const SupportTicketPublicNumberSchema = z.number().int().positive();
export type SupportTicketPublicNumber = z.infer<typeof SupportTicketPublicNumberSchema>;

export const SupportTicketIdParamSchema = z.object({ id: uuid("Некорректный ID тикета") });
export type SupportTicketIdParam = z.infer<typeof SupportTicketIdParamSchema>;

/** A form makes its key once, so that sending it again doesn't open a second ticket. */
export const SupportIdempotencyKeyHeaderSchema = z
  .string()
  .regex(/^[0-9a-f-]{32,36}$/i, "Idempotency-Key должен быть UUID");
export type SupportIdempotencyKeyHeader = z.infer<typeof SupportIdempotencyKeyHeaderSchema>;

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

export const PERFORMER_COMPLAINT_REASON_TITLES: Record<PerformerComplaintReasonCode, string> = {
  wrong_person: "Пришёл не тот человек",
  intoxicated: "Пьян / под воздействием",
  unsafe_or_damaging: "Опасное поведение / порча имущества",
  other: "Другое",
};

/** The one reason of a complaint to show with the dispute that followed it. */
export function pickDisputeComplaintReason(
  reasons: readonly PerformerComplaintReasonCode[],
): PerformerComplaintReasonCode | null {
  return reasons.includes("wrong_person") ? "wrong_person" : (reasons[0] ?? null);
}

/** What a message says, by its kind: the first of a ticket and every later one. */
const textContent = { text: text({ trim: true, min: 1, max: 4000 }) };
const voiceContent = {
  voiceS3Key: SupportVoiceS3KeySchema,
  voiceDurationMs: z.number().int().min(1000).max(30_000),
};
const photoContent = { photoS3Key: SupportPhotoS3KeySchema };

const ticketSubject = {
  relatedTaskId: uuid().optional(),
  relatedPayoutId: uuid().optional(),
  relatedChargebackId: uuid().optional(),
  source: SupportTicketSourceSchema.default("standard"),
  performerComplaintReasonCode: PerformerComplaintReasonCodeSchema.optional(),
};

export const CreateSupportTicketRequestSchema = z
  .discriminatedUnion("firstMessageKind", [
    z.object({ firstMessageKind: z.literal("text"), ...ticketSubject, ...textContent }),
    z.object({ firstMessageKind: z.literal("voice"), ...ticketSubject, ...voiceContent }),
    z.object({ firstMessageKind: z.literal("photo"), ...ticketSubject, ...photoContent }),
  ])
  .refine(
    (ticket) => ticket.source !== "performer_complaint" || ticket.performerComplaintReasonCode,
    { path: ["performerComplaintReasonCode"], message: "Укажите причину жалобы" },
  )
  .refine((ticket) => ticket.source !== "performer_complaint" || ticket.relatedTaskId, {
    path: ["relatedTaskId"],
    message: "Жалоба на исполнителя привязывается к задаче",
  });
export type CreateSupportTicketRequest = z.infer<typeof CreateSupportTicketRequestSchema>;

export const CreateSupportTicketResponseSchema = z.object({
  ticketId: uuid(),
  publicNumber: SupportTicketPublicNumberSchema,
  status: SupportTicketStatusSchema,
  subject: z.string(),
  openedAt: dateTime(),
  firstResponseDeadlineAt: dateTime(),
});
export type CreateSupportTicketResponse = z.infer<typeof CreateSupportTicketResponseSchema>;

export const ListSupportTicketsQuerySchema = z.object({
  filter: z.enum(["active", "history"]).default("active"),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: z.string().optional(),
});
export type ListSupportTicketsQuery = z.infer<typeof ListSupportTicketsQuerySchema>;

const complaintReasons = () => z.array(PerformerComplaintReasonCodeSchema).default([]);

export const SupportTicketSummarySchema = z.object({
  ticketId: uuid(),
  publicNumber: SupportTicketPublicNumberSchema,
  subject: z.string(),
  status: SupportTicketStatusSchema,
  source: SupportTicketSourceSchema.default("standard"),
  openedAt: dateTime(),
  lastMessageAt: dateTime(),
  lastMessagePreview: z.string(),
  lastMessageSenderType: SupportSenderTypeSchema,
  hasUnreadForUser: z.boolean(),
  performerComplaintReasonCodes: complaintReasons(),
  relatedTaskId: uuid().nullable(),
  relatedTaskTitle: z.string().nullable(),
  relatedPayoutId: uuid().nullable(),
  relatedChargebackId: uuid().nullable(),
});
export type SupportTicketSummary = z.infer<typeof SupportTicketSummarySchema>;

export const ListSupportTicketsResponseSchema = z.object({
  items: z.array(SupportTicketSummarySchema),
  nextCursor: z.string().nullable(),
});
export type ListSupportTicketsResponse = z.infer<typeof ListSupportTicketsResponseSchema>;

export const SupportUnreadCountResponseSchema = z.object({ count: count() });
export type SupportUnreadCountResponse = z.infer<typeof SupportUnreadCountResponseSchema>;

/** The user's ticket about a task; a null id when there is none. */
export const SupportTicketByTaskResponseSchema = z.object({
  ticketId: uuid().nullable(),
  hasUnread: z.boolean(),
  source: SupportTicketSourceSchema.default("standard"),
});
export type SupportTicketByTaskResponse = z.infer<typeof SupportTicketByTaskResponseSchema>;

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
  systemAction: z.string().nullable(),
  systemActionDetails: z.record(z.string(), z.unknown()).nullable(),
  createdAt: dateTime(),
});
export type SupportMessage = z.infer<typeof SupportMessageSchema>;

export const GetSupportTicketResponseSchema = z.object({
  ticketId: uuid(),
  publicNumber: SupportTicketPublicNumberSchema,
  subject: z.string(),
  status: SupportTicketStatusSchema,
  source: SupportTicketSourceSchema.default("standard"),
  /** How support classified the ticket. */
  category: z.string().nullable(),
  openedAt: dateTime(),
  firstResponseDeadlineAt: dateTime(),
  resolveDeadlineAt: dateTime().nullable(),
  resolvedAt: dateTime().nullable(),
  /** When a resolved ticket closes by itself. */
  autoCloseAt: dateTime().nullable(),
  closedAt: dateTime().nullable(),
  resolutionSummary: z.string().nullable(),
  relatedTaskId: uuid().nullable(),
  relatedTaskTitle: z.string().nullable(),
  relatedTaskStatus: z.string().nullable(),
  relatedPayoutId: uuid().nullable(),
  relatedChargebackId: uuid().nullable(),
  csatSubmitted: z.boolean(),
  performerComplaintReasonCodes: complaintReasons(),
  canReopen: z.boolean(),
  canSendMessage: z.boolean(),
  messages: z.array(SupportMessageSchema),
});
export type GetSupportTicketResponse = z.infer<typeof GetSupportTicketResponseSchema>;

export const SendSupportMessageRequestSchema = z.discriminatedUnion("kind", [
  z.object({ kind: z.literal("text"), ...textContent }),
  z.object({ kind: z.literal("voice"), ...voiceContent }),
  z.object({ kind: z.literal("photo"), ...photoContent }),
]);
export type SendSupportMessageRequest = z.infer<typeof SendSupportMessageRequestSchema>;

export const SendSupportMessageResponseSchema = z.object({
  messageId: uuid(),
  newTicketStatus: SupportTicketStatusSchema.optional(),
  createdAt: dateTime(),
});
export type SendSupportMessageResponse = z.infer<typeof SendSupportMessageResponseSchema>;

const fileSize = (max: number) => z.number().int().min(1).max(max);

export const SupportVoicePresignRequestSchema = z.object({
  mimeType: VoiceMimeTypeSchema,
  contentLengthBytes: fileSize(200_000),
});
export type SupportVoicePresignRequest = z.infer<typeof SupportVoicePresignRequestSchema>;

export const SupportPhotoPresignRequestSchema = z.object({
  mimeType: z.enum(["image/jpeg", "image/png"]),
  contentLengthBytes: fileSize(2_000_000),
});
export type SupportPhotoPresignRequest = z.infer<typeof SupportPhotoPresignRequestSchema>;

export const SupportVoicePresignResponseSchema = presignedUpload(text({ max: 200 }));
export type SupportVoicePresignResponse = z.infer<typeof SupportVoicePresignResponseSchema>;

export const SupportPhotoPresignResponseSchema = SupportVoicePresignResponseSchema;
export type SupportPhotoPresignResponse = z.infer<typeof SupportPhotoPresignResponseSchema>;

export const MarkSupportTicketReadResponseSchema = z.object({
  markedCount: count(),
});
export type MarkSupportTicketReadResponse = z.infer<typeof MarkSupportTicketReadResponseSchema>;

export const AddComplaintReasonRequestSchema = z.object({
  reasonCode: PerformerComplaintReasonCodeSchema,
});
export type AddComplaintReasonRequest = z.infer<typeof AddComplaintReasonRequestSchema>;

export const AddComplaintReasonResponseSchema = z.object({
  /** All reasons of the complaint after the change. */
  reasonCodes: z.array(PerformerComplaintReasonCodeSchema),
  /** The message that records the addition. */
  messageId: uuid(),
});
export type AddComplaintReasonResponse = z.infer<typeof AddComplaintReasonResponseSchema>;

/** How satisfied the user is with the support given. */
export const SubmitCsatRequestSchema = z.object({
  score: z.number().int().min(1).max(5),
  comment: text({ trim: true, max: 500 }).optional(),
});
export type SubmitCsatRequest = z.infer<typeof SubmitCsatRequestSchema>;

export const SubmitCsatResponseSchema = z.object({ submittedAt: dateTime() });
export type SubmitCsatResponse = z.infer<typeof SubmitCsatResponseSchema>;
