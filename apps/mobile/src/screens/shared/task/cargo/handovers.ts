import type { CargoFactView } from "@quorvel/contract/cargo";
import type { RoutePointView } from "@quorvel/contract/route";
import { isLoading, isUnloading } from "@quorvel/contract/route-operation";

type Kind = CargoFactView["kind"];

/** What happens to the cargo at a stop. */
export const handoversAt = ({ operation }: Pick<RoutePointView, "operation">): Kind[] => [
  ...(isLoading(operation) ? (["received"] as const) : []),
  ...(isUnloading(operation) ? (["delivered"] as const) : []),
];

/** The handovers at the point that nobody has recorded yet. */
export const openHandovers = (
  point: Pick<RoutePointView, "seq" | "operation">,
  facts: readonly Pick<CargoFactView, "seq" | "kind">[],
): Kind[] =>
  handoversAt(point).filter(
    (kind) => !facts.some((fact) => fact.seq === point.seq && fact.kind === kind),
  );
