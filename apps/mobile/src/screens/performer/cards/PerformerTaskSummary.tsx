import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../i18n/fill";
import { formatAboutPrice, formatRub } from "../../../i18n/money";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { formatHoursPretty } from "../../../i18n/schedule";
import { Card } from "../../../ui/kit/Card";
import { InfoRow } from "../../../ui/kit/InfoRow";
import { Text } from "../../../ui/kit/Text";
import { TaskLocationMap } from "../../../ui/map/TaskLocationMap";
import { space } from "../../../ui/metrics";
import { placeLine } from "../../shared/task/address";
import { plannedTime } from "../../shared/task/plannedTime";
import { TaskRouteCard } from "../../shared/task/TaskRouteCard";
import { NetAmount } from "./NetAmount";
import { performerFeeHint } from "./priceHints";

type Props = {
  task: TaskPerformerAcceptedView;
  showMap?: boolean;
  showPayout?: boolean;
  /** The performer may mark arrivals at the points of the route. */
  routeArriveEnabled?: boolean;
  /** When they may, while that is still to come. */
  routeArrivalOpensAt?: Date | null;
  /** Another stop is the next one now. */
  onNextStop?: () => void;
  /** The screen shows the place by itself. */
  hasPlaceAbove?: boolean;
};

/** What the performer took on: the task, its place and time, the money, and the route of a cargo. */
export function PerformerTaskSummary({
  task,
  showMap = false,
  showPayout = true,
  routeArriveEnabled = false,
  routeArrivalOpensAt = null,
  onNextStop,
  hasPlaceAbove = false,
}: Props) {
  const { category, subcategoryId, location, meetingPoint } = task;
  const route = (
    <TaskRouteCard
      requireFull
      taskId={task.id}
      category={category}
      subcategoryCode={subcategoryId}
      taskStatus={task.status}
      arriveEnabled={routeArriveEnabled}
      arrivalOpensAt={routeArrivalOpensAt}
      showUserPosition={routeArriveEnabled}
      {...(onNextStop && { onNextStop })}
    />
  );
  // Whoever drives a route needs its next stop first.
  const isDriving = routeArriveEnabled || routeArrivalOpensAt !== null;
  return (
    <>
      {isDriving && route}
      <Card style={styles.card}>
        <Text role="heading" variant="cardTitle">
          {task.title}
        </Text>
        {task.description ? <Text>{task.description}</Text> : null}
        {showMap && category !== "CARGO" && (
          <TaskLocationMap
            lat={location.lat}
            lng={location.lng}
            category={category}
            subcategoryCode={subcategoryId}
            meetingPoint={meetingPoint ?? null}
          />
        )}
        <View>
          {!hasPlaceAbove && (
            <InfoRow icon="map-pin" tone="primary">
              {placeLine(task)}
            </InfoRow>
          )}
          {meetingPoint?.text ? (
            <InfoRow icon="users" tone="primary">
              {meetingPoint.text}
            </InfoRow>
          ) : null}
          <InfoRow icon="calendar" tone="primary">
            {plannedTime(task)}
          </InfoRow>
        </View>
        {showPayout && <Payout task={task} />}
      </Card>
      {!isDriving && route}
    </>
  );
}

function Payout({ task }: { task: TaskPerformerAcceptedView }) {
  return (
    <>
      <NetAmount label={accepted.net_label} amount={formatAboutPrice(task.performerNetKop)} />
      <Text variant="label" color="textSecondary">
        {performerFeeHint({
          taxKind: task.performerTaxKind,
          feeRate: task.performerFeeRate,
          gross: formatRub(task.pricePerformerKop),
          customer: task.customerPartyKind,
        })}
      </Text>
      {task.hourlyRateKop ? (
        <Text variant="label" color="textSecondary">
          {fill(accepted.rate_hint, {
            rate: formatRub(task.hourlyRateKop),
            hours: formatHoursPretty(task.estimatedHours),
          })}
        </Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: space.item } });
