import { isRecord } from "#/base/isRecord";
import { kv } from "#/platform/storage/kv";
import { otherWindows } from "#/platform/system/otherWindows";
import { randomUuid } from "#/platform/system/uuid";
import { currentMediaUri } from "./offlineMedia";
import {
  mediaCopiesIn,
  type OutboxEnvelope,
  type OutboxItem,
  type OutboxKind,
  type OutboxPayloads,
} from "./outboxItem";

/*
 * Unsent actions on the disk: the list in use, and beside it those of people who signed out. A list
 * names its items, and each item has an entry of its own, so that a change writes one item and not
 * hundreds, and a damaged entry costs no other.
 */

const INSTANCE = "offline-outbox";
export const CURRENT_LIST = "offline-outbox";
export const listSetAsideFor = (userId: string): string => `offline-outbox/${userId}`;
const itemEntry = (id: string) => `item/${id}`;

export type OutboxList = {
  /** Whose actions these are; null until somebody has signed in. */
  owner: string | null;
  items: OutboxItem[];
};

/** Items that are on the disk as they are. A changed item is a new object, and not among them. */
const saved = new WeakSet<OutboxItem>();

/** Writes the items that are new or changed, and then the list. */
export function saveList(entry: string, { owner, items }: OutboxList): void {
  for (const item of items) {
    if (saved.has(item)) continue;
    kv.set(INSTANCE, itemEntry(item.id), JSON.stringify(item));
    saved.add(item);
  }
  // No two texts are the same, so another window of the browser sees that something has changed.
  const text = JSON.stringify({ owner, items: items.map(({ id }) => id), change: randomUuid() });
  kv.set(INSTANCE, entry, text);
  known.set(entry, text);
}

/** The lists as this window last read or wrote them. */
const known = new Map<string, string | undefined>();

export const isChangedElsewhere = (entry: string): boolean =>
  kv.get(INSTANCE, entry) !== known.get(entry);

export const onOutboxChangedElsewhere = (listener: () => void): (() => void) =>
  otherWindows.onChange(INSTANCE, listener);

/** A list that still names deleted items can be read: they are left out. */
export function deleteItems(items: readonly OutboxItem[]): void {
  for (const { id } of items) kv.delete(INSTANCE, itemEntry(id));
}

/** The photos and recordings that unsent actions need, of every user of this device. */
export const copiesOfAllItems = (): string[] =>
  kv.entries(INSTANCE).flatMap((entry) => mediaCopiesIn(kv.get(INSTANCE, entry) ?? ""));

/** Where a step of this owner is while it is sent for the first time: no list names it yet. */
export const firstTryEntry = (owner: string | null, id: string) => `first-try/${owner}/${id}`;

export const firstTriesOf = (owner: string | null): string[] =>
  kv.entries(INSTANCE).filter((entry) => entry.startsWith(firstTryEntry(owner, "")));

export const saveFirstTry = (entry: string, item: OutboxItem): void =>
  kv.set(INSTANCE, entry, JSON.stringify(item));

/** Gives nothing when the try has ended. */
export const loadFirstTry = (entry: string): OutboxItem[] => readItem(read(entry));

export const deleteFirstTry = (entry: string): void => kv.delete(INSTANCE, entry);

/** The items themselves stay where they are. */
export function deleteList(entry: string): void {
  kv.delete(INSTANCE, entry);
  known.delete(entry);
}

export function loadList(entry: string): OutboxList {
  known.set(entry, kv.get(INSTANCE, entry));
  const list = read(entry);
  if (!isRecord(list) || !isTexts(list.items)) return { owner: null, items: [] };
  const items = list.items.flatMap((id) => readItem(read(itemEntry(id))));
  for (const item of items) saved.add(item);
  return { owner: isText(list.owner) ? list.owner : null, items };
}

function read(entry: string): unknown {
  const text = kv.get(INSTANCE, entry);
  if (text === undefined) return undefined;
  try {
    return JSON.parse(text, withCurrentAddress);
  } catch (error) {
    console.warn(`[outbox] the entry ${entry} cannot be read:`, error);
    return undefined;
  }
}

const withCurrentAddress = (_: string, value: unknown) =>
  isText(value) && value.startsWith("file://") ? currentMediaUri(value) : value;

type Check = (value: unknown) => boolean;
const isText = (value: unknown): value is string => typeof value === "string";
const isNumber = (value: unknown): value is number => typeof value === "number";
const isTexts = (value: unknown): value is string[] => Array.isArray(value) && value.every(isText);
const maybe = (check: Check) => (value: unknown) => value === undefined || check(value);

/** Checks the fields that the application reads itself. The server checks the others. */
const CHECKS: { [K in OutboxKind]: { [Field in keyof OutboxPayloads[K]]?: Check } } = {
  "gps.trail": {},
  "task.arrive": {},
  "task.route.arrive": { seq: isNumber, photos: isTexts, pendingPhotoUris: maybe(isTexts) },
  "task.cargo": { id: isText, seq: isNumber, pendingPhotoUris: isTexts },
  "task.cargo.photos": { id: isText, seq: isNumber, photos: isTexts, pendingPhotoUris: isTexts },
  "task.incident": { id: isText, pendingPhotoUris: isTexts },
  "task.incident.photos": { id: isText, photos: maybe(isTexts), pendingPhotoUris: isTexts },
  "task.complete": { completionPhotos: isTexts, pendingPhotoUris: maybe(isTexts) },
  "task.confirm": {},
  "task.selfie": { uri: isText },
  "task.review": {},
  "chat.text": { clientMessageId: isText },
  "chat.voice": { uri: isText, mimeType: isText, clientMessageId: isText },
  "chat.photo": { uri: isText, mimeType: isText, clientMessageId: isText },
  unknown: { kind: isText },
};

const isKnown = (kind: string): kind is OutboxKind => Object.hasOwn(CHECKS, kind);

/**
 * An action that this version doesn't understand isn't dropped: it shows in the outbox, and is
 * itself again once the application is up to date.
 */
function readItem(stored: unknown): OutboxItem[] {
  if (!isRecord(stored) || !isText(stored.kind) || !isEnvelope(stored)) return [];
  const { kind, payload, ...envelope } = stored;
  if (kind === "unknown" && isRecord(payload)) {
    return readItem({ ...envelope, kind: payload.kind, payload: payload.payload });
  }
  if (isKnown(kind) && isRecord(payload)) {
    const checks = Object.entries<Check>(CHECKS[kind]);
    if (checks.every(([field, check]) => check(payload[field]))) {
      // An item that was being sent when the application ended is sent again.
      const state = envelope.state === "syncing" ? "queued" : envelope.state;
      return [{ ...envelope, state, kind, payload } as OutboxItem];
    }
  }
  const refused = { state: "conflicted", conflictReason: "UNKNOWN_KIND" } as const;
  return [{ ...envelope, ...refused, kind: "unknown", payload: { kind, payload } }];
}

const STATES: readonly unknown[] = ["queued", "syncing", "failed", "conflicted"];

const isEnvelope = (
  item: Record<string, unknown>,
): item is Record<string, unknown> & OutboxEnvelope =>
  [item.id, item.taskId, item.idempotencyKey, item.clientRecordedAt].every(isText) &&
  [item.retries, item.createdAt].every(isNumber) &&
  STATES.includes(item.state);
