/*
 * Shows the customer a task while the work on it runs. The outer component gets the task from
 * useStageTask; as long as there is none, it draws just the titled chrome and hands it the query.
 * Once there is a task, the inner component fills the chrome: the running time, a reported
 * incident and a carrier's map in the head, the details in the body, the chat button in the bar.
 * Whether the category counts as transport decides the title, the map and the text under the
 * running time.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useCategoryRequiresIp } from "#/api/categories";
import { fill } from "#/i18n/fill";
import { customer } from "#/i18n/ru/mode/customer";
import { in_progress } from "#/i18n/ru/mode/customer/in_progress";
import { task_route } from "#/i18n/ru/task_route";
import { formatDurationMs } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { TaskSupportButton } from "#/screens/shared/task/TaskSupportButton";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { StateHead } from "#/ui/kit/StateHead";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useNow } from "#/ui/useNow";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { TimingsCard } from "../cards/TimingsCard";
import { useDeliveryDelay } from "../cards/useDeliveryDelay";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useStageTask } from "../stage/useStageTask";
import { CarrierMap } from "./CarrierMap";
import { IncidentBand } from "./IncidentBand";
import { PerformerBlock } from "./PerformerBlock";
import { TroubleActions } from "./TroubleActions";

/** The work is being done. */
export function CustInProgressScreen() {
  const { taskId, query, task } = useStageTask("CustInProgress");
  // Must stay above the branch: React needs the same hooks in each render, with or without a task.
  useTaskLive(taskId);
  return task ? (
    <RunningTask task={task} />
  ) : (
    <ScreenChrome title={in_progress.title} taskId={taskId} missing={query} />
  );
}

/**
 * A component of its own because its hooks take their arguments from a loaded task, which the
 * parent may not have yet.
 */
function RunningTask({ task }: { task: TaskCustomerView }) {
  const taskId = task.id;
  const navigation = useStack<CustomerStackParams>();
  const isTransport = useCategoryRequiresIp(task.category, task.subcategoryId);
  return (
    <ScreenChrome
      title={isTransport ? task_route.transport_in_progress : in_progress.title}
      taskId={taskId}
      head={
        <>
          <RunningHead task={task} isTransport={isTransport} />
          <IncidentBand taskId={taskId}>
            <TaskSupportButton taskId={taskId} />
          </IncidentBand>
          {isTransport && <CarrierMap task={task} />}
        </>
      }
      bar={
        <ChatButton
          taskId={taskId}
          label={in_progress.chat_btn}
          variant="primary"
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="cust-inprogress-chat"
        />
      }
    >
      {task.inProgressStuckLevel > 0 && (
        <InlineNotice tone="error" title={in_progress.stuck_title} body={in_progress.stuck_body} />
      )}
      <PerformerBlock task={task} />
      <TaskSummaryBlock isFollowed task={task} />
      <TimingsCard task={task} />
      <TroubleActions task={task} />
    </ScreenChrome>
  );
}

/** How long the work has lasted, and whether a cargo is late. */
function RunningHead({ task, isTransport }: { task: TaskCustomerView; isTransport: boolean }) {
  // One reading of the clock serves both the delay and the elapsed time, so the two agree within a
  // render.
  const now = useNow(30_000);
  const deliveryDelay = useDeliveryDelay(task, now);
  // A task without a start time counts from now and shows a duration of zero.
  const started = task.startedAt === null ? now : Date.parse(task.startedAt);
  // The phone's clock may run behind the one that set startedAt. A start at 12:00:20 read at
  // 12:00:05 gives -15 s, which is raised to 0.
  const label = formatDurationMs(Math.max(0, now - started));
  return (
    <StateHead
      tone="working"
      icon="play"
      title={fill(customer.countdown_elapsed, { label })}
      ticks
      body={isTransport ? deliveryDelay : in_progress.subtitle}
    />
  );
}
