import { expect, it } from "vitest";
import { mayBeOnTheWay, minutesLate } from "./arrival";

const task = { scheduledDate: "2026-03-02", scheduledTime: "10:00", deliveryWindowEnd: null };
const at = (time: string) => Date.parse(`2026-03-02T${time}Z`);

it("tells of a late performer after a quarter of an hour, and after the end of a delivery's window", () => {
  expect(minutesLate(task, at("10:14:59"))).toBeNull();
  expect(minutesLate(task, at("10:15:00"))).toBe(15);
  const delivery = { ...task, deliveryWindowEnd: "2026-03-02T12:00:00Z" };
  expect(minutesLate(delivery, at("12:14:59"))).toBeNull();
  expect(minutesLate(delivery, at("12:16:30"))).toBe(16);
});

it("doesn't claim that somebody is on the way the day before", () => {
  expect(mayBeOnTheWay(task, at("06:00:00") - 12 * 3_600_000)).toBe(false);
  expect(mayBeOnTheWay(task, at("08:00:00"))).toBe(true);
});
