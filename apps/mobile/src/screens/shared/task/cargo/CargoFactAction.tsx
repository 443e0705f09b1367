import type { CargoFactView } from "@quorvel/contract/cargo";
import type { RoutePointView } from "@quorvel/contract/route";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { CargoFactEntry } from "./CargoFactEntry";
import { expectedPlaces, queuedFacts } from "./expectedPlaces";
import { type CargoItem, RecordedFact } from "./RecordedFact";
import { useFactForm } from "./useFactForm";

type Props = {
  taskId: string;
  seq: number;
  kind: CargoFactView["kind"];
  enabled: boolean;
  isNext: boolean;
  cargo: RoutePointView["cargo"];
  /** The facts of the whole route, not only of this point. */
  facts: readonly CargoFactView[];
  onPhotosPending: () => void;
};

/** One handover of cargo: what was recorded of it, or the way to record it. */
export function CargoFactAction(props: Props) {
  const { taskId, seq, kind, cargo, facts, enabled, isNext } = props;
  const fact = facts.find((each) => each.seq === seq && each.kind === kind);
  const waiting = useQueued("task.cargo", props);
  const photosWaiting = useQueued("task.cargo.photos", props);
  const expected = useOutbox(({ items }) =>
    expectedPlaces(kind, cargo, [...facts, ...queuedFacts(items, taskId)]),
  );
  const form = useFactForm({ ...props, expected });
  if (fact || waiting) return <RecordedFact {...{ kind, fact, waiting, photosWaiting }} />;
  return enabled ? <CargoFactEntry {...{ kind, expected, form, isNext }} /> : null;
}

function useQueued(itemKind: CargoItem["kind"], { taskId, seq, kind }: Props) {
  const isIt = (item: OutboxItem): item is CargoItem =>
    (item.kind === "task.cargo" || item.kind === "task.cargo.photos") &&
    item.kind === itemKind &&
    item.taskId === taskId &&
    item.payload.seq === seq &&
    item.payload.kind === kind;
  return useOutbox(({ items }) => items.find(isIt));
}
