/*
 * Polls one task and lays out its final state as a column of cards, with a loading or retry view
 * until the task has been read. The status decides the tone of the head and whether an amount is
 * shown, while `completedAt` decides which report appears: the one on the task, or one still
 * stored on the phone. The cards that open photos share a single lightbox, whose address is kept
 * in `FinishedTask`. Claim and answer are added only when the task has a dispute.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useState } from "react";
import { POLL_MS } from "#/api/freshness";
import { formatAboutPrice } from "#/i18n/money";
import { common } from "#/i18n/ru/common";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { done } from "#/i18n/ru/mode/performer/done";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { TaskSupportButton } from "#/screens/shared/task/TaskSupportButton";
import { Card } from "#/ui/kit/Card";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useTheme } from "#/ui/theme";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { Chrome } from "../../cards/Chrome";
import { CompletionPhotosCard } from "../../cards/CompletionPhotosCard";
import { NetAmount } from "../../cards/NetAmount";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { TimingsCard } from "../../cards/TimingsCard";
import { isPaid, isPayComing } from "../../isPaid";
import { useUnsentReport } from "../complete/reportDraft";
import { ClaimCard, YourCompletionCard, YourResponseCard } from "../dispute/cards";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { usePerformerTask } from "../stage/usePerformerTask";
import { statusTitleFor } from "./outcome";

/** A finished task: how it ended, and what the performer earned. */
export function PerformerDoneScreen() {
  // Polling goes on here because the task can still change after the work is over, for instance
  // when money on its way is paid out.
  const { query, task } = usePerformerTask({ refetchInterval: POLL_MS.usual });
  // The task is checked before the query's state, so a failed poll doesn't replace the screen with
  // an error as long as the hook still returns a task.
  if (task) return <FinishedTask task={task} />;
  return (
    <Chrome title={done.title}>
      {query.isPending ? (
        <LoadingIndicator />
      ) : (
        <LoadFailed
          text={common.unknown_error}
          onRetry={() => void query.refetch()}
          testID="perf-done-retry"
        />
      )}
    </Chrome>
  );
}

/**
 * `completedAt` keeps the two reports apart: without it the phone is searched for an unsent one,
 * with it the task's own report is drawn, so both never appear together. `ClaimCard` gets no press
 * handler here and therefore leaves out the claim's photos and their number. The summary hides its
 * payout because `Earnings` already deals with the money.
 */
function FinishedTask({ task }: { task: TaskPerformerAcceptedView }) {
  const { id: taskId, dispute } = task;
  const navigation = useStack<PerformerStackParams>();
  // The address of the photo opened in the lightbox; null while none is open. Closing sets it back
  // to null.
  const [photo, setPhoto] = useState<string | null>(null);
  return (
    <>
      <Chrome
        title={done.title}
        head={
          <StateHead
            {...(isPayComing(task.status) || isPaid(task.status)
              ? { tone: "completed", icon: "check-circle" }
              : { tone: "over", icon: "x" })}
            title={statusTitleFor(task)}
          />
        }
        pinned={<PinnedCustomer task={task} />}
      >
        <Earnings task={task} />
        {!task.completedAt && <UnsentReport taskId={taskId} onPhotoPress={setPhoto} />}
        <PerformerTaskSummary task={task} showMap showPayout={false} />
        <BriefPhotosCard
          keys={task.briefPhotos}
          urls={task.briefPhotosUrls}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-done"
        />
        <TimingsCard task={task} />
        {task.completedAt && (
          <YourCompletionCard task={task} emptyText={done.no_completion} onPhotoPress={setPhoto} />
        )}
        {dispute && <ClaimCard dispute={dispute} />}
        {dispute && <YourResponseCard dispute={dispute} />}
        <ChatButton
          taskId={taskId}
          label={accepted.chat_btn}
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          enabled={false}
          testID="perf-done-chat"
        />
        <TaskSupportButton taskId={taskId} />
      </Chrome>
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} testID="perf-done-lightbox-close" />
    </>
  );
}

type UnsentProps = { taskId: string; onPhotoPress: (url: string) => void };

/** The proof of work that was done without a network, on a task that was cancelled meanwhile. */
function UnsentReport({ taskId, onPhotoPress }: UnsentProps) {
  // The report's fields are spread into `CompletionPhotosCard` as props, so the shape that the
  // hook returns has to keep fitting that card. With no stored report, neither the notice nor the
  // card is drawn.
  const report = useUnsentReport(taskId);
  if (!report) return null;
  return (
    <>
      <InlineNotice
        title="Ваш отчёт остался на телефоне"
        body="Задача закончилась раньше, чем он отправился. Покажите его поддержке."
      />
      <CompletionPhotosCard {...report} onPhotoPress={onPhotoPress} testIDPrefix="perf-done" />
    </>
  );
}

function Earnings({ task }: { task: TaskPerformerAcceptedView }) {
  const { colors } = useTheme();
  // The same two checks choose the tone of the screen's head. Change them together, or the head
  // could announce a completed task above a card that says nothing was earned.
  if (!isPayComing(task.status) && !isPaid(task.status)) {
    return (
      <Card>
        <Text color="textSecondary" style={{ textAlign: "center" }}>
          {done.earnings_zero}
        </Text>
      </Card>
    );
  }
  // Only `paid_out` gets the label for money received; any other status that passed the check
  // above gets the label used for an accepted task. The amount is in kopecks. The note on a
  // partial settlement depends on the dispute's resolution, not on the status.
  return (
    <Card style={{ gap: space.line, backgroundColor: colors.payoutLight }}>
      <NetAmount
        // After a decided dispute, the money may still be on its way.
        label={task.status === "paid_out" ? done.earnings_label : accepted.net_label}
        amount={formatAboutPrice(task.performerNetKop)}
      />
      {task.dispute?.resolution === "resolved_partial" && (
        <Text variant="label" color="textSecondary">
          {done.earnings_partial_note}
        </Text>
      )}
    </Card>
  );
}
