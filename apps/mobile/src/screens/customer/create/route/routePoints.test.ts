import { expect, test } from "vitest";
import {
  makeRoutePoint,
  normalizeRoutePickups,
  type RoutePointDraft,
  routeTotalMeters,
} from "./routePoints";
import { routePointCompletion } from "./routeProgress";

const point = (key: string, fields: Partial<RoutePointDraft>): RoutePointDraft => ({
  ...makeRoutePoint("dropoff"),
  key,
  ...fields,
});
const links = (points: RoutePointDraft[]) => points.map(({ pickupKeys }) => pickupKeys);

test("a batch can only be unloaded after it was loaded", () => {
  const from = point("a", { operation: "pickup" });
  const over = point("b", { operation: "both", pickupKeys: ["a"] });
  const to = point("c", { pickupKeys: ["a", "b"] });
  const route = [from, over, to];
  expect(normalizeRoutePickups(route)).toBe(route);
  expect(links(normalizeRoutePickups([from, to, over]))).toEqual([undefined, ["a"], ["a"]]);
  const unloadedThere = point("b", { operation: "dropoff", pickupKeys: ["a"] });
  expect(links(normalizeRoutePickups([from, unloadedThere, to]))).toEqual([
    undefined,
    ["a"],
    ["a"],
  ]);
});

test("the length joins the points that have a place", () => {
  const at = (lat: number) => ({ location: { lat, lng: 35.9 } });
  const route = [point("a", {}), point("b", {}), point("c", at(56.95))];
  const meters = routeTotalMeters(route, { lat: 56.85, lng: 35.9 });
  expect(Math.round(meters / 100)).toBe(111);
});

test("a point that unloads and loads has the questions of both", () => {
  const both = point("b", { operation: "both", pickupKeys: ["a"], loader: "third_party" });
  const route = [point("a", {}), both, point("c", {})];
  // Ten questions: place and instructions; for loading the title, packages, weight, length, loader
  // and the loader's name; for unloading the unloader and the batches.
  expect(routePointCompletion(both, 1, route, null)).toEqual({ filled: 2, total: 10 });
});
