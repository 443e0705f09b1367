import { expect, test } from "vitest";
import { nearestRoutePoint } from "./routePoints";

/** A degree of latitude is 111 km, so a metre is about 0.000009 of it. */
const north = (meters: number) => ({ lat: 56.85 + meters / 111_195, lng: 35.9 });

test("the tapped point wins only among points at the same place", () => {
  const at = (seq: number, meters: number) => ({ seq, location: north(meters) });
  expect(nearestRoutePoint([at(1, 10), at(2, 10.6)], north(0), 2)?.seq).toBe(2);
  expect(nearestRoutePoint([at(1, 10), at(2, 11.5)], north(0), 2)?.seq).toBe(1);
  expect(nearestRoutePoint([at(2, 10), at(1, 10)], north(0))?.seq).toBe(1);
  expect(nearestRoutePoint([at(1, 501)], north(0), 1)).toBeUndefined();
});
