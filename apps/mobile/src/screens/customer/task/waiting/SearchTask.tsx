import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { performersNearbyKey } from "#/api/keys";
import { readAgain } from "#/api/request/refresh";
import { usePerformersNearby } from "#/api/tasks";
import { common } from "#/i18n/ru/common";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { TaskQuestionsSection } from "#/screens/shared/task/TaskQuestionsSection";
import { Button } from "#/ui/kit/Button";
import { StateHead } from "#/ui/kit/StateHead";
import { InfoBanner } from "#/ui/notices/InfoBanner";
import { useNow } from "#/ui/useNow";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { askToCancel } from "../stage/askToCancel";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useCancelTask } from "../stage/useCancelTask";
import { ExpiryCountdown } from "./ExpiryCountdown";
import { pluralizeNearby, radiusText, searchHint } from "./search";
import { WaitingMap } from "./WaitingMap";

export function SearchTask({ task }: { task: TaskCustomerView }) {
  const { cancel, isPending } = useCancelTask(task.id);
  return (
    <ScreenChrome title={waiting.title} taskId={task.id} head={<SearchHead task={task} />}>
      {task.wasCancelledByPerformer && (
        <InfoBanner text={waiting.reopened_banner} testID="cust-waiting-reopened" />
      )}
      <TaskQuestionsSection taskId={task.id} role="customer" testID="cust-waiting-questions" />
      <TaskSummaryBlock task={task} />
      <Button
        label={waiting.cancel_btn}
        variant="ghost"
        loading={isPending}
        onPress={() => askToCancel(waiting.cancel_confirm_body, () => void cancel())}
        testID="cust-waiting-cancel"
      />
    </ScreenChrome>
  );
}

function SearchHead({ task }: { task: TaskCustomerView }) {
  const { id, nextEscalationAt } = task;
  const cache = useQueryClient();
  const now = useNow(30_000);
  const nearby = usePerformersNearby(id, { enabled: task.status === "published" }).data;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another next step means a wider search.
  useEffect(() => readAgain(cache, [performersNearbyKey(id)]), [cache, id, nextEscalationAt]);
  const found = nearby && `${pluralizeNearby(nearby.count)}\n${radiusText(nearby.radiusM)}`;
  return (
    <>
      <StateHead
        tone="wait"
        icon="users"
        title={searchHint(task.publishedAt, now)}
        body={found ?? common.loading}
      >
        <ExpiryCountdown task={task} />
      </StateHead>
      {nearby && (
        <WaitingMap
          place={task.location}
          radiusM={nearby.radiusM}
          category={task.category}
          subcategoryCode={task.subcategoryId}
        />
      )}
    </>
  );
}
