import type { GetMessagesResponse, Message } from "@quorvel/contract/chat";
import { replaceEqualDeep } from "@tanstack/react-query";
import { messageOrderKey } from "../../../api/chat";
import type { OutboxItem } from "../../../session/outbox";

/** How a message of the user's own got on. The server knows nothing of the last two. */
export type Delivery = "sent" | "waiting" | "failed";

export type ChatEntry =
  /** `endsGroup`: the next message is somebody else's, or of another day. */
  | { kind: "message"; key: string; message: Message; delivery: Delivery; endsGroup: boolean }
  | { kind: "day"; key: string; at: string };

type ChatItem = OutboxItem<"chat.text" | "chat.voice" | "chat.photo">;

const isOfChat = (item: OutboxItem): item is ChatItem => item.kind.startsWith("chat.");

/** What the user wrote and the server hasn't seen, in the order in which it was written. */
export const unsentMessages = (items: OutboxItem[], taskId: string, senderId: string) =>
  items
    .filter(isOfChat)
    .filter((item) => item.taskId === taskId)
    .sort((a, b) => a.createdAt - b.createdAt)
    .map((item) => ({
      message: toMessage(item, senderId),
      delivery: item.state === "conflicted" ? ("failed" as const) : ("waiting" as const),
    }));

function toMessage(item: ChatItem, senderId: string): Message {
  const { taskId, clientRecordedAt: sentAt } = item;
  const id = item.payload.clientMessageId;
  const common = { id, taskId, senderId, isRead: false, createdAt: sentAt, sentAt };
  switch (item.kind) {
    case "chat.text":
      return { ...common, messageType: "text", body: item.payload.body, antifraudMasked: false };
    case "chat.voice": {
      const { uri, mimeType, durationSeconds } = item.payload;
      return {
        ...common,
        messageType: "voice",
        mediaUrl: uri,
        mediaMimeType: mimeType,
        mediaDurationSeconds: durationSeconds,
      };
    }
    case "chat.photo": {
      const { uri, mimeType, width, height } = item.payload;
      return {
        ...common,
        messageType: "photo",
        mediaUrl: uri,
        mediaThumbUrl: uri,
        mediaMimeType: mimeType,
        mediaImageWidth: width,
        mediaImageHeight: height,
      };
    }
  }
}

/** The cached pages as a list to draw, which keeps what didn't change. */
export class ChatList {
  private entries = new Map<string, ChatEntry>();

  /** Newest first. Pages come so as well, each with its oldest message first. */
  read(pages: GetMessagesResponse[], unsent: ReturnType<typeof unsentMessages>): ChatEntry[] {
    const waiting = new Set(unsent.map(({ message }) => message.id));
    const messages = [
      ...unsent.toReversed(),
      ...pages
        .flatMap(({ items }) => items.toReversed())
        .filter(({ id }) => !waiting.has(id))
        .map((message) => ({ message, delivery: "sent" as const })),
    ];
    const entries: ChatEntry[] = [];
    let newerDay = "";
    let newerSender: string | null | undefined;
    for (const [index, { message, delivery }] of messages.entries()) {
      const older = messages[index + 1]?.message;
      const at = messageOrderKey(message);
      const day = dayOf(at);
      const endsGroup = day !== newerDay || message.senderId !== newerSender;
      entries.push({ kind: "message", key: `m-${message.id}`, message, delivery, endsGroup });
      newerDay = day;
      newerSender = message.senderId;
      if (!older || dayOf(messageOrderKey(older)) !== day) {
        entries.push({ kind: "day", key: `s-${day}`, at });
      }
    }
    return this.keepKnown(entries);
  }

  private keepKnown(entries: ChatEntry[]): ChatEntry[] {
    const kept = entries.map((entry) => {
      const before = this.entries.get(entry.key);
      return before ? replaceEqualDeep(before, withFirstAddress(entry, before)) : entry;
    });
    this.entries = new Map(kept.map((entry) => [entry.key, entry]));
    return kept;
  }
}

/** Each answer signs a photo's address anew, and another address would load the photo again. */
function withFirstAddress(entry: ChatEntry, before: ChatEntry): ChatEntry {
  if (entry.kind !== "message" || before.kind !== "message") return entry;
  const { message } = entry;
  if (message.messageType !== "photo" || before.message.messageType !== "photo") return entry;
  const { mediaUrl, mediaThumbUrl } = before.message;
  if (mediaUrl === null) return entry;
  return { ...entry, message: { ...message, mediaUrl, mediaThumbUrl } };
}

/** Days are compared for every message, and most stand beside one of the same hour. */
const days = new Map<string, string>();

function dayOf(iso: string): string {
  const hour = iso.slice(0, 13);
  const known = days.get(hour);
  if (known !== undefined) return known;
  const at = new Date(iso);
  const day = `${at.getFullYear()}-${at.getMonth() + 1}-${at.getDate()}`;
  days.set(hour, day);
  return day;
}
