/*
 * Keeps support tickets as conversations: a person opens one with a first message, and both sides
 * then add to its message list. Changes of status by move, and the reopening in write, leave a
 * system message in the same list, so the list also serves as the ticket's history. The status and
 * the two permission flags on the ticket decide what the user may still do. Tickets are changed in
 * place, while view and summary build new objects for answers.
 */
import { randomUUID } from "node:crypto";
import type {
  CreateSupportTicketRequest,
  GetSupportTicketResponse,
  SendSupportMessageRequest,
  SupportMessage,
  SupportTicketStatus,
  SupportTicketSummary,
  TicketAction,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { appeal } from "../people/measures";
import { now, type Person } from "../people/person";
import type { World } from "../world";

/**
 * The stored ticket is the contract's answer plus what only the sandbox needs: whom to notify, and
 * which answers are still unopened.
 */
export type Ticket = GetSupportTicketResponse & {
  owner: Person;
  /** Messages from support that the owner hasn't opened. */
  unread: Set<string>;
};

/**
 * A reopened ticket is in neither state, so it counts as active again.
 */
const FINISHED: readonly SupportTicketStatus[] = ["resolved", "closed"];
export const isActive = ({ status }: Ticket) => !FINISHED.includes(status);

const HOUR_MS = 60 * 60_000;
/**
 * Numbers follow the count of tickets: the first is T-1001, and with four already stored the next
 * is T-1005. They stay unique only while no ticket is removed from the list.
 */
const FIRST_NUMBER = 1001;

/**
 * Every content field a message can have, set to null. Spread it first in a new message, because
 * fields that come later replace these nulls and an earlier one would be wiped out.
 */
const EMPTY = {
  senderAdmin: null,
  text: null,
  voiceDownloadUrl: null,
  voiceDurationMs: null,
  photoDownloadUrl: null,
  photoWidth: null,
  photoHeight: null,
  systemAction: null,
  systemActionDetails: null,
};

/**
 * Turns the key of an uploaded file into its address, so a message can't point to a file that was
 * never stored.
 */
function requireUpload({ objects }: World, key: string): string {
  if (objects.get(key)) return objects.url(key);
  throw new Refusal(422, "MEDIA_UPLOAD_MISSING", "Файл не загружен");
}

/**
 * Gives only the fields that this kind of message fills in. The others keep their null from EMPTY.
 */
function contentOf(world: World, content: SendSupportMessageRequest) {
  switch (content.kind) {
    case "text":
      return { text: content.text };
    case "voice":
      return {
        voiceDownloadUrl: requireUpload(world, content.voiceS3Key),
        voiceDurationMs: content.voiceDurationMs,
      };
    case "photo":
      return { photoDownloadUrl: requireUpload(world, content.photoS3Key) };
  }
}

/** Adds the user's message. This reopens a resolved ticket, but not a closed one. */
export function write(world: World, ticket: Ticket, content: SendSupportMessageRequest) {
  // The flag turns false only when move closes the ticket, so a resolved one gets past this check.
  if (!ticket.canSendMessage) {
    throw new Refusal(409, "SUPPORT_TICKET_CLOSED", "Обращение закрыто");
  }
  // A missing upload throws while this object is being built, before the ticket has changed.
  const message: SupportMessage = {
    ...EMPTY,
    id: randomUUID(),
    kind: content.kind,
    senderType: "user",
    createdAt: now(),
    ...contentOf(world, content),
  };
  ticket.messages.push(message);
  // The user's message is already in the list, so the note about reopening comes after it.
  if (ticket.status === "resolved") {
    ticket.status = "reopened";
    record(ticket, "reopen");
  }
  return message;
}

/**
 * Renames the discriminator from firstMessageKind to kind. The separate cases let TypeScript
 * narrow the body to one variant each. The rest of the body comes along, but contentOf picks out
 * only what it needs.
 */
function firstMessage(body: CreateSupportTicketRequest): SendSupportMessageRequest {
  switch (body.firstMessageKind) {
    case "text":
      return { ...body, kind: "text" };
    case "voice":
      return { ...body, kind: "voice" };
    case "photo":
      return { ...body, kind: "photo" };
  }
}

/** Opens a ticket with the person's first message. */
export function openTicket(world: World, person: Person, body: CreateSupportTicketRequest): Ticket {
  // A ticket may have no task, or an id that isn't found. In the second case the id is still
  // stored, but the title and status stay null and the subject is the general one.
  const task = world.tasks.get(body.relatedTaskId ?? "")?.record;
  const ticket: Ticket = {
    owner: person,
    unread: new Set(),
    ticketId: randomUUID(),
    publicNumber: FIRST_NUMBER + world.tickets.length,
    subject: task ? `По задаче «${task.title}»` : "Вопрос в поддержку",
    status: "open",
    source: body.source,
    category: null,
    openedAt: now(),
    firstResponseDeadlineAt: new Date(Date.now() + 2 * HOUR_MS).toISOString(),
    resolveDeadlineAt: null,
    resolvedAt: null,
    autoCloseAt: null,
    closedAt: null,
    resolutionSummary: null,
    relatedTaskId: body.relatedTaskId ?? null,
    relatedTaskTitle: task?.title ?? null,
    relatedTaskStatus: task?.status ?? null,
    relatedPayoutId: body.relatedPayoutId ?? null,
    relatedChargebackId: body.relatedChargebackId ?? null,
    csatSubmitted: false,
    performerComplaintReasonCodes: body.performerComplaintReasonCode
      ? [body.performerComplaintReasonCode]
      : [],
    canReopen: false,
    canSendMessage: true,
    messages: [],
  };
  // Written before the ticket is stored: if the first message is refused, no ticket remains and
  // its number isn't used up.
  write(world, ticket, firstMessage(body));
  world.tickets.push(ticket);
  if (body.source === "block_appeal") appeal(person, ticket.ticketId);
  return ticket;
}

/** Adds a system message about what happened to the ticket. */
export function record(
  ticket: Ticket,
  action: TicketAction,
  details: Record<string, unknown> = {},
) {
  const message: SupportMessage = {
    ...EMPTY,
    id: randomUUID(),
    kind: "system",
    senderType: "system",
    systemAction: action,
    systemActionDetails: details,
    createdAt: now(),
  };
  ticket.messages.push(message);
  return message;
}

const ACTIONS = { in_progress: "claim", resolved: "resolve", closed: "close" } as const;

/** Support starts to work on the ticket, resolves it, or closes it for good. */
export function move(world: World, ticket: Ticket, status: "in_progress" | "resolved" | "closed") {
  // Both flags follow from the new status: in progress allows messages but no reopening, resolved
  // allows both, and closed allows neither.
  ticket.status = status;
  ticket.canSendMessage = status !== "closed";
  ticket.canReopen = status === "resolved";
  if (status === "resolved") ticket.resolvedAt = now();
  if (status === "closed") ticket.closedAt = now();
  record(ticket, ACTIONS[status]);
  notify(world, ticket.owner, {
    eventCode: "support_ticket_status_changed",
    category: "support",
    title: `Обращение T-${ticket.publicNumber}`,
    body: "Статус обращения изменился",
    context: { ticketId: ticket.ticketId },
  });
}

/** Adds an answer by support, and notifies the user. */
export function reply(world: World, ticket: Ticket, text: string) {
  const message: SupportMessage = {
    ...EMPTY,
    id: randomUUID(),
    kind: "text",
    senderType: "admin",
    senderAdmin: { displayName: "Светлана", avatarUrl: null },
    text,
    createdAt: now(),
  };
  ticket.messages.push(message);
  // Only answers by support get in here, not system messages, so a change of status alone doesn't
  // make summary report something unread.
  ticket.unread.add(message.id);
  // Only a first answer to an open ticket moves it on. In other states the status stays as it is.
  if (ticket.status === "open") ticket.status = "in_progress";
  notify(world, ticket.owner, {
    eventCode: "support_admin_replied",
    category: "support",
    priority: "high",
    title: `Ответ поддержки по обращению T-${ticket.publicNumber}`,
    body: text,
    context: { ticketId: ticket.ticketId },
  });
}

/**
 * Stands in for the text in a list of tickets when the last message has none. A text message shows
 * its own words, so its entry is just there to complete the record.
 */
const PREVIEWS: Record<SupportMessage["kind"], string> = {
  text: "",
  voice: "Голосовое сообщение",
  photo: "Фото",
  system: "Статус обращения изменился",
};

/** The ticket with the current status of its task. */
export const view = ({ tasks }: World, ticket: Ticket): GetSupportTicketResponse => ({
  ...ticket,
  relatedTaskStatus: tasks.get(ticket.relatedTaskId ?? "")?.record.status ?? null,
});

/**
 * The preview, sender and time come from the last message of any kind, system ones included. A
 * ticket without messages falls back to the time it was opened.
 */
export function summary(ticket: Ticket): SupportTicketSummary {
  const last = ticket.messages.at(-1);
  return {
    ...ticket,
    lastMessageAt: last?.createdAt ?? ticket.openedAt,
    lastMessagePreview: last ? (last.text ?? PREVIEWS[last.kind]) : "",
    lastMessageSenderType: last?.senderType ?? "system",
    hasUnreadForUser: ticket.unread.size > 0,
  };
}
