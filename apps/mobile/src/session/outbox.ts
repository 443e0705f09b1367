import { create } from "zustand";
import { serverNow } from "#/base/serverClock";
import { otherWindows } from "#/platform/system/otherWindows";
import { randomUuid } from "#/platform/system/uuid";
import { deleteOfflineMedia } from "./offlineMedia";
import {
  compareOutboxSyncOrder,
  isDue,
  mediaCopiesOf,
  type OutboxEnvelope,
  type OutboxItem,
  type OutboxKind,
  type OutboxPayloads,
} from "./outboxItem";
import {
  CURRENT_LIST,
  deleteFirstTry,
  deleteItems,
  deleteList,
  firstTriesOf,
  firstTryEntry,
  isChangedElsewhere,
  listSetAsideFor,
  loadFirstTry,
  loadList,
  type OutboxList,
  onOutboxChangedElsewhere,
  saveFirstTry,
  saveList,
} from "./outboxStorage";

export {
  compareOutboxSyncOrder,
  type OutboxItem,
  type OutboxItemState,
  type OutboxKind,
  type OutboxPayloads,
} from "./outboxItem";

/** An action as its producer hands it in. */
export type OutboxAction<K extends OutboxKind = OutboxKind> = {
  [P in K]: {
    kind: P;
    taskId: string;
    payload: OutboxPayloads[P];
    /** When the user acted; now, when absent. */
    clientRecordedAt?: string;
  };
}[K];

type Changes = Partial<
  Omit<OutboxEnvelope, "id" | "taskId" | "idempotencyKey" | "createdAt"> &
    Pick<OutboxItem, "payload">
>;

type Outbox = OutboxList & {
  /** Fails when the action cannot be written down: it is then not kept. */
  enqueue: <K extends OutboxKind>(action: OutboxAction<K>) => OutboxItem<K>;
  /** The same for an item that was already tried before it is stored. */
  keep: (item: OutboxItem) => void;
  /** Never fails: on a full disk the action waits in memory, and each change tries to save it. */
  hold: (action: OutboxAction) => void;
  patch: (id: string, changes: Changes) => void;
  /**
   * Marks an item as being sent, and gives it as it is now. Nothing when it has gone or is on its
   * way already. Only in memory: after a restart it waits again anyway.
   */
  begin: (id: string) => OutboxItem | undefined;
  /** A successor takes the item's place in a single write: a killed process leaves one of them. */
  remove: (id: string, successor?: OutboxAction) => void;
  /** Ends the pause of every item that waits for its next try. */
  endPauses: () => void;
  /** What may be sent now, in the order of sending. */
  syncable: () => OutboxItem[];
  conflictedCount: () => number;
  /** Whether such an action is on its way, so that it isn't queued twice. */
  hasPending: (kind: OutboxKind, taskId: string) => boolean;
};

export function newItem<K extends OutboxKind>(
  action: OutboxAction<K>,
  earlier: readonly OutboxItem[] = useOutbox.getState().items,
): OutboxItem<K> {
  const now = Date.now();
  const { clientRecordedAt = serverNow().toISOString(), kind, taskId, payload } = action;
  // A new item comes after the earlier ones, even if the phone's clock was set back meanwhile.
  const createdAt = Math.max(now, earlier.at(-1)?.createdAt ?? now);
  return {
    id: randomUuid(),
    kind,
    taskId,
    payload,
    idempotencyKey: randomUuid(),
    state: "queued",
    retries: 0,
    createdAt,
    clientRecordedAt,
  };
}

