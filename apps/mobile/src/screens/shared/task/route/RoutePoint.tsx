import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { routeCargoMetrics } from "@quorvel/contract/route-metrics";
import { StyleSheet, View } from "react-native";
import { task_route } from "../../../../i18n/ru/task_route";
import { space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { Accordion } from "../Accordion";
import { CargoPointActions } from "../cargo/CargoPointActions";
import { InfoRow } from "../InfoRow";
import { RouteBriefPhotos } from "../RouteBriefPhotos";
import { ArrivalControls } from "./ArrivalControls";
import { CopyableAddress } from "./CopyableAddress";
import { RouteCargoParameters } from "./RouteCargoParameters";
import { RouteContact } from "./RouteContact";
import { pointLabel, RoutePointHeader } from "./RoutePointHeader";
import { timeWindow } from "./timeWindow";
import type { useArrivalPhotos } from "./useArrivalPhotos";

type Props = {
  taskId: string;
  route: RouteView;
  point: RoutePointView;
  /** The performer may mark arrivals and what happens to the cargo. */
  arriveEnabled: boolean;
  arriving: boolean;
  onArrive: () => void;
  arrivalPhotos: ReturnType<typeof useArrivalPhotos>;
  onCargoPhotosPending: (seq: number, kind: "received" | "delivered") => void;
};

/** Everything about one stop: where, what, who, when, and what the performer does there. */
export function RoutePoint(props: Props) {
  const { taskId, route, point, arriveEnabled, arriving, onArrive, arrivalPhotos } = props;
  const { colors } = useTheme();
  const { seq, operation, arrivedAt } = point;
  const testID = `task-route-point-${seq}`;
  return (
    <View testID={testID} style={[styles.point, { borderTopColor: colors.border }]}>
      <Accordion
        startsOpen
        label={pointLabel(seq, operation)}
        header={<RoutePointHeader seq={seq} operation={operation} arrivedAt={arrivedAt} />}
        testID={testID}
      >
        <StopFacts point={point} points={route.points} />
        <RouteBriefPhotos
          urls={[...point.arrivalPhotoUrls, ...(arrivalPhotos.shown[seq] ?? [])]}
          label={task_route.open_event_photo}
        />
        {route.cargoVersion === 6 ? (
          <CargoPointActions
            taskId={taskId}
            point={point}
            facts={route.facts ?? []}
            enabled={arriveEnabled}
            onArrive={onArrive}
            arriving={arriving}
            onCargoPhotosPending={props.onCargoPhotosPending}
          />
        ) : (
          arriveEnabled &&
          !arrivedAt && (
            <ArrivalControls
              seq={seq}
              onArrive={onArrive}
              arriving={arriving}
              onAddPhoto={() => void arrivalPhotos.add(seq)}
              cameraOpen={arrivalPhotos.cameraSeq === seq}
            />
          )
        )}
      </Accordion>
    </View>
  );
}

function StopFacts({ point, points }: { point: RoutePointView; points: RoutePointView[] }) {
  const { loadMetrics, unloadMetrics } = routeCargoMetrics(point, points);
  const mixed = point.operation === "both";
  const window = timeWindow(point);
  return (
    <>
      <CopyableAddress seq={point.seq} address={point.address} />
      {point.addressDetails ? <InfoRow icon="info">{point.addressDetails}</InfoRow> : null}
      {point.title ? (
        <InfoRow icon="tag" tone="primary">
          {point.title}
        </InfoRow>
      ) : null}
      {point.instructions ? (
        <InfoRow icon="clipboard-list" tone="primary">
          {point.instructions}
        </InfoRow>
      ) : null}
      <RouteBriefPhotos urls={point.briefPhotoUrls} />
      {point.cargoDescription ? <InfoRow icon="container">{point.cargoDescription}</InfoRow> : null}
      <RouteCargoParameters metrics={loadMetrics} mixed={mixed} />
      <RouteCargoParameters metrics={unloadMetrics} unloading mixed={mixed} />
      <RouteContact name={point.contactName} phone={point.contactPhone} />
      {window && <InfoRow icon="calendar">{window}</InfoRow>}
    </>
  );
}

const styles = StyleSheet.create({
  point: { paddingTop: space.item, borderTopWidth: StyleSheet.hairlineWidth },
});
