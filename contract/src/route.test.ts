/*
 * Checks the two stages a route goes through: RouteInputSchema, which judges its shape as sent,
 * and resolveRouteSchedule, which turns local windows into UTC times. The schedule cases compare
 * the full result or the exact refusal. The schema cases compare the full list of issues, so an
 * extra issue fails them as much as a missing one.
 */
import { describe, expect, it } from "vitest";
import { RouteInputSchema } from "./route";
import { type RouteSchedulePoint, resolveRouteSchedule } from "./route-schedule";

/**
 * The instructions are filled in because resolveRouteSchedule refuses a point without them, which
 * would hide the window rule under test.
 */
const point = (windowFrom?: string, windowTo?: string): RouteSchedulePoint => ({
  instructions: "Позвонить за час",
  windowFrom,
  windowTo,
});

describe("the schedule of a route", () => {
  // With an offset of 180, local midnight on 1 March is 21:00 UTC on 28 February. In the fourth
  // case the span of 61 minutes is a little over 10 tenths of an hour, so it rounds up to 11 and
  // gives 1.1. In the last case the route starts just as the final window closes: the span is zero
  // and the minimum of 0.5 applies.
  it.each([
    {
      title: "starts at the customer's midnight without a first window",
      offset: 180,
      points: [point(), point("10:00", "12:00")],
      utc: "2026-03-01 07:00",
      start: "2026-02-28T21:00:00.000Z",
      end: "2026-03-01T09:00:00.000Z",
      hours: 12,
    },
    {
      title: "falls on the UTC day before",
      offset: 180,
      points: [point(), point("01:30", "12:00")],
      utc: "2026-02-28 22:30",
      start: "2026-02-28T21:00:00.000Z",
      end: "2026-03-01T09:00:00.000Z",
      hours: 12,
    },
    {
      title: "falls on the UTC day after, west of Greenwich",
      offset: -300,
      points: [point("18:00", "19:00"), point("20:00", "23:59")],
      utc: "2026-03-02 01:00",
      start: "2026-03-01T23:00:00.000Z",
      end: "2026-03-02T04:59:00.000Z",
      hours: 6,
    },
    {
      title: "rounds the span up to a tenth of an hour",
      offset: 0,
      points: [point("10:00", "10:30"), point("10:10", "11:01")],
      utc: "2026-03-01 10:10",
      start: "2026-03-01T10:00:00.000Z",
      end: "2026-03-01T11:01:00.000Z",
      hours: 1.1,
    },
    {
      title: "lasts half an hour at least",
      offset: 0,
      points: [point("10:00", "11:00"), point("09:00", "10:00")],
      utc: "2026-03-01 09:00",
      start: "2026-03-01T10:00:00.000Z",
      end: "2026-03-01T10:00:00.000Z",
      hours: 0.5,
    },
  ])("$title", ({ offset, points, utc, start, end, hours }) => {
    const schedule = resolveRouteSchedule({ date: "2026-03-01", utcOffsetMinutes: offset }, points);
    // The expected utc text is cut at its space: ten characters of date, then the time.
    expect(schedule).toEqual({
      scheduledDate: utc.slice(0, 10),
      scheduledTime: utc.slice(11),
      routeStartsAt: new Date(start),
      deliveryWindowEnd: new Date(end),
      estimatedHours: hours,
    });
  });

  const last = point("10:00", "12:00");
  const INCOMPLETE = "Укажите интервал времени полностью";
  const NO_DELIVERY = "Укажите обязательный интервал доставки у последней точки";
  // The rows also fix the order of the checks: date and offset first, then the last point's
  // window, then the points in turn. That is why the row with null instructions still gets the
  // delivery message. In the last row the carrier can't leave the first point before 14:00, which
  // is past the 12:00 end of the next window.
  it.each([
    ["2026-02-30", 180, [point(), last], "Укажите корректную дату маршрута"],
    ["2026-03-01", 845, [point(), last], "Укажите корректную дату маршрута"],
    ["2026-03-01", 90.5, [point(), last], "Укажите корректную дату маршрута"],
    ["2026-03-01", 180, [last], NO_DELIVERY],
    ["2026-03-01", 180, [{ instructions: null }, point("10:00")], NO_DELIVERY],
    ["2026-03-01", 180, [{ instructions: "  " }, last], "Укажите, что сделать на каждой точке"],
    ["2026-03-01", 180, [point("", "09:00"), last], INCOMPLETE],
    ["2026-03-01", 180, [point("9:00", "09:30"), last], INCOMPLETE],
    [
      "2026-03-01",
      180,
      [point("12:00", "12:00"), last],
      "Конец интервала должен быть позже начала",
    ],
    [
      "2026-03-01",
      180,
      [point("14:00", "16:00"), last],
      "Интервалы точек должны допускать проезд по порядку маршрута",
    ],
  ])("%s, offset %s, %j is refused", (date, utcOffsetMinutes, points, message) => {
    // Passing an Error compares the whole message; a plain string would also accept a longer
    // message that contains it.
    expect(() => resolveRouteSchedule({ date, utcOffsetMinutes }, points)).toThrow(
      new Error(message),
    );
  });
});

describe("a route as sent", () => {
  // An issue about the route as a whole has an empty path, so its text begins with ": ". A route
  // that passes gives an empty list.
  const issues = (...points: [string, string?, string?][]) =>
    RouteInputSchema.safeParse(
      points.map(([operation, windowFrom, windowTo]) => ({
        operation,
        address: "Тверская, 1",
        location: { lat: 55.7, lng: 37.6 },
        windowFrom,
        windowTo,
      })),
    ).error?.issues.map(({ path, message }) => `${path.join(".")}: ${message}`) ?? [];

  it("runs from a loading point to an unloading point", () => {
    expect(issues(["pickup"], ["both"])).toEqual([]);
    expect(issues(["dropoff"], ["dropoff"])).toEqual([
      "0.operation: Первая точка маршрута — всегда «Забрать»",
      ": Нужна хотя бы одна точка погрузки",
    ]);
    expect(issues(["pickup"])).toEqual([
      ": В маршруте минимум 2 точки",
      ": Нужна хотя бы одна точка разгрузки",
    ]);
    expect(issues(...Array.from({ length: 11 }, (): [string] => ["pickup"]), ["dropoff"])).toEqual([
      ": В маршруте максимум 10 точек",
    ]);
  });

  it("has windows that end after they begin", () => {
    // The first window begins and ends at 12:00 and passes the schema, although
    // resolveRouteSchedule refuses such a window.
    expect(issues(["pickup", "12:00", "12:00"], ["dropoff", "12:30", "12:00"])).toEqual([
      "1.windowTo: Окно заканчивается раньше, чем начинается",
    ]);
    expect(issues(["pickup", "24:00"], ["dropoff"])).toEqual([
      "0.windowFrom: Формат времени: ЧЧ:ММ",
    ]);
  });
});
