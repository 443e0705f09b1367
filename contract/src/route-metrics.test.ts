/*
 * Checks routeCargoMetrics on one three-point route, whose last point unloads the batches of the
 * first two and loads its own.
 */
import { expect, test } from "vitest";
import type { CargoPointDetails } from "./cargo-point";
import { routeCargoMetrics } from "./route-metrics";

test("a point sums up what it loads and what it unloads", () => {
  // The cast lets a test point name only the figures it needs.
  const cargo = (details: Partial<CargoPointDetails>) =>
    ({ pickupSeqs: [], ...details }) as CargoPointDetails;
  const points = [
    { seq: 1, operation: "pickup", cargo: cargo({ estimatedWeightKg: "0.1", lengthM: "2" }) },
    { seq: 2, operation: "pickup", cargo: cargo({ estimatedWeightKg: "0.2", volumeM3: "1.5" }) },
    { seq: 3, operation: "both", cargo: cargo({ lengthM: "4", pickupSeqs: [1, 2, 2] }) },
  ] as const;
  // Batch 2 is listed twice but counts once: 0.1 + 0.2 gives 0.3. It has no length, so the length
  // of 2 is incomplete.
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
