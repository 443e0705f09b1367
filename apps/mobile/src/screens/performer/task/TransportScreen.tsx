/*
 * Shows one task to its performer both before and during the work, choosing its parts by the
 * task's status. The task id from the route parameters drives the live updates, the query and the
 * cards, while the narrowed task decides between the content and a loading indicator. The offline
 * banner is pinned outside that choice, so it needs only the id and is there during loading too.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useTaskAsPerformer } from "../../../api/tasks";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { in_progress } from "../../../i18n/ru/mode/performer/in_progress";
import type { PerformerStackParams } from "../../../navigation/params";
import { useParams } from "../../../navigation/useParams";
import { useStack } from "../../../navigation/useStack";
import { OfflineStatusBanner } from "../../../offline/OfflineStatusBanner";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { ChatButton } from "../../shared/task/ChatButton";
import { PriceOfferCard } from "../../shared/task/PriceOfferCard";
import { ProposePriceCard } from "../../shared/task/ProposePriceCard";
import { TaskIncidentCard } from "../../shared/task/TaskIncidentCard";
import { TaskSupportButton } from "../../shared/task/TaskSupportButton";
import { useTaskLive } from "../../shared/task/useTaskLive";
import { Chrome } from "../cards/Chrome";
import { PerformerTaskSummary } from "../cards/PerformerTaskSummary";

/** The task and its route, until the stages of a performer's work have screens of their own. */
export function TransportScreen() {
  const navigation = useStack<PerformerStackParams>();
  const { taskId } = useParams("PerformerInProgress");
  useTaskLive(taskId);
  const detail = useTaskAsPerformer(taskId).data;
  // Only the "performer-accepted" view carries the task this screen draws. With no data yet, or
  // with another role, the task stays undefined: the loading indicator is shown and the title
  // falls back to the one for work in progress.
  const task = detail?.role === "performer-accepted" ? detail.task : undefined;
  return (
    <Chrome
      title={task?.status === "accepted" ? accepted.title : in_progress.title}
      onBack={navigation.goBack}
      pinned={<OfflineStatusBanner taskId={taskId} />}
    >
      {task ? (
        <>
          <TaskIncidentCard taskId={taskId} />
          {task.status === "accepted" && <AnotherPrice task={task} />}
          <PerformerTaskSummary task={task} routeArriveEnabled />
          <ChatButton
            taskId={taskId}
            label={in_progress.chat_btn}
            onPress={() => navigation.navigate("ChatTask", { taskId })}
            testID="perf-in-progress-chat"
          />
          <TaskSupportButton taskId={taskId} />
        </>
      ) : (
        <LoadingIndicator />
      )}
    </Chrome>
  );
}

/**
 * The price cards, rendered only while the status is "accepted"; once work has begun, they leave
 * this screen.
 */
const AnotherPrice = ({ task }: { task: TaskPerformerAcceptedView }) => (
  <>
    <PriceOfferCard taskId={task.id} role="performer" testID="perf-accepted-price-offer" />
    <ProposePriceCard
      taskId={task.id}
      role="performer"
      pricePerformerKop={task.pricePerformerKop}
      hourlyRateKop={task.hourlyRateKop}
      estimatedHours={task.estimatedHours}
      performerFeeRate={task.performerFeeRate}
      testID="perf-accepted-price-propose"
    />
  </>
);
