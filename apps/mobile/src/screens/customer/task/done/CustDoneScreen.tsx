/*
 * Shows a task that has ended: the outcome on top, then the cards for which the task has data, and
 * a button that repeats it. `CustDoneScreen` gets the task and hands it to `EndedTask`; until
 * there is one, it shows the frame with the state of the query. The wording and colour of the
 * outcome are worked out from the task's status, dispute and payment by the functions of
 * `outcome`. The receipt has its own query, which starts when its button is mounted.
 */
import type { TaskStatus } from "@quorvel/contract/shared";
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { useCustomerNpdReceipts } from "#/api/receipts";
import { done } from "#/i18n/ru/mode/customer/done";
import { openLink } from "#/platform/system/openLink";
import { CompletionReportCard } from "#/screens/shared/task/CompletionReportCard";
import { TaskSupportButton } from "#/screens/shared/task/TaskSupportButton";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { Button } from "#/ui/kit/Button";
import { StateHead } from "#/ui/kit/StateHead";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { TimingsCard } from "../cards/TimingsCard";
import { ClaimCard } from "../dispute/ClaimCard";
import { PerformerResponseCard } from "../dispute/PerformerResponseCard";
import { ResolutionCard } from "../dispute/ResolutionCard";
import { NextStageBar } from "../stage/NextStageBar";
import { PinnedPerformer } from "../stage/PinnedPerformer";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useConfirmedTask } from "../stage/useConfirmedTask";
import { MyReviewCard } from "./MyReviewCard";
import { outcomeLook, statusBodyFor, statusTitleFor } from "./outcome";
import { useRepeatTask } from "./useRepeatTask";

/** How the task ended, with all that is known of it. */
export function CustDoneScreen() {
  // The name passed here is this screen's own route. `task` may be undefined, so what follows has
  // to cope without one.
  const { taskId, query, task } = useConfirmedTask("CustDone");
  // After the payment nothing changes any more, and the live channel is closed.
  useTaskLive(task?.status === "confirming" ? taskId : undefined);
  // `EndedTask` is a component of its own so that its hooks, `useRepeatTask` among them, always
  // get a real task.
  return task ? (
    <EndedTask task={task} />
  ) : (
    <ScreenChrome title={done.title} taskId={taskId} missing={query} />
  );
}

/**
 * One `photo` state serves both the claim and the completion report: a tap in either card sets the
 * address that the lightbox shows, and closing it sets null again. The dispute, review, report and
 * timings cards each depend on their own field, so a task cancelled before anyone accepted it
 * shows just the summary and the support button among the cards.
 */
function EndedTask({ task }: { task: TaskCustomerView }) {
  const [photo, setPhoto] = useState<string | null>(null);
  const repeat = useRepeatTask(task);
  const { dispute, review } = task;
  return (
    <>
      <ScreenChrome
        title={done.title}
        taskId={task.id}
        pinned={<PinnedPerformer task={task} />}
        head={
          <StateHead
            {...outcomeLook(task)}
            title={statusTitleFor(task)}
            body={statusBodyFor(task)}
          />
        }
        bar={
          <NextStageBar>
            <Button
              label={done.repeat_btn}
              loading={repeat.isPending}
              onPress={repeat.ask}
              testID="cust-done-repeat"
            />
          </NextStageBar>
        }
      >
        {!awaitsPayout.has(task.status) && <ReceiptButton taskId={task.id} />}
        {dispute && (
          <>
            <ResolutionCard task={task} dispute={dispute} />
            <PerformerResponseCard dispute={dispute} />
            <ClaimCard dispute={dispute} onPhotoPress={setPhoto} />
          </>
        )}
        {review && <MyReviewCard review={review} />}
        {task.completedAt && <CompletionReportCard task={task} onPhotoPress={setPhoto} />}
        {task.acceptedAt && <TimingsCard task={task} />}
        <TaskSummaryBlock task={task} showMap />
        <TaskSupportButton taskId={task.id} />
      </ScreenChrome>
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} testID="cust-done-lightbox-close" />
    </>
  );
}

/** The performer issues the receipt only after the payout. */
const awaitsPayout: ReadonlySet<TaskStatus> = new Set(["confirming", "completed"]);

function ReceiptButton({ taskId }: { taskId: string }) {
  // Undefined while the query has no data and also when the list of receipts is empty. With
  // several receipts, the first one is used.
  const url = useCustomerNpdReceipts(taskId).data?.receipts[0]?.printUrl;
  // Without an address `startsWith` isn't called and the result is undefined, so this check covers
  // a missing receipt as well as an address with another scheme. In both cases the button is left
  // out.
  if (!url?.startsWith("https://")) return null;
  return (
    <Button
      label={done.npd_receipt_btn}
      variant="secondary"
      onPress={() => void openLink(url)}
      testID="cust-done-npd-receipt"
    />
  );
}
