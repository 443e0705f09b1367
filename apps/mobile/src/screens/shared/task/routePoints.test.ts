import type { CargoPointDetails } from "@quorvel/contract/cargo-point";
import { expect, test } from "vitest";
import { nearestRoutePoint, routeCargoMetrics } from "./routePoints";

/** A degree of latitude is 111 km, so a metre is about 0.000009 of it. */
const north = (meters: number) => ({ lat: 56.85 + meters / 111_195, lng: 35.9 });

test("the tapped point wins only among points at the same place", () => {
  const at = (seq: number, meters: number) => ({ seq, location: north(meters) });
  expect(nearestRoutePoint([at(1, 10), at(2, 10.6)], north(0), 2)?.seq).toBe(2);
  expect(nearestRoutePoint([at(1, 10), at(2, 11.5)], north(0), 2)?.seq).toBe(1);
  expect(nearestRoutePoint([at(2, 10), at(1, 10)], north(0))?.seq).toBe(1);
  expect(nearestRoutePoint([at(1, 501)], north(0), 1)).toBeUndefined();
});

test("a point sums up what it loads and what it unloads", () => {
  const cargo = (details: Partial<CargoPointDetails>) =>
    ({ pickupSeqs: [], ...details }) as CargoPointDetails;
  const points = [
    { seq: 1, operation: "pickup", cargo: cargo({ estimatedWeightKg: "0.1", lengthM: "2" }) },
    { seq: 2, operation: "pickup", cargo: cargo({ estimatedWeightKg: "0.2", volumeM3: "1.5" }) },
    { seq: 3, operation: "both", cargo: cargo({ lengthM: "4", pickupSeqs: [1, 2, 2] }) },
  ] as const;
  expect(routeCargoMetrics(points[2], points)).toEqual({
    loadMetrics: {
      weightKg: { value: null, complete: false },
      lengthM: { value: 4, complete: true },
      volumeM3: { value: null, complete: false },
    },
    unloadMetrics: {
      weightKg: { value: 0.3, complete: true },
      lengthM: { value: 2, complete: false },
      volumeM3: { value: 1.5, complete: false },
    },
  });
  expect(routeCargoMetrics(points[0], points).unloadMetrics).toBeNull();
});
