import type { TaskStatus } from "@quorvel/contract/shared";
import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { expect, test } from "vitest";
import { lightTokens } from "#/ui/theme";
import { amountOf, renderCountdown } from "./cardTexts";
import { renderStatusBadge } from "./statusBadge";

const now = Date.UTC(2026, 2, 5, 12);
const minute = 60_000;

const item: TasksMyActiveItem = {
  id: "3f0e8a52-6f7a-4b43-9d0c-6f1f5a1d2c3b",
  status: "accepted",
  category: "COURIER",
  subcategoryId: null,
  title: "Забрать документы",
  addressText: "Тверь",
  scheduledDate: "2026-03-05",
  scheduledTime: "12:00",
  pricePerformerKop: 60_000,
  priceTotalKop: 69_000,
  performerNetKop: 57_600,
  payoutStatus: null,
  performer: null,
  customer: null,
  briefPhotos: [],
  startedAt: null,
  isPublished: true,
  createdAt: "2026-03-04T12:00:00.000Z",
  updatedAt: "2026-03-04T12:00:00.000Z",
};

const delivery = { deliveryWindowEnd: new Date(now).toISOString() };
const started = { status: "in_progress", startedAt: new Date(now).toISOString() } as const;

test.each([
  [{}, -31, "До начала — 31 мин", "textPrimary"],
  [{}, -29, "До начала — 29 мин", "brandPrimary"],
  [{}, 1, "Опаздываете на 1 мин", "danger"],
  [delivery, -90, "До конца доставки: 1 ч 30 мин", "textPrimary"],
  [delivery, 5, "Срок доставки прошёл: 5 мин", "danger"],
  [started, 125, "В работе — 2 ч 5 мин", "success"],
  [started, -2, "В работе — 0 мин", "success"],
] as const)("%o, %d minutes after the time in question", (fields, after, text, color) => {
  expect(renderCountdown({ ...item, ...fields }, now + after * minute)).toEqual({ text, color });
});

test.each([{ status: "pending_review" }, { scheduledDate: "скоро" }] as const)(
  "a task with %o counts no time",
  (fields) => {
    expect(renderCountdown({ ...item, ...fields }, now)).toBeUndefined();
  },
);

test.each([
  ["paid_out", "pending", "Оплачено", "Получено"],
  ["paid_out", "completed", "Выплачено", "Получено"],
  ["resolved_partial", null, "Спор: частично", "Получено"],
  ["resolved_for_performer", "pending", "Спор в вашу пользу", "Вам на карту"],
  ["resolved_partial", "failed", "Спор: частично", "Вам на карту"],
  ["completed", "cancelled", "Подтверждена", "Не получено"],
  ["cancelled_by_customer", null, "Отменил заказчик", "Не получено"],
  ["confirming", null, undefined, "Вам на карту"],
] satisfies [TaskStatus, TasksMyActiveItem["payoutStatus"], string | undefined, string][])(
  "in the history %s with the payout %s reads %s, %s",
  (status, payoutStatus, badge, label) => {
    const task = { ...item, status, payoutStatus };
    expect(renderStatusBadge(task, lightTokens)?.text).toBe(badge);
    expect(amountOf(task, true).label).toBe(label);
  },
);

test("without a net amount the price is told", () => {
  expect(amountOf({ ...item, performerNetKop: null }, false).amount).toBe("≈\u00A0600\u00A0₽");
});
