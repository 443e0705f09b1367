/*
 * Draws one stop as an accordion with its address, facts, photos and the performer's controls. The
 * parent decides through `place` whether it starts open and whether it is the next one, and it
 * also keeps the state of arrivals and photos. The cargo version of the route picks one of two
 * sets of controls, and the type size decides where they stand in the column. `StopFacts` gets all
 * points of the route besides its own, because the cargo figures of a stop are worked out with
 * them.
 */
import type { RoutePointView, RouteView } from "@quorvel/contract/route";
import { routeCargoMetrics } from "@quorvel/contract/route-metrics";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Accordion } from "#/ui/kit/Accordion";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { addressLineForDisplay } from "../address";
import { CargoPointActions } from "../cargo/CargoPointActions";
import { RouteBriefPhotos } from "../RouteBriefPhotos";
import { ArrivalControls } from "./ArrivalControls";
import { CopyableAddress } from "./CopyableAddress";
import { RouteCargoParameters } from "./RouteCargoParameters";
import { RouteContact } from "./RouteContact";
import { arrivalText, pointLabel, RoutePointHeader } from "./RoutePointHeader";
import { timeWindow } from "./timeWindow";
import type { useArrivalPhotos } from "./useArrivalPhotos";

type Props = {
  taskId: string;
  route: RouteView;
  point: RoutePointView;
  /** A folded stop opens by a press. The next stop is open, with large type and the main button. */
  place: "next" | "open" | "folded";
  /** The performer may mark arrivals and what happens to the cargo. */
  arriveEnabled: boolean;
  arriving: boolean;
  onArrive: () => void;
  /**
   * One object serves all stops of a route: `cameraSeq` names the stop whose camera is open, and
   * `shown` holds further photos by `seq`. Those are drawn after the stop's own
   * `arrivalPhotoUrls`.
   */
  arrivalPhotos: ReturnType<typeof useArrivalPhotos>;
  /**
   * Reaches only `CargoPointActions`, so it is not used for routes with another cargo version.
   */
  onCargoPhotosPending: (seq: number, kind: "received" | "delivered") => void;
};

/**
 * A font scale, where 1 is the normal size. At 1.5 or more the next stop shows its controls right
 * under the address; at 1.3 they stay last.
 */
const LARGE_TYPE = 1.5;

/** Everything about one stop: where, what, who, when, and what the performer does there. */
export function RoutePoint(props: Props) {
  const { taskId, route, point, place, arriveEnabled, arriving, onArrive, arrivalPhotos } = props;
  const isNext = place === "next";
  const { colors } = useTheme();
  const { seq, operation, arrivedAt } = point;
  const address = addressLineForDisplay(point.address);
  const testID = `task-route-point-${seq}`;
  // In very large type the facts of a stop fill a screen, and its button would lie below them.
  const isActionFirst = useWindowDimensions().fontScale >= LARGE_TYPE && isNext;
  // For version 6 the cargo actions are drawn whatever the state, and `enabled` tells them whether
  // marking is allowed. For other versions the arrival controls are there only while marking is
  // allowed and `arrivedAt` is empty. Otherwise this is `false`, which React draws as nothing, so
  // it can go into either place below without a check.
  const actions =
    route.cargoVersion === 6 ? (
      <CargoPointActions
        taskId={taskId}
        point={point}
        facts={route.facts ?? []}
        enabled={arriveEnabled}
        isNext={isNext}
        onArrive={onArrive}
        arriving={arriving}
        onCargoPhotosPending={props.onCargoPhotosPending}
      />
    ) : (
      arriveEnabled &&
      !arrivedAt && (
        <ArrivalControls
          seq={seq}
          isNext={isNext}
          onArrive={onArrive}
          arriving={arriving}
          onAddPhoto={() => void arrivalPhotos.add(seq)}
          cameraOpen={arrivalPhotos.cameraSeq === seq}
        />
      )
    );
  // The two conditions on `isActionFirst` are opposites, so the controls appear once. After the
  // arrival the label tells its time instead of the address, and the summary is left out.
  return (
    <View
      testID={testID}
      style={[styles.point, { borderTopColor: colors.border }, isNext && styles.next]}
    >
      <Accordion
        startsOpen={place !== "folded"}
        label={`${pointLabel(seq, operation)}, ${arrivedAt ? arrivalText(arrivedAt) : address}`}
        header={<RoutePointHeader seq={seq} operation={operation} arrivedAt={arrivedAt} />}
        summary={
          !arrivedAt && (
            <Text variant="label" numberOfLines={2} style={styles.address}>
              {address}
            </Text>
          )
        }
        testID={testID}
      >
        <CopyableAddress seq={seq} address={point.address} isLarge={isNext} />
        {isActionFirst && actions}
        <StopFacts point={point} points={route.points} />
        <RouteBriefPhotos
          urls={[...point.arrivalPhotoUrls, ...(arrivalPhotos.shown[seq] ?? [])]}
          label={task_route.open_event_photo}
        />
        {!isActionFirst && actions}
      </Accordion>
    </View>
  );
}

function StopFacts({ point, points }: { point: RoutePointView; points: RoutePointView[] }) {
  // `RouteCargoParameters` draws nothing for missing metrics, so both sides are passed on without
  // a look at the operation.
  const { loadMetrics, unloadMetrics } = routeCargoMetrics(point, points);
  const mixed = point.operation === "both";
  // May be empty, and then the calendar row is left out.
  const window = timeWindow(point);
  return (
    <>
      {point.addressDetails ? (
        <InfoRow icon="info" tone="primary">
          {point.addressDetails}
        </InfoRow>
      ) : null}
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
      {window && (
        <InfoRow icon="calendar" tone="primary">
          {window}
        </InfoRow>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  point: { paddingTop: space.line, borderTopWidth: StyleSheet.hairlineWidth },
  next: { paddingTop: 0, borderTopWidth: 0 },
  // Below the name of the stop, not below its number.
  address: { marginLeft: 30 + space.item, marginBottom: space.line },
});
