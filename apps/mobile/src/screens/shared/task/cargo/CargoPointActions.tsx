import type { CargoFactView } from "@quorvel/contract/cargo";
import type { RoutePointView } from "@quorvel/contract/route";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { useOutbox } from "#/session/outbox";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { LocatingHint } from "../LocatingHint";
import { queuedArrival, refusedStart } from "../route/queuedArrival";
import { useWaitingText } from "../useWaitingText";
import { CargoFactAction } from "./CargoFactAction";
import { queuedFacts } from "./expectedPlaces";
import { handoversAt, openHandovers } from "./handovers";

type Props = {
  taskId: string;
  point: RoutePointView;
  facts: readonly CargoFactView[];
  /** The performer may record something; others only read. */
  enabled: boolean;
  /** The point's next step has the screen's main button. */
  isNext: boolean;
  onArrive: () => void;
  arriving?: boolean;
  /** Called after a cargo fact was recorded whose photos are sent later. */
  onCargoPhotosPending: (seq: number, kind: CargoFactView["kind"]) => void;
};

/** The arrival at a point, and then what happened to the cargo there. */
export function CargoPointActions(props: Props) {
  const { taskId, point, facts, enabled, isNext, onArrive, arriving = false } = props;
  const arrival = useOutbox(({ items }) => queuedArrival(items, taskId, point.seq));
  const isRefused = arrival?.state === "conflicted";
  const isStartRefused = useOutbox(
    ({ items }) => refusedStart(items, taskId)?.payload.seq === point.seq,
  );
  const standing = useWaitingText(arrival, {
    conflict: isStartRefused
      ? "Прибытие не принято. Отметьтесь ещё раз."
      : "Прибытие не принято сервером — проверьте очередь отправки.",
    sending: task_route.sending_arrival,
    saved: task_route.arrival_saved_offline,
  });
  const hasArrived = Boolean(point.arrivedAt || (arrival && !isRefused));
  const nextKind = useOutbox(
    ({ items }) => openHandovers(point, [...facts, ...queuedFacts(items, taskId)])[0],
  );
  return (
    <View style={styles.column}>
      {arrival && (
        <Text variant="label" color={isRefused ? "danger" : "textSecondary"}>
          {standing}
        </Text>
      )}
      {enabled && !hasArrived && (
        <Button
          label={task_route.arrive}
          variant={isNext ? "primary" : "secondaryOutlined"}
          loading={arriving}
          disabled={arrival !== undefined && !isStartRefused}
          onPress={onArrive}
          testID={`task-route-arrive-${point.seq}`}
        />
      )}
      {arriving && <LocatingHint />}
      {handoversAt(point).map((kind) => (
        <CargoFactAction
          key={kind}
          taskId={taskId}
          seq={point.seq}
          kind={kind}
          cargo={point.cargo}
          facts={facts}
          enabled={enabled && hasArrived}
          isNext={isNext && kind === nextKind}
          onPhotosPending={() => props.onCargoPhotosPending(point.seq, kind)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.row, marginTop: space.row } });
