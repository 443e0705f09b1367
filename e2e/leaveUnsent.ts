/*
 * Seeds localStorage with an outbox of waiting actions before the application's own scripts run,
 * taking the keys of `actions` as ids and their order as the queue's.
 */
import type { Page } from "@playwright/test";

type Action = {
  kind: string;
  taskId: string;
  state?: "queued" | "failed" | "conflicted";
  conflictReason?: string;
  /** In milliseconds, by the phone's clock. */
  createdAt?: number;
  payload: object;
};

/** Puts actions that wait for a network into the phone's storage, the oldest first. */
export async function leaveUnsent(page: Page, owner: string, actions: Record<string, Action>) {
  const items = Object.entries(actions).map(([id, action], at) => ({
    id,
    idempotencyKey: crypto.randomUUID(),
    state: "queued",
    retries: 0,
    createdAt: Date.now() - 60_000 + at,
    clientRecordedAt: new Date().toISOString(),
    ...action,
  }));
  const entries = [
    ...items.map((item) => [`item/${item.id}`, JSON.stringify(item)]),
    ["offline-outbox", JSON.stringify({ owner, items: Object.keys(actions) })],
  ];
  await page.addInitScript((stored) => {
    // Init scripts run on every navigation. The mark in sessionStorage outlives a reload, so the
    // actions are put there once and don't return after being sent.
    if (sessionStorage.getItem("unsent")) return;
    sessionStorage.setItem("unsent", "left");
    for (const [entry, text = ""] of stored) localStorage.setItem(`offline-outbox/${entry}`, text);
  }, entries);
}
