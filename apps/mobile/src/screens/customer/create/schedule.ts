import { TIME_HHMM_RE } from "@quorvel/contract/common";
import type { RouteSchedule } from "@quorvel/contract/route-schedule";
import { serverNow } from "#/base/serverClock";
import { localDayKey } from "#/i18n/schedule";
import { dmyToYmd } from "#/ui/form/typed";

/* The draft holds local texts, "24.12.2026" and "09:30"; the server wants UTC. */

/** "YYYY-MM-DD" of a typed day, or nothing when there is no such day. */
export const readDay = (text: string): string => dmyToYmd(text) ?? "";

export const isTime = (text: string): boolean => TIME_HHMM_RE.test(text);

export const localMoment = (date: string, time: string): Date => new Date(`${date}T${time}:00`);

export function daysAhead(from: Date, days: number): Date {
  const day = new Date(from);
  day.setDate(day.getDate() + days);
  return day;
}

type Bounds = { now: Date; maxDaysAhead: number };

/**
 * A task starts between now and the last day for which the bank holds the money. A date or time
 * that isn't chosen yet is no problem here.
 */
export function findStartProblem(
  date: string,
  time: string,
  { now, maxDaysAhead }: Bounds,
): "outOfRange" | "past" | undefined {
  if (!date) return undefined;
  const first = localDayKey(now);
  const last = localDayKey(daysAhead(now, maxDaysAhead));
  if (date < first || date > last) return "outOfRange";
  return isTime(time) && localMoment(date, time) <= now ? "past" : undefined;
}

/** The date and the time of a request. */
export function toUtc(moment: Date): { scheduledDate: string; scheduledTime: string } {
  const text = moment.toISOString();
  return { scheduledDate: text.slice(0, 10), scheduledTime: text.slice(11, 16) };
}

/**
 * The route's day, as the server reads it. Clocks change at night, so the offset is that of noon.
 */
export const routeScheduleOn = (date: string): RouteSchedule => ({
  date,
  // A bare minus would turn 0 into -0.
  utcOffsetMinutes: 0 - localMoment(date, "12:00").getTimezoneOffset(),
});

/** The next full or half hour at least an hour ahead. */
export function getDefaultStartTime(now = serverNow()): Date {
  const start = new Date(now);
  start.setHours(start.getHours() + 1, start.getMinutes(), 0, 0);
  start.setMinutes(Math.ceil(start.getMinutes() / 30) * 30);
  return start;
}
