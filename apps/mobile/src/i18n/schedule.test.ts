/*
 * Checks the schedule's texts in fixed time zones, because they depend on the local clock.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { formatScheduledHuman, formatScheduledLocal, parseScheduledAtUtc } from "./schedule";

const zone = process.env.TZ;
const useZone = (name: string) => {
  process.env.TZ = name;
};
beforeAll(() => useZone("Europe/Moscow"));
afterAll(() => {
  // Assigning undefined to an environment variable would store the text "undefined", so a zone
  // that wasn't set is deleted instead.
  if (zone === undefined) delete process.env.TZ;
  else process.env.TZ = zone;
});

it.each([
  ["later today", "2026-05-06T23:59", "Сегодня, 23:59"],
  ["tomorrow", "2026-05-07T00:05", "Завтра, 00:05"],
  ["yesterday", "2026-05-05T23:00", "Вчера, 23:00"],
  ["this week", "2026-05-08T09:00", "Пт, 8 мая • 09:00"],
  ["six days ahead", "2026-05-12T09:00", "Вт, 12 мая • 09:00"],
  ["a week ahead", "2026-05-13T09:00", "13 мая • 09:00"],
  ["two days back", "2026-05-04T09:00", "4 мая • 09:00"],
  ["another year", "2027-01-02T09:00", "2 янв 2027 • 09:00"],
])("%s", (_, at, label) => {
  // Noon as the present shows that calendar days count, not 24-hour spans: 23:00 on the day before
  // is only 13 hours back, yet "Вчера".
  expect(formatScheduledHuman(new Date(at), new Date("2026-05-06T12:00"))).toBe(label);
});

it("counts whole days across a change of the clocks", () => {
  useZone("Europe/Berlin");
  const now = new Date("2026-03-28T12:00");
  // The clocks go forward on 29 March, so these midnights are 47 hours apart: 47 / 24 rounds to 2,
  // while cutting it off would give "Завтра".
  expect(formatScheduledHuman(new Date("2026-03-30T00:10"), now)).toBe("Пн, 30 мар • 00:10");
  useZone("Europe/Moscow");
});

it("turns the server's UTC schedule into local time", () => {
  expect(formatScheduledLocal("2026-03-10", "21:30")).toBe("11.03.2026 00:30");
  expect(formatScheduledLocal("2026-03-10", "21:30:15.123456")).toBe("11.03.2026 00:30");
  expect(parseScheduledAtUtc("2026-03-10", "09:00").toISOString()).toBe("2026-03-10T09:00:00.000Z");
});