/** Actions of the signed-in user that the server has yet to receive. */
export const useOutbox = create<Outbox>()((set, get) => {
  /** The list as it is now: another window of the same browser may have changed it. */
  const latest = (): OutboxList => {
    if (isChangedElsewhere(CURRENT_LIST)) set(loadList(CURRENT_LIST));
    return get();
  };

  /** What the disk refuses is written with the next change. Tells whether it was written now. */
  const change = (items: OutboxItem[]): boolean => {
    set({ items });
    try {
      saveList(CURRENT_LIST, get());
      return true;
    } catch (error) {
      console.warn("[outbox] a change was not saved:", error);
      return false;
    }
  };

  const changed = (id: string, changes: Changes) =>
    latest().items.map((item) => (item.id === id ? ({ ...item, ...changes } as OutboxItem) : item));

  return {
    ...loadList(CURRENT_LIST),

    enqueue(action) {
      const item = newItem(action, latest().items);
      get().keep(item as OutboxItem);
      return item;
    },

    keep(item) {
      const { owner, items } = latest();
      if (items.some(({ id }) => id === item.id)) return;
      const list = { owner, items: [...items, item] };
      saveList(CURRENT_LIST, list);
      set(list);
    },

    hold(action) {
      const { items } = latest();
      change([...items, newItem(action, items)]);
    },

    patch(id, changes) {
      if (latest().items.some((item) => item.id === id)) change(changed(id, changes));
    },

    begin(id) {
      const item = latest().items.find((each) => each.id === id);
      if (!item || item.state === "syncing") return undefined;
      set({ items: changed(id, { state: "syncing" }) });
      return item;
    },

    remove(id, successor) {
      const removed = latest().items.filter((item) => item.id === id);
      if (removed.length === 0) return;
      const left = get().items.filter((item) => item.id !== id);
      const isSaved = change(successor ? [...left, newItem(successor, left)] : left);
      // What was sent must not go out again after a restart, even if the disk has no room for a list.
      if (isSaved || !successor) deleteItems(removed);
    },

    endPauses: () =>
      void change(
        latest().items.map((item) => (item.nextRetryAt ? { ...item, nextRetryAt: 0 } : item)),
      ),

    syncable() {
      const now = Date.now();
      return latest()
        .items.filter((item) => isDue(item, now))
        .sort(compareOutboxSyncOrder);
    },

    conflictedCount: () => get().items.filter(({ state }) => state === "conflicted").length,

    hasPending: (kind, taskId) =>
      get().items.some(
        (item) => item.kind === kind && item.taskId === taskId && item.state !== "conflicted",
      ),
  };
});

onOutboxChangedElsewhere(() => {
  if (isChangedElsewhere(CURRENT_LIST)) useOutbox.setState(loadList(CURRENT_LIST));
});

/**
 * Runs the first try of a step. In the outbox the step would already show as done, so it is written
 * down beside it: if the application ends before the try does, the next start queues it.
 */
export function firstTry<Result>(
  item: OutboxItem,
  run: () => Promise<Result>,
): Promise<Result | undefined> {
  const entry = firstTryEntry(useOutbox.getState().owner, item.id);
  return otherWindows.runAlone(entry, async () => {
    try {
      saveFirstTry(entry, item);
    } catch {
      // On a full disk the step can still be sent at once.
    }
    try {
      return await run();
    } finally {
      deleteFirstTry(entry);
    }
  });
}

// Steps whose first try ended with the application. Another window may still be sending its own.
for (const entry of firstTriesOf(useOutbox.getState().owner)) {
  const queue = async () => {
    loadFirstTry(entry).forEach(useOutbox.getState().keep);
    deleteFirstTry(entry);
  };
  otherWindows.runAlone(entry, queue).catch((error: unknown) => {
    console.warn("[outbox] a step waits for the next start:", error);
  });
}

/** Takes an item out of the outbox together with its photos and recordings. */
export function discardOutboxItem(item: OutboxItem): void {
  useOutbox.getState().remove(item.id);
  deleteMediaOf([item]);
}

function deleteMediaOf(items: OutboxItem[]): void {
  for (const uri of items.flatMap(mediaCopiesOf)) void deleteOfflineMedia(uri);
}

/**
 * Makes the outbox this user's. What another user left unsent is set aside until they return, and
 * this user's own earlier actions come back. Tells whether the device was another user's before.
 */
export function claimOutbox(userId: string): boolean {
  const { owner, items } = useOutbox.getState();
  if (owner === userId) return false;
  // Each write leaves every action on the disk and in a list, wherever the process may end.
  if (owner !== null) setAside(owner, items);
  const ownEntry = listSetAsideFor(userId);
  const unclaimed = owner === null ? items : [];
  const list = { owner: userId, items: [...loadList(ownEntry).items, ...unclaimed] };
  saveList(CURRENT_LIST, list);
  deleteList(ownEntry);
  useOutbox.setState(list);
  return owner !== null;
}

function setAside(owner: string, items: OutboxItem[]): void {
  const entry = listSetAsideFor(owner);
  if (items.length > 0) saveList(entry, { owner, items });
  else deleteList(entry);
}

/** Forgets everything that a user left unsent, after their account was deleted. */
export function forgetOutboxOf(userId: string): void {
  const entry = listSetAsideFor(userId);
  const { owner, items } = useOutbox.getState();
  const theirs = owner === userId ? items : loadList(entry).items;
  deleteList(entry);
  if (owner === userId) {
    useOutbox.setState({ owner: null, items: [] });
    deleteList(CURRENT_LIST);
  }
  firstTriesOf(userId).forEach(deleteFirstTry);
  deleteItems(theirs);
  deleteMediaOf(theirs);
}
