import { z } from "zod";
import { DATE_RE, isCalendarDate, TIME_HHMM_RE } from "./common";

/** The route's local date and the customer's offset from UTC, in minutes east. */
export const RouteScheduleSchema = z.object({
  date: z.string().regex(DATE_RE),
  utcOffsetMinutes: z.number().int().min(-720).max(840),
});
export type RouteSchedule = z.infer<typeof RouteScheduleSchema>;

/** The fields of a route point that the schedule needs. Windows are local "HH:MM" times. */
export type RouteSchedulePoint = {
  windowFrom?: string | null;
  windowTo?: string | null;
  instructions?: string | null;
};

export type ResolvedRouteSchedule = {
  /** UTC date and time at which the last point's window opens. */
  scheduledDate: string;
  scheduledTime: string;
  routeStartsAt: Date;
  deliveryWindowEnd: Date;
  estimatedHours: number;
};

const MINUTE_MS = 60_000;
const TENTH_OF_HOUR_MS = 6 * MINUTE_MS;

function minuteOfDay(time: string | null | undefined): number {
  if (!time || !TIME_HHMM_RE.test(time)) throw new Error("Укажите интервал времени полностью");
  return Number(time.slice(0, 2)) * 60 + Number(time.slice(3));
}

/** Fails when the carrier can't keep the windows while visiting the points in their order. */
function checkWindows(points: readonly RouteSchedulePoint[]) {
  let earliest = 0;
  for (const { windowFrom, windowTo, instructions } of points) {
    if (!instructions?.trim()) throw new Error("Укажите, что сделать на каждой точке");
    if (!windowFrom && !windowTo) continue;
    const from = minuteOfDay(windowFrom);
    const to = minuteOfDay(windowTo);
    if (from >= to) throw new Error("Конец интервала должен быть позже начала");
    earliest = Math.max(earliest, from);
    if (earliest > to) {
      throw new Error("Интервалы точек должны допускать проезд по порядку маршрута");
    }
  }
}

/** Turns local windows into the task's schedule in UTC. Errors have a message for the customer. */
export function resolveRouteSchedule(
  schedule: RouteSchedule,
  points: readonly RouteSchedulePoint[],
): ResolvedRouteSchedule {
  const { date, utcOffsetMinutes } = schedule;
  if (!RouteScheduleSchema.safeParse(schedule).success || !isCalendarDate(date)) {
    throw new Error("Укажите корректную дату маршрута");
  }
  const first = points[0];
  const last = points.at(-1);
  if (points.length < 2 || !last?.windowFrom || !last.windowTo) {
    throw new Error("Укажите обязательный интервал доставки у последней точки");
  }
  checkWindows(points);

  const midnight = Date.parse(`${date}T00:00:00Z`) - utcOffsetMinutes * MINUTE_MS;
  const at = (minute: number) => new Date(midnight + minute * MINUTE_MS);
  const deliveryStart = at(minuteOfDay(last.windowFrom)).toISOString();
  const deliveryWindowEnd = at(minuteOfDay(last.windowTo));
  const routeStartsAt = at(first?.windowFrom ? minuteOfDay(first.windowFrom) : 0);
  const span = deliveryWindowEnd.getTime() - routeStartsAt.getTime();
  return {
    scheduledDate: deliveryStart.slice(0, 10),
    scheduledTime: deliveryStart.slice(11, 16),
    routeStartsAt,
    deliveryWindowEnd,
    estimatedHours: Math.max(0.5, Math.ceil(span / TENTH_OF_HOUR_MS) / 10),
  };
}
