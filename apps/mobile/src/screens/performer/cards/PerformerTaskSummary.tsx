import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { formatAboutPrice, formatRub } from "#/i18n/money";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { HourlyRate } from "#/screens/shared/task/HourlyRate";
import { TaskFacts } from "#/screens/shared/task/TaskFacts";
import { TaskRouteCard } from "#/screens/shared/task/TaskRouteCard";
import { Text } from "#/ui/kit/Text";
import { NetAmount } from "./NetAmount";
import { performerFeeHint } from "./priceHints";

type Props = {
  task: TaskPerformerAcceptedView;
  showMap?: boolean;
  showPayout?: boolean;
  /** The performer may mark arrivals at the points of the route. */
  routeArriveEnabled?: boolean;
  /** When the performer may begin to mark arrivals; null if they already may, or never can. */
  routeArrivalOpensAt?: Date | null;
  /** `WayToTask` above this summary shows the address already. */
  hasPlaceAbove?: boolean;
};

/** What the performer took on: the task, its place and time, the money, and a cargo's route. */
export function PerformerTaskSummary({
  task,
  showMap = false,
  showPayout = true,
  routeArriveEnabled = false,
  routeArrivalOpensAt = null,
  hasPlaceAbove = false,
}: Props) {
  const route = (
    <TaskRouteCard
      requireFull
      taskId={task.id}
      category={task.category}
      subcategoryCode={task.subcategoryId}
      taskStatus={task.status}
      arriveEnabled={routeArriveEnabled}
      arrivalOpensAt={routeArrivalOpensAt}
      showUserPosition={routeArriveEnabled}
    />
  );
  // On the road the performer needs the next stop first.
  const isDriving = routeArriveEnabled || routeArrivalOpensAt !== null;
  return (
    <>
      {isDriving && route}
      <TaskFacts
        task={task}
        hasMap={showMap && task.category !== "CARGO"}
        hasAddress={!hasPlaceAbove}
        meetingPlace={task.meetingPoint?.text}
      >
        {showPayout && <Payout task={task} />}
      </TaskFacts>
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
      <HourlyRate task={task} text={accepted.rate_hint} />
    </>
  );
}
