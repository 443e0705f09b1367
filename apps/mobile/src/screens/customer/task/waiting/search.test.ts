import { expect, it } from "vitest";
import { clockText, nextStep, radiusZoom, searchHint } from "./search";

const plan = {
  nextEscalationAt: "2026-03-02T09:30:00Z",
  nextEscalationKind: null,
  nextEscalationRadiusM: 7_500,
  deliveryWindowEnd: null,
  scheduledDate: "2026-03-02",
  scheduledTime: "12:00",
};

it.each([
  [{}, "До расширения зоны до 8 км", "09:30"],
  [{ nextEscalationKind: "final_push" }, "До последнего оповещения исполнителей", "09:30"],
  [{ nextEscalationKind: "expiry" }, "До истечения задачи", "09:30"],
  [{ nextEscalationAt: null }, "До истечения задачи", "12:00"],
  [
    { nextEscalationAt: null, deliveryWindowEnd: "2026-03-02T15:00:00Z" },
    "До истечения задачи",
    "15:00",
  ],
] as const)("counts down to the next step of the search: %o", (change, label, time) => {
  const step = nextStep({ ...plan, ...change });
  expect([step.label, new Date(step.at).toISOString().slice(11, 16)]).toEqual([label, time]);
});

it("writes hours only where there are any", () => {
  expect([3_600_000, 3_599_999, 599_000].map(clockText)).toEqual(["01:00:00", "59:59", "09:59"]);
});

it("reassures more the longer the search lasts", () => {
  const now = Date.parse("2026-03-02T09:00:00Z");
  const after = (minutes: number) =>
    searchHint(new Date(now - minutes * 60_000).toISOString(), now);
  expect(after(1.9)).toBe("Подбираем исполнителя…");
  expect(after(2)).toBe("Всё ещё ищем подходящего.");
  expect(after(20)).toMatch("Делаем всё возможное");
});

it("zooms out as the search widens", () => {
  expect([3_000, 3_001, 20_000, 20_001].map(radiusZoom)).toEqual([13, 12, 10, 9]);
});
