import { expect, it } from "vitest";
import { earliestDeparture, minutesLate } from "./arrival";

const task = { scheduledDate: "2026-03-02", scheduledTime: "10:00", deliveryWindowEnd: null };
const at = (time: string) => Date.parse(`2026-03-02T${time}Z`);

it("tells of a late performer after a quarter of an hour, and after the end of a delivery's window", () => {
  expect(minutesLate(task, at("10:14:59"))).toBeNull();
  expect(minutesLate(task, at("10:15:00"))).toBe(15);
  const delivery = { ...task, deliveryWindowEnd: "2026-03-02T12:00:00Z" };
  expect(minutesLate(delivery, at("12:14:59"))).toBeNull();
  expect(minutesLate(delivery, at("12:16:30"))).toBe(16);
});

it("claims that somebody is on the way three hours before the start at the earliest", () => {
  expect(earliestDeparture(task)).toBe(at("07:00:00"));
});
