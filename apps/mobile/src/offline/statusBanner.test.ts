/*
 * Checks the banner in two steps, as the app computes it: `countUnsent` sums up the outbox and
 * `bannerOf` turns the sums and the state of the line into a text or null. The items are bare
 * objects with just the fields that the counting reads.
 */
import { expect, it } from "vitest";
import type { OutboxItem, OutboxItemState } from "#/session/outbox";
import { bannerOf, countUnsent } from "./statusBanner";

const items = (taskId: string, ...states: OutboxItemState[]) =>
  states.map((state) => ({ taskId, state }) as OutboxItem);

/**
 * The item in `syncing` counts as pending like the four queued ones, which makes the 5 in the
 * text.
 */
const five = items("t1", "queued", "queued", "syncing", "queued", "queued");
const online = { online: true, sending: true };
const quiet = { online: true, sending: false };
const offline = { online: false, sending: false };

it.each([
  [
    offline,
    [],
    "Автономный режим — можно продолжать работу, действия отправятся при появлении сети",
  ],
  [
    offline,
    items("t1", "queued", "conflicted", "failed"),
    "Автономный режим — 3 действия отправятся при появлении сети",
  ],
  [quiet, items("t1", "conflicted", "failed"), "1 действие требует внимания — откройте очередь"],
  [online, items("t1", "failed"), "Отправка задерживается. Повторим автоматически."],
  [online, five, "Отправляем 5 действий…"],
  [quiet, five, undefined],
  [quiet, items("t2", "conflicted"), undefined],
])("%j with %j says %s", (line, unsent, text) => {
  // A null banner gives undefined here, as in the row whose conflict belongs to t2 while t1 is
  // counted.
  expect(bannerOf(countUnsent(unsent, "t1"), line)?.text).toBe(text);
});

it("counts every task's actions where no task is named", () => {
  const unsent = [...items("t1", "conflicted"), ...items("t2", "queued", "conflicted")];
  expect(countUnsent(unsent, undefined)).toMatchObject({
    conflicted: 2,
    pending: 1,
    failed: false,
  });
});

it("counts an action behind a refused arrival as refused, and online no piece of the GPS trail", () => {
  const item = (kind: string, state: OutboxItemState, more = {}) =>
    ({ id: kind, taskId: "t1", kind, state, payload: {}, createdAt: 0, ...more }) as OutboxItem;
  const unsent = [
    item("task.arrive", "conflicted"),
    item("task.complete", "queued", { createdAt: 1 }),
    item("gps.trail", "queued"),
  ];
  // The queued completion can't go before the refused arrival, so both need the user: 2
  // conflicted. Online, the trail is left out, and 3 - 1 - 2 leaves 0 pending.
  expect(countUnsent(unsent)).toMatchObject({ conflicted: 2, pending: 0 });
  // Offline the trail counts as well, so pending is 3 - 2 = 1.
  expect(countUnsent(unsent, "t1", false)).toMatchObject({ conflicted: 2, pending: 1 });

  const report = item("task.complete", "queued", { lastError: "SELFIE_CHECK_PENDING" });
  expect(bannerOf(countUnsent([report]), quiet)?.text).toMatch(/^Отчёт ждёт селфи/);
  const selfie = item("task.selfie", "queued");
  // With the selfie already in the outbox nothing is asked of the user, and a quiet line shows no
  // banner.
  expect(bannerOf(countUnsent([report, selfie]), quiet)).toBeNull();
});
