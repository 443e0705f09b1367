import type { GetMessagesResponse, Message, PhotoMessage } from "@quorvel/contract/chat";
import { messageOrderKey } from "#/api/chatCache";
import { isOfChat, isSameMessage, writtenMessage } from "#/api/writtenMessage";
import { localDayKey } from "#/i18n/schedule";
import type { OutboxItem } from "#/session/outbox";

/** How far a message of the user's own has come. The server doesn't have the last two kinds. */
export type Delivery = "sent" | "waiting" | "failed";

export type ChatEntry =
  /** `endsGroup`: the next message is somebody else's, or of another day. */
  | { kind: "message"; key: string; message: Message; delivery: Delivery; endsGroup: boolean }
  | { kind: "day"; key: string; at: string };

type Shown = { message: Message; delivery: Delivery };

/** The user's messages that the server doesn't have yet, in the order of writing. */
export const unsentMessages = (items: OutboxItem[], taskId: string, senderId: string): Shown[] =>
  items
    .filter(isOfChat)
    .filter((item) => item.taskId === taskId)
    .sort((a, b) => a.createdAt - b.createdAt)
    .map((item) => ({
      message: writtenMessage(item, senderId),
      delivery: item.state === "conflicted" ? "failed" : "waiting",
    }));

type Pages = readonly GetMessagesResponse[];

type Sources = {
  me: string;
  /** Newest first, each with its oldest message first. */
  pages: Pages;
  unsent: readonly Shown[];
};

/**
 * The chat as it is drawn. An entry that looks the same in the next view stays the same object, so
 * it isn't drawn again.
 */
export type ChatView = {
  /** Newest first. */
  entries: readonly ChatEntry[];
  /**
   * For each message sent from here, the server's id and the one that it had in the outbox. It
   * keeps the latter on the screen, and with it its place and a playing sound.
   */
  written: ReadonlyMap<string, string>;
  /** Addresses of photos that were stored on the device. They may have expired long ago. */
  kept: ReadonlySet<string | null>;
};

export const openedView = (pages: Pages = []): ChatView => ({
  entries: [],
  written: new Map(),
  kept: new Set(
    pages.flatMap(({ items }) => items).map((each) => ("mediaUrl" in each ? each.mediaUrl : null)),
  ),
});

/** The view of the current data, or the same object as before when nothing has changed. */
export function nextView(before: ChatView, { me, pages, unsent }: Sources): ChatView {
  const messages = pages.flatMap(({ items }) => items.toReversed());
  const written = withArrived(before, messages, unsent);
  const arrived = messages.map((message) => asWritten(message, written));
  const known = new Map(before.entries.map((entry) => [entry.key, entry]));
  const entries = entriesOf(inOrder(arrived, unsent)).map((entry) =>
    sameIfKnown(entry, known.get(entry.key), me, before.kept),
  );
  const isSame =
    written === before.written &&
    entries.length === before.entries.length &&
    entries.every((entry, at) => entry === before.entries[at]);
  return isSame ? before : { ...before, written, entries };
}

/** The photo's latest address: the one under which it is drawn may have expired. */
export function addressOf(photo: PhotoMessage, pages: Pages, { written }: ChatView): string | null {
  const messages = pages.flatMap(({ items }) => items);
  const newest = messages.find((message) => asWritten(message, written).id === photo.id);
  const { mediaUrl, mediaThumbUrl } = newest?.messageType === "photo" ? newest : photo;
  return mediaUrl ?? mediaThumbUrl;
}

function asWritten(message: Message, written: ChatView["written"]): Message {
  const id = written.get(message.id);
  return id === undefined ? message : { ...message, id };
}

/** Finds the unsent messages that the server has by now, so that they aren't shown twice. */
function withArrived(
  { entries, written }: ChatView,
  messages: readonly Message[],
  unsent: readonly Shown[],
): ChatView["written"] {
  const shown = entries.flatMap((entry) => (entry.kind === "message" ? entry : []));
  const waited = [...unsent, ...shown.filter(({ delivery }) => delivery !== "sent")];
  if (waited.length === 0) return written;
  const found = new Map(written);
  const taken = new Set(written.values());
  for (const message of messages) {
    if (found.has(message.id)) continue;
    const own = waited.find(
      (each) => !taken.has(each.message.id) && isSameMessage(each.message, message),
    );
    if (!own) continue;
    found.set(message.id, own.message.id);
    taken.add(own.message.id);
  }
  return found.size === written.size ? written : found;
}

/** Adds a mark at the beginning of each day. */
function entriesOf(messages: readonly Shown[]): ChatEntry[] {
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
      // An unsent message of yesterday stands below today's, so a day may come twice.
      entries.push({ kind: "day", key: marked.has(day) ? `s-${message.id}` : `s-${day}`, at });
      marked.add(day);
    }
  }
  return entries;
}

function sameIfKnown(
  entry: ChatEntry,
  before: ChatEntry | undefined,
  me: string,
  kept: ChatView["kept"],
): ChatEntry {
  if (entry.kind !== "message" || before?.kind !== "message") return before ?? entry;
  const message = withoutUnseen(entry.message, before, me, kept);
  if (!messagesShallowEqual(before.message, message)) return { ...entry, message };
  const { delivery, endsGroup } = entry;
  const isSame = delivery === before.delivery && endsGroup === before.endsGroup;
  return isSame ? before : { ...before, delivery, endsGroup };
}

/** Whether two versions of a message look the same. An event's payload doesn't show. */
function messagesShallowEqual(one: Message, other: Message): boolean {
  const fields = new Set([...Object.keys(one), ...Object.keys(other)]);
  fields.delete("systemEventPayload");
  return [...fields].every((field) => Reflect.get(one, field) === Reflect.get(other, field));
}

/** Leaves out invisible changes: each would draw the message again. */
function withoutUnseen(
  message: Message,
  { message: before, delivery }: Shown,
  me: string,
  kept: ChatView["kept"],
): Message {
  // Only the user's own messages show that they were read.
  const isRead = message.senderId === me ? message.isRead : before.isRead;
  if (message.messageType !== "photo" || before.messageType !== "photo") {
    return isRead === message.isRead ? message : { ...message, isRead };
  }
  // Keeps the photo's address: every answer signs it anew, and a changed address would load the
  // photo again. But not the address of a photo that was still unsent: its copy on the device is
  // deleted once it is sent.
  const { mediaUrl, mediaThumbUrl } = before;
  const isLasting = delivery === "sent" && mediaUrl !== null && !kept.has(mediaUrl);
  if (!isLasting) return { ...message, isRead };
  return { ...message, isRead, mediaUrl, mediaThumbUrl };
}

/**
 * Waiting messages come last. Only what the user wrote later stays below them: a text may overtake
 * a photo. Refused messages stay where they were written, since the chat goes on below them.
 */
function inOrder(arrived: readonly Message[], unsent: readonly Shown[]): Shown[] {
  const messages = arrived.map((message): Shown => ({ message, delivery: "sent" }));
  // A message may have arrived although its answer is late or lost.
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

/** A cache: every message needs its day, and most neighbours are of the same hour. */
const days = new Map<string, string>();

function dayOf(iso: string): string {
  const hour = iso.slice(0, 13);
  const known = days.get(hour);
  if (known !== undefined) return known;
  const day = localDayKey(new Date(iso));
  days.set(hour, day);
  return day;
}
