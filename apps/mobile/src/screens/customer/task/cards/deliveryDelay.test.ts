/*
 * Checks cargoDeliveryDelay against a fixed clock, without rendering anything: each row gives
 * route points, whether the task is in progress and the expected delay.
 */
import { expect, test } from "vitest";
import { cargoDeliveryDelay } from "./deliveryDelay";

const NOW = Date.parse("2026-05-01T12:00:00Z");
const END = "2026-05-01T11:50:00Z";
const minutes = (n: number) => n * 60_000;

// The window ends at 11:50, so an arrival at 13:20 is 90 minutes late.
test.each([
  ["overdue while the task is in progress", [{ seq: 1, arrivedAt: null }], true, minutes(10)],
  ["not overdue after the task", [{ seq: 1, arrivedAt: null }], false, 0],
  [
    "late if its arrival was late, also after the task",
    [{ seq: 2, arrivedAt: "2026-05-01T13:20:00Z" }],
    false,
    minutes(90),
  ],
  [
    "judged by the last point",
    [
      { seq: 2, arrivedAt: "2026-05-01T11:00:00Z" },
      { seq: 1, arrivedAt: "2026-05-01T13:00:00Z" },
    ],
    true,
    0,
  ],
])("a delivery is %s", (_, points, inProgress, lateMs) => {
  expect(cargoDeliveryDelay(END, points, inProgress, NOW).lateMs).toBe(lateMs);
});
