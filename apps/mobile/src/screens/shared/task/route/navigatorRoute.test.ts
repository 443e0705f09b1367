import { expect, test } from "vitest";
import { buildYandexNavigatorRouteUrl, orderCargoNavigatorPoints } from "./navigatorRoute";

const stop = (seq: number, lat: number, lng: number, arrivedAt: string | null = null) => ({
  seq,
  location: { lat, lng },
  arrivedAt,
});

test("a navigator leads to the nearest stop that is left, then along the route", () => {
  const here = { lat: 56.8, lng: 35.9 };
  const points = [
    stop(4, 57.1, 36.2),
    stop(1, 56.8, 35.9, "2026-05-01T10:00:00Z"),
    stop(2, 57.5, -0.25),
    stop(3, 56.9, 36.1),
  ];
  const ordered = orderCargoNavigatorPoints(points, here);
  expect(ordered.map(({ seq }) => seq)).toEqual([3, 2, 4]);
  expect(buildYandexNavigatorRouteUrl(here, ordered)).toBe(
    "yandexnavi://build_route_on_map?lat_from=56.8&lon_from=35.9&lat_via_0=56.9&lon_via_0=36.1" +
      "&lat_via_1=57.5&lon_via_1=-0.25&lat_to=57.1&lon_to=36.2",
  );
  expect(buildYandexNavigatorRouteUrl(here, [])).toBeNull();
});
