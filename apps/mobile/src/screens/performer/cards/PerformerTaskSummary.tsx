import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import { fill } from "../../../i18n/fill";
import { formatAboutPrice, formatRub } from "../../../i18n/money";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { formatHoursPretty } from "../../../i18n/schedule";
import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";
import { TaskLocationMap } from "../../../ui/map/TaskLocationMap";
import { space } from "../../../ui/metrics";
import { addressLineForDisplay } from "../../shared/task/address";
import { InfoRow } from "../../shared/task/InfoRow";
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
};

/** What the performer took on: the task, its place and time, the money, and the route of a cargo. */
export function PerformerTaskSummary({
  task,
  showMap = false,
  showPayout = true,
  routeArriveEnabled = false,
  routeArrivalOpensAt = null,
}: Props) {
  const { category, subcategoryId, location, meetingPoint } = task;
  return (
    <>
      <Card style={styles.card}>
        <Text role="heading" variant="cardTitle">
          {task.title}
        </Text>
        {task.description ? <Text color="textSecondary">{task.description}</Text> : null}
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
          <InfoRow icon="map-pin" tone="primary">
            {[addressLineForDisplay(task.addressText), task.addressDetails]
              .filter(Boolean)
              .join(", ")}
          </InfoRow>
          {meetingPoint?.text ? <InfoRow icon="users">{meetingPoint.text}</InfoRow> : null}
          <InfoRow icon="calendar">{plannedTime(task)}</InfoRow>
        </View>
        {showPayout && <Payout task={task} />}
      </Card>
      <TaskRouteCard
        requireFull
        taskId={task.id}
        category={category}
        subcategoryCode={subcategoryId}
        taskStatus={task.status}
        arriveEnabled={routeArriveEnabled}
        arrivalOpensAt={routeArrivalOpensAt}
        showUserPosition={routeArriveEnabled}
      />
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
