import type { GetMessagesResponse, Message, PhotoMessage } from "@quorvel/contract/chat";
import { replaceEqualDeep } from "@tanstack/react-query";
import { messageOrderKey } from "../../../api/chatCache";
import type { OutboxItem } from "../../../session/outbox";

/** How a message of the user's own got on. The server has yet to hear of the last two. */
export type Delivery = "sent" | "waiting" | "failed";

export type ChatEntry =
  /** `endsGroup`: the next message is somebody else's, or of another day. */
  | { kind: "message"; key: string; message: Message; delivery: Delivery; endsGroup: boolean }
  | { kind: "day"; key: string; at: string };

type Shown = { message: Message; delivery: Delivery };

type ChatItem = OutboxItem<"chat.text" | "chat.voice" | "chat.photo">;

const isOfChat = (item: OutboxItem): item is ChatItem => item.kind.startsWith("chat.");

/** What the user wrote and the server hasn't seen, in the order in which it was written. */
export const unsentMessages = (items: OutboxItem[], taskId: string, senderId: string): Shown[] =>
  items
    .filter(isOfChat)
    .filter((item) => item.taskId === taskId)
    .sort((a, b) => a.createdAt - b.createdAt)
    .map((item) => ({
      message: toMessage(item, senderId),
      delivery: item.state === "conflicted" ? "failed" : "waiting",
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

type Sources = {
  /** Newest first, each with its oldest message first. */
  pages: GetMessagesResponse[];
  unsent: Shown[];
};

/** The chat as a list to draw, which keeps what looks the same. */
export class ChatList {
  private entries = new Map<string, ChatEntry>();
  private pages: GetMessagesResponse[] = [];
  /** Photos' addresses that the device had kept: they may have run out long ago. */
  private readonly kept: ReadonlySet<string | null>;
  /** The ids of what was written here, by the time at which it was: the server keeps that time. */
  private readonly written = new Map<number, string>();
  private readonly me: string;

  constructor(me: string, kept: GetMessagesResponse[] = []) {
    this.me = me;
    const messages = kept.flatMap(({ items }) => items);
    this.kept = new Set(messages.map((each) => ("mediaUrl" in each ? each.mediaUrl : null)));
  }

  /** Newest first. */
  read({ pages, unsent }: Sources): ChatEntry[] {
    this.pages = pages;
    for (const { message } of unsent) this.written.set(Date.parse(message.sentAt), message.id);
    const arrived = pages.flatMap(({ items }) => items.toReversed().map(this.asWritten));
    const messages = inOrder(arrived, unsent);
    const entries: ChatEntry[] = [];
    const marked = new Set<string>();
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
        // What has waited since yesterday stands below today's, so a day may come twice.
        entries.push({ kind: "day", key: marked.has(day) ? `s-${message.id}` : `s-${day}`, at });
        marked.add(day);
      }
    }
    return this.keepKnown(entries);
  }

  /** Where a photo is now: the address under which it is drawn may have run out since. */
  addressOf(photo: PhotoMessage): string | null {
    const messages = this.pages.flatMap(({ items }) => items.map(this.asWritten));
    const newest = messages.find(({ id }) => id === photo.id);
    const { mediaUrl, mediaThumbUrl } = newest?.messageType === "photo" ? newest : photo;
    return mediaUrl ?? mediaThumbUrl;
  }

  /** What was written here keeps its id once it is sent: its place on screen, and its sound. */
  private readonly asWritten = (message: Message): Message => {
    if (this.written.size === 0 || message.senderId !== this.me) return message;
    const id = this.written.get(Date.parse(message.sentAt));
    return id === undefined ? message : { ...message, id };
  };

  private keepKnown(entries: ChatEntry[]): ChatEntry[] {
    const kept = entries.map((entry) => {
      const before = this.entries.get(entry.key);
      if (entry.kind !== "message" || before?.kind !== "message") return before ?? entry;
      const message = this.withoutUnseen(entry.message, before);
      return replaceEqualDeep(before, { ...entry, message });
    });
    this.entries = new Map(kept.map((entry) => [entry.key, entry]));
    return kept;
  }

  /** Leaves out the changes that nobody sees: each would draw the message again. */
  private withoutUnseen(message: Message, { message: before, delivery }: Shown): Message {
    // Only the user's own messages show that they were read.
    const isRead = message.senderId === this.me ? message.isRead : before.isRead;
    if (message.messageType !== "photo" || before.messageType !== "photo") {
      return isRead === message.isRead ? message : { ...message, isRead };
    }
    // Each answer signs a photo's address anew, and another address would load the photo again. What
    // waited was drawn from a copy that is deleted once it is sent.
    const { mediaUrl, mediaThumbUrl } = before;
    const isLasting = delivery === "sent" && mediaUrl !== null && !this.kept.has(mediaUrl);
    if (!isLasting) return { ...message, isRead };
    return { ...message, isRead, mediaUrl, mediaThumbUrl };
  }
}

/**
 * What goes out comes last, save for what the user has written since: a photo takes longer than a
 * text. What was refused stays where it was written: the chat goes on below.
 */
function inOrder(arrived: Message[], unsent: Shown[]): Shown[] {
  const messages = arrived.map((message): Shown => ({ message, delivery: "sent" }));
  // The answer that tells so may be late or lost.
  const known = new Set(unsent.length > 0 ? arrived.map(({ id }) => id) : []);
  for (const each of unsent) {
    const { message, delivery } = each;
    if (known.has(message.id)) continue;
    const isNewer = (shown: Shown) =>
      messageOrderKey(shown.message) > messageOrderKey(message) &&
      (delivery === "failed" || shown.message.senderId === message.senderId);
    messages.splice(messages.findLastIndex(isNewer) + 1, 0, each);
  }
  return messages;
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
