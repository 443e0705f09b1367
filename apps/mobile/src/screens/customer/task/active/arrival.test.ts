/*
 * Pins the limits of the arrival rules: a delay shows from exactly 15 minutes, and the way may
 * begin three hours before the start.
 */
import { expect, it } from "vitest";
import { earliestDeparture, minutesLate } from "./arrival";

/**
 * The date and time carry no zone. The expected values hold because both are read as UTC, like the
 * Z in `at`.
 */
const task = { scheduledDate: "2026-03-02", scheduledTime: "10:00", deliveryWindowEnd: null };
const at = (time: string) => Date.parse(`2026-03-02T${time}Z`);

it("calls a performer late 15 minutes after the start, or after the end of a delivery's window", () => {
  expect(minutesLate(task, at("10:14:59"))).toBeNull();
  expect(minutesLate(task, at("10:15:00"))).toBe(15);
  const delivery = { ...task, deliveryWindowEnd: "2026-03-02T12:00:00Z" };
  expect(minutesLate(delivery, at("12:14:59"))).toBeNull();
  expect(minutesLate(delivery, at("12:16:30"))).toBe(16);
});

it("shows a performer as on the way from three hours before the start", () => {
  expect(earliestDeparture(task)).toBe(at("07:00:00"));
});
