import { randomUUID } from "node:crypto";
import type {
  GetSupportTicketResponse,
  SendSupportMessageRequest,
  SupportMessage,
  SupportTicketStatus,
  SupportTicketSummary,
} from "@quorvel/contract";
import { Refusal } from "../http/refusal";
import { notify } from "../live/notify";
import { now, type Person } from "../people/person";
import type { World } from "../world";

export type Ticket = GetSupportTicketResponse & {
  owner: Person;
  /** Messages from support that the owner hasn't opened. */
  unread: Set<string>;
};

export const FINISHED: readonly SupportTicketStatus[] = ["resolved", "closed"];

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

function requireUpload({ objects }: World, key: string): string {
  if (objects.get(key)) return objects.url(key);
  throw new Refusal(422, "MEDIA_UPLOAD_MISSING", "Файл не загружен");
}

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

/** The user writes. A resolved ticket opens again. */
export function write(world: World, ticket: Ticket, content: SendSupportMessageRequest) {
  const message: SupportMessage = {
    ...EMPTY,
    id: randomUUID(),
    kind: content.kind,
    senderType: "user",
    createdAt: now(),
    ...contentOf(world, content),
  };
  ticket.messages.push(message);
  if (FINISHED.includes(ticket.status)) ticket.status = "reopened";
  return message;
}

/** Support answers. */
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
  ticket.unread.add(message.id);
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

const PREVIEWS: Record<SupportMessage["kind"], string> = {
  text: "",
  voice: "Голосовое сообщение",
  photo: "Фото",
  system: "",
};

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
