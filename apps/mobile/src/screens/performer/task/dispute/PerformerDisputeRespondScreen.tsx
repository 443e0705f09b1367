import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useState } from "react";
import { POLL_MS } from "#/api/freshness";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { formatScheduledHuman } from "#/i18n/schedule";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { CardPhotos } from "#/screens/shared/photos/CardPhotos";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { DisputePolicyLink } from "#/screens/shared/task/DisputePolicyLink";
import { answerDeadline } from "#/screens/shared/task/disputeDeadlines";
import { TaskSupportButton } from "#/screens/shared/task/TaskSupportButton";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { InPlace } from "#/ui/kit/InPlace";
import { Text } from "#/ui/kit/Text";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useNow } from "#/ui/useNow";
import { Chrome } from "../../cards/Chrome";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { TimingsCard } from "../../cards/TimingsCard";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { useLeaveEnded, usePerformerTask } from "../stage/usePerformerTask";
import { WithoutTask } from "../stage/WithoutTask";
import { Answered } from "./Answered";
import { AnswerForm } from "./AnswerForm";
import { ClaimCard, YourCompletionCard } from "./cards";
import { type DisputeAnswer, useDisputeAnswer } from "./useDisputeAnswer";

/** A claim against the performer's work, and their answer to it. */
export function PerformerDisputeRespondScreen() {
  const { taskId, query, task } = usePerformerTask({ refetchInterval: POLL_MS.usual });
  const answer = useDisputeAnswer(taskId, Boolean(task?.dispute?.performerResponse));
  // Agreeing ends the dispute, and `useDisputeAnswer` then leaves the screen by itself.
  useLeaveEnded(answer.isSending ? undefined : task);
  if (!task) return <WithoutTask taskId={taskId} query={query} title={texts.title} />;
  if (task.dispute) return <Dispute task={task} dispute={task.dispute} answer={answer} />;
  return (
    <Chrome title={texts.title}>
      <EmptyList text={texts.no_dispute} />
    </Chrome>
  );
}

type Props = {
  task: TaskPerformerAcceptedView;
  dispute: NonNullable<TaskPerformerAcceptedView["dispute"]>;
  answer: DisputeAnswer;
};

function Dispute({ task, dispute, answer }: Props) {
  const { id: taskId } = task;
  const navigation = useStack<PerformerStackParams>();
  const [photo, setPhoto] = useState<string | null>(null);
  const briefPhotos = usePhotosByKey(task.briefPhotos, task.briefPhotosUrls);
  return (
    <>
      <Chrome title={texts.title} pinned={<PinnedCustomer task={task} />}>
        {dispute.performerResponse === null && <AnswerDeadline dispute={dispute} />}
        <ClaimCard dispute={dispute} onPhotoPress={setPhoto} />
        <InPlace style={{ gap: space.block }}>
          {dispute.performerResponse ? (
            <Answered task={task} dispute={dispute} />
          ) : (
            <AnswerForm task={task} answer={answer} />
          )}
        </InPlace>
        <YourCompletionCard
          task={task}
          emptyText={texts.your_completion_empty}
          onPhotoPress={setPhoto}
        />
        <PerformerTaskSummary task={task} showMap />
        <CardWithHeader title={texts.brief_photos_section_label}>
          {briefPhotos.length > 0 ? (
            <CardPhotos
              photos={briefPhotos}
              onPhotoPress={setPhoto}
              testID="perf-dispute-brief-photo"
            />
          ) : (
            <Text color="textSecondary">{texts.brief_photos_empty}</Text>
          )}
        </CardWithHeader>
        <TimingsCard task={task} />
        <ChatButton
          taskId={taskId}
          label={texts.chat_btn}
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="perf-dispute-chat"
        />
        <TaskSupportButton taskId={taskId} />
        <DisputePolicyLink testID="perf-dispute-policy-link" />
      </Chrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-dispute-lightbox-close"
      />
    </>
  );
}

function AnswerDeadline({ dispute }: Pick<Props, "dispute">) {
  const deadline = answerDeadline(dispute);
  const isOverdue = useNow(30_000, deadline) >= deadline;
  const when = lowerFirst(formatScheduledHuman(new Date(deadline)));
  return isOverdue ? (
    <InlineNotice title={texts.sla_overdue_label} tone="error" />
  ) : (
    <InlineNotice title={fill(texts.sla_response_label, { when })} />
  );
}
