/*
 * Defines the life of a support ticket as the client sees it: opening, listing, reading, adding
 * complaint reasons and rating the help. A complaint about a performer goes through the same
 * request as other tickets and is told apart by `source`, which brings two extra requirements. A
 * new ticket starts with one message, built from the same field groups as later messages. Lists
 * return a cursor that the next query can pass back, while a single ticket comes with its
 * messages.
 */
import { z } from "zod";
import { count, dateTime, numberFromText, text, uuid } from "./common";
import { type PerformerComplaintReasonCode, PerformerComplaintReasonCodeSchema } from "./shared";
import {
  messagePhoto,
  messageText,
  messageVoice,
  SupportMessageSchema,
  SupportSenderTypeSchema,
  SupportTicketStatusSchema,
} from "./support-messages";

/** Support tickets, and complaints about a performer, which are tickets too. */

export const SUPPORT_TICKET_SOURCES = [
  "standard",
  "block_appeal",
  "performer_complaint",
  "selfie_appeal",
] as const;
export const SupportTicketSourceSchema = z.enum(SUPPORT_TICKET_SOURCES);
export type SupportTicketSource = z.infer<typeof SupportTicketSourceSchema>;

/** Screens show it with "T-" in front. */
export const SupportTicketPublicNumberSchema = z.number().int().positive();
export type SupportTicketPublicNumber = z.infer<typeof SupportTicketPublicNumberSchema>;

export const SupportTicketIdParamSchema = z.object({ id: uuid("Некорректный ID тикета") });
export type SupportTicketIdParam = z.infer<typeof SupportTicketIdParamSchema>;

/** A form keeps its key for every try, so that a repeated request doesn't open a second ticket. */
export const SupportIdempotencyKeyHeaderSchema = z
  .string()
  .regex(/^[0-9a-f-]{32,36}$/i, "Idempotency-Key должен быть UUID");
/**
 * The pattern takes a UUID with its hyphens, 36 characters, or without them, 32, in either letter
 * case.
 */
export type SupportIdempotencyKeyHeader = z.infer<typeof SupportIdempotencyKeyHeaderSchema>;

/**
 * The Record type requires a title for every reason code, so a new code in ./shared doesn't
 * compile until it is named here.
 */
export const PERFORMER_COMPLAINT_REASON_TITLES: Record<PerformerComplaintReasonCode, string> = {
  wrong_person: "Пришёл не тот человек",
  intoxicated: "Пьян / под воздействием",
  unsafe_or_damaging: "Опасное поведение / порча имущества",
  other: "Другое",
};

/** Which of a complaint's reasons to show with the dispute that followed. */
export function pickDisputeComplaintReason(
  reasons: readonly PerformerComplaintReasonCode[],
): PerformerComplaintReasonCode | null {
  // "wrong_person" wins wherever it stands: ["other", "wrong_person"] gives "wrong_person".
  // Otherwise the first reason is taken, so the caller's order matters: ["intoxicated", "other"]
  // gives "intoxicated". In an empty list `reasons[0]` is undefined, which `??` turns into null.
  return reasons.includes("wrong_person") ? "wrong_person" : (reasons[0] ?? null);
}

/**
 * Spread into each variant of the create request, so that the subject's fields don't depend on the
 * kind of the first message. The ids and the reason are optional here because other sources don't
 * need them; the refinements of the request demand them for a complaint.
 */
const ticketSubject = {
  relatedTaskId: uuid().optional(),
  relatedPayoutId: uuid().optional(),
  relatedChargebackId: uuid().optional(),
  source: SupportTicketSourceSchema.default("standard"),
  performerComplaintReasonCode: PerformerComplaintReasonCodeSchema.optional(),
};

/**
 * The union picks the message's fields by `firstMessageKind`, and the refinements then look at the
 * parsed ticket. A missing `source` has already become "standard" by then and skips both. They are
 * separate so that a complaint lacking reason and task gets two issues, each with the path of its
 * own field. An unknown `firstMessageKind` fails the union, and the refinements don't run.
 */
export const CreateSupportTicketRequestSchema = z
  .discriminatedUnion("firstMessageKind", [
    z.object({ firstMessageKind: z.literal("text"), ...ticketSubject, ...messageText }),
    z.object({ firstMessageKind: z.literal("voice"), ...ticketSubject, ...messageVoice }),
    z.object({ firstMessageKind: z.literal("photo"), ...ticketSubject, ...messagePhoto }),
  ])
  .refine(
    (ticket) => ticket.source !== "performer_complaint" || ticket.performerComplaintReasonCode,
    { path: ["performerComplaintReasonCode"], message: "Укажите причину жалобы" },
  )
  .refine((ticket) => ticket.source !== "performer_complaint" || ticket.relatedTaskId, {
    path: ["relatedTaskId"],
    message: "Жалоба на исполнителя привязывается к задаче",
  });
/**
 * The parsed shape: `source` is present thanks to its default, though a request may omit it.
 * Refinements don't narrow types, so `relatedTaskId` stays optional here even for a complaint.
 */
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

/**
 * Query values arrive as text, which is why `limit` goes through `numberFromText`. An empty query
 * becomes filter "active" and limit 20, without a cursor.
 */
export const ListSupportTicketsQuerySchema = z.object({
  filter: z.enum(["active", "history"]).default("active"),
  limit: numberFromText(z.number().int().min(1).max(50)).default(20),
  cursor: z.string().optional(),
});
export type ListSupportTicketsQuery = z.infer<typeof ListSupportTicketsQuerySchema>;

/**
 * An answer without the field parses to an empty list, so readers can loop over it unchecked. The
 * default covers undefined, not null.
 */
const complaintReasons = () => z.array(PerformerComplaintReasonCodeSchema).default([]);

/**
 * Reasons are a list here although a new ticket names at most one, because more can be added to a
 * complaint later.
 */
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
/**
 * `z.infer` gives the output type, so `source` is required here even though an answer may leave it
 * out.
 */
export type SupportTicketByTaskResponse = z.infer<typeof SupportTicketByTaskResponseSchema>;

/**
 * `relatedTaskStatus` is a plain string, not `TaskStatusSchema`, so a status outside that list
 * doesn't make the ticket unreadable. `canReopen` and `canSendMessage` come with the answer, which
 * spares the client from deriving them from `status`. One malformed message fails the parse of the
 * entire ticket.
 */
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

export const MarkSupportTicketReadResponseSchema = z.object({
  markedCount: count(),
});
export type MarkSupportTicketReadResponse = z.infer<typeof MarkSupportTicketReadResponseSchema>;

/**
 * A request adds one reason, but the answer returns the full list, so a client can replace its own
 * list instead of appending to it.
 */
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
/**
 * The score is required and whole: 1 and 5 pass, 0 and 4.5 fail. The comment may be left out.
 */
export type SubmitCsatRequest = z.infer<typeof SubmitCsatRequestSchema>;

export const SubmitCsatResponseSchema = z.object({ submittedAt: dateTime() });
export type SubmitCsatResponse = z.infer<typeof SubmitCsatResponseSchema>;
