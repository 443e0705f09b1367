import type { CargoFactView } from "@quorvel/contract/cargo";
import type { CargoPointDetails } from "@quorvel/contract/cargo-point";
import type { OutboxItem } from "#/session/outbox";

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
  // A map counts each point once: a fact that was just sent may still be in the outbox as well.
  const received = new Map(
    facts
      .filter((fact) => fact.kind === "received" && sources.has(fact.seq))
      .map(({ seq, places }) => [seq, places]),
  );
  if (sources.size === 0 || received.size < sources.size) return null;
  return [...received.values()].reduce((total, places) => total + places, 0);
}

/** Cargo facts that wait in the outbox, without those that the server refused. */
export const queuedFacts = (items: readonly OutboxItem[], taskId: string): Fact[] =>
  items.flatMap((item) =>
    item.kind === "task.cargo" && item.taskId === taskId && item.state !== "conflicted"
      ? item.payload
      : [],
  );
