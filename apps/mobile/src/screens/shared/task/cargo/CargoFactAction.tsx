import type { CargoFactView } from "@quorvel/contract/cargo";
import { type OutboxItem, useOutbox } from "../../../../session/outbox";
import { CargoFactEntry } from "./CargoFactEntry";
import { type CargoItem, RecordedFact } from "./RecordedFact";
import { useFactForm } from "./useFactForm";

type Props = {
  taskId: string;
  seq: number;
  kind: CargoFactView["kind"];
  fact: CargoFactView | undefined;
  enabled: boolean;
  expected: number | null;
  onPhotosPending: () => void;
};

/** One handover of cargo: what was recorded of it, or the way to record it. */
export function CargoFactAction(props: Props) {
  const { kind, fact, enabled, expected } = props;
  const waiting = useQueued("task.cargo", props);
  const photosWaiting = useQueued("task.cargo.photos", props);
  const form = useFactForm(props);
  if (fact || waiting) return <RecordedFact {...{ kind, fact, waiting, photosWaiting }} />;
  return enabled ? <CargoFactEntry kind={kind} expected={expected} form={form} /> : null;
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
