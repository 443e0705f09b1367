import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { expect, it } from "vitest";
import { renderElapsedLabel, statusText } from "./taskCardTexts";

const item = (fields: Partial<TasksMyActiveItem>) =>
  ({ status: "in_progress", isPublished: true, ...fields }) as TasksMyActiveItem;

it.each([
  [59 * 60_000, "В работе — 59 мин"],
  [2 * 3_600_000, "В работе — 2 ч 0 мин"],
  // The phone's clock may be behind the server's.
  [-60_000, "В работе — 0 мин"],
])("says how long the work has lasted: %i ms", (ms, label) => {
  const startedAt = "2026-03-02T09:00:00Z";
  expect(renderElapsedLabel(item({ startedAt }), Date.parse(startedAt) + ms)).toBe(label);
});

it.each([
  [{ status: "published", isPublished: false }, false, "Ждёт оплаты"],
  [{ status: "published" }, false, "Поиск исполнителя"],
  [{ status: "accepted" }, false, "Исполнитель в пути"],
  [{ status: "accepted", scheduledDate: "2026-03-03" }, false, "Исполнитель найден"],
  [{ status: "accepted" }, true, "Перевозчик найден"],
] as const)("names the state %o, transport %s", (fields, isTransport, text) => {
  const planned = { scheduledDate: "2026-03-02", scheduledTime: "10:00", ...fields };
  expect(statusText(item(planned), isTransport, Date.parse("2026-03-02T09:00Z"))).toBe(text);
});
