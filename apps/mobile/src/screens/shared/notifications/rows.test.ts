import type { Notification } from "@quorvel/contract/notifications";
import { expect, test } from "vitest";
import { formatRelative, groupNotifications, rowKey, senderInitial } from "./rows";

const some = (id: string, fields: Partial<Notification> = {}): Notification => ({
  id,
  eventCode: "task_accepted",
  category: "task",
  priority: "normal",
  title: "",
  body: "",
  context: {},
  createdAt: "2026-12-23T09:00:00Z",
  readAt: null,
  ...fields,
});
const inChat = (id: string, taskId: unknown) =>
  some(id, { eventCode: "chat_message", context: { taskId } });

test("only neighbouring messages of one chat share a row", () => {
  const list = [
    inChat("a1", "A"),
    inChat("a2", "A"),
    inChat("a3", "A"),
    inChat("b1", "B"),
    inChat("a4", "A"),
    some("x", { context: { taskId: "A" } }),
    inChat("none1", ""),
    inChat("none2", ""),
    inChat("number", 7),
    inChat("c1", "C"),
    inChat("c2", "C"),
  ];
  const rows = groupNotifications(list);
  expect(rows.map(rowKey)).toEqual([
    "chat-group-A-a1",
    "b1",
    "a4",
    "x",
    "none1",
    "none2",
    "number",
    "chat-group-C-c1",
  ]);
  expect(rows[0]).toMatchObject({ items: list.slice(0, 3) });
});

test.each([
  [-5, "только что"],
  [59, "только что"],
  [60, "1 мин назад"],
  [3599, "59 мин назад"],
  [3600, "1 ч назад"],
  [86_399, "23 ч назад"],
  [86_400, "1 дн назад"],
  [7 * 86_400 - 1, "6 дн назад"],
  [7 * 86_400, "16 дек."],
])("%i seconds ago reads %s", (seconds, text) => {
  const now = Date.parse("2026-12-23T12:00:00Z");
  expect(formatRelative(new Date(now - 1000 * seconds).toISOString(), now)).toBe(text);
});

test.each([
  ["chat_message", "игорь: Выезжаю", "И"],
  ["support_admin_replied", " Ёлка: да", "Ё"],
  ["chat_message", ": пусто", null],
  ["chat_message", "2-й подъезд: код", null],
  ["chat_message", `${"а".repeat(30)}: да`, "А"],
  ["chat_message", `${"а".repeat(31)}: да`, null],
  ["chat_message", "Фото", null],
  ["task_accepted", "Игорь: Выезжаю", null],
])("%s «%s» begins with %s", (eventCode, body, initial) => {
  expect(senderInitial(some("1", { eventCode, body }))).toBe(initial);
});
