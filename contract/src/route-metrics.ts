/*
 * Works out the weight, length and volume of what a point loads and, separately, of what it
 * unloads. The batches unloaded are found through pickupSeqs, which name earlier points of the
 * route. Each list of batches then goes through summary() to figure(), which combines the known
 * values and tells whether they cover the whole list.
 */
import type { CargoPointDetails } from "./cargo-point";
import type { RouteCargoMetrics, RoutePointView } from "./route";
import { isLoading, isUnloading } from "./route-operation";

type CargoStop = Pick<RoutePointView, "seq" | "operation" | "cargo">;
type Batch = CargoPointDetails | null | undefined;

/** How much is loaded and unloaded at a point; null for what doesn't happen there. */
export function routeCargoMetrics(point: CargoStop, points: readonly CargoStop[]) {
  const { seq, operation, cargo } = point;
  // The number must belong to an earlier point that loads; otherwise nothing is found.
  const source = (batch: number) =>
    points.find((other) => other.seq === batch && batch < seq && isLoading(other.operation));
  // The Set keeps a repeated number from counting twice. An unmatched number stays in the list as
  // undefined, which makes the figures incomplete.
  const unloaded = [...new Set(cargo?.pickupSeqs)].map((batch) => source(batch)?.cargo);
  return {
    loadMetrics: isLoading(operation) ? summary([cargo]) : null,
    unloadMetrics: isUnloading(operation) ? summary(unloaded) : null,
  };
}

function summary(batches: Batch[]): RouteCargoMetrics | null {
  if (batches.length === 0) return null;
  return {
    weightKg: figure(batches, "estimatedWeightKg", sum),
    lengthM: figure(batches, "lengthM", (values) => Math.max(...values)),
    volumeM3: figure(batches, "volumeM3", sum),
  };
}

function figure(
  batches: Batch[],
  field: "estimatedWeightKg" | "lengthM" | "volumeM3",
  combine: (values: number[]) => number,
) {
  // Missing, unreadable, zero and negative figures drop out here: "2" and null give the value 2
  // with complete false.
  const values = batches
    .map((cargo) => Number(cargo?.[field] ?? Number.NaN))
    .filter((value) => Number.isFinite(value) && value > 0);
  return {
    value: values.length > 0 ? combine(values) : null,
    complete: values.length === batches.length,
  };
}

/** Exact to a thousandth: floating-point numbers would make 0.1 + 0.2 more than 0.3. */
const sum = (values: number[]): number =>
  values.reduce((total, value) => total + Math.round(value * 1000), 0) / 1000;
