import type { CargoFactView } from "@quorvel/contract/cargo";
import type { CargoPointDetails } from "@quorvel/contract/cargo-point";

type Fact = Pick<CargoFactView, "seq" | "kind" | "places">;

/**
 * How many packages there should be: as many as the customer declared, and later as many as were
 * received for this point. Null while that isn't known.
 */
export function expectedPlaces(
  kind: Fact["kind"],
  cargo: Pick<CargoPointDetails, "places" | "pickupSeqs"> | null | undefined,
  facts: readonly Fact[],
): number | null {
  if (!cargo) return null;
  if (kind === "received") return cargo.places;
  const sources = new Set(cargo.pickupSeqs);
  const received = facts.filter((fact) => fact.kind === "received" && sources.has(fact.seq));
  if (sources.size === 0 || received.length < sources.size) return null;
  return received.reduce((total, { places }) => total + places, 0);
}
