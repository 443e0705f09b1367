/*
 * Shows one dispute from the customer's side: its state, the offer or decision, both sides' words
 * and the task itself. The outer component finds the task and deals with a missing dispute; the
 * inner one renders only when there is a dispute. Status, deadline and the offer's validity are
 * derived in disputeState from the dispute and one shared clock value.
 */
import type { TaskCustomerView, TaskViewDispute } from "@quorvel/contract/task-view";
import { useState } from "react";
import { common } from "#/i18n/ru/common";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { CompletionReportCard } from "#/screens/shared/task/CompletionReportCard";
import { DisputePolicyLink } from "#/screens/shared/task/DisputePolicyLink";
import { TaskSupportButton } from "#/screens/shared/task/TaskSupportButton";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { useNow } from "#/ui/useNow";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { TimingsCard } from "../cards/TimingsCard";
import { PinnedPerformer } from "../stage/PinnedPerformer";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useScreenTask } from "../stage/useScreenTask";
import { ClaimCard } from "./ClaimCard";
import { disputeDeadline, disputeStatus, isOfferActive } from "./disputeState";
import { OfferCard } from "./OfferCard";
import { PerformerResponseCard } from "./PerformerResponseCard";
import { ResolutionCard } from "./ResolutionCard";

/** A dispute, from its opening to its decision and after. */
export function CustDisputeViewScreen() {
  const { taskId, query, task } = useScreenTask();
  useTaskLive(taskId);
  // Dispute is a component of its own because it calls hooks and needs a dispute that isn't null;
  // hooks can't be called after a condition here.
  if (task?.dispute) return <Dispute task={task} dispute={task.dispute} />;
  // The stored task may be older than the notification about its dispute.
  const isSure = task && !query.isFetching && !query.isError;
  // The error text stands alone only when a task was read without a dispute, no request is running
  // and the last one didn't fail. Otherwise ScreenChrome gets the query, so a stored task that is
  // being refreshed isn't yet taken as proof that there is no dispute.
  return (
    <ScreenChrome title={dispute_view.title} taskId={taskId} missing={isSure ? undefined : query}>
      <Text>{common.unknown_error}</Text>
    </ScreenChrome>
  );
}

function Dispute({ task, dispute }: { task: TaskCustomerView; dispute: TaskViewDispute }) {
  const taskId = task.id;
  const navigation = useStack<CustomerStackParams>();
  // The header's status and deadline and the offer card all use this one value. An offer that runs
  // out therefore changes its status and loses its buttons in the same render, without new data
  // from the server.
  const now = useNow(30_000);
  // The claim's photos and the completion report's photos share one lightbox; null closes it.
  const [photo, setPhoto] = useState<string | null>(null);
  // A decision hides the offer card, whatever state the offer was in, and turns the chat button
  // off. Before that, a rejected or expired offer stays visible as inactive.
  const isDecided = dispute.resolution !== null;
  // Only a decision for the performer counts as lost. A partial one gets the same "completed" tone
  // as a full win.
  const isLost = dispute.resolution === "resolved_for_performer";
  // ResolutionCard needs no condition here, as it renders nothing while there is no decision. The
  // lightbox stands beside the screen's frame, not inside its content.
  return (
    <>
      <ScreenChrome
        title={dispute_view.title}
        taskId={taskId}
        pinned={<PinnedPerformer task={task} />}
        head={
          <StateHead
            tone={!isDecided ? "stop" : isLost ? "over" : "completed"}
            icon="scale"
            title={disputeStatus(dispute, now)}
            body={disputeDeadline(dispute, now)}
          />
        }
      >
        <ResolutionCard task={task} dispute={dispute} />
        {dispute.partialOffer && !isDecided && (
          <OfferCard
            task={task}
            offer={dispute.partialOffer}
            isActive={isOfferActive(dispute, now)}
          />
        )}
        <PerformerResponseCard dispute={dispute} />
        <ClaimCard dispute={dispute} onPhotoPress={setPhoto} />
        <ChatButton
          taskId={taskId}
          label={dispute_view.chat_btn}
          enabled={!isDecided}
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="cust-dispute-view-chat"
        />
        <TaskSupportButton taskId={taskId} />
        <DisputePolicyLink testID="cust-dispute-view-policy-link" />
        <CompletionReportCard task={task} onPhotoPress={setPhoto} />
        <TimingsCard task={task} />
        <TaskSummaryBlock task={task} showMap />
      </ScreenChrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="cust-dispute-view-lightbox-close"
      />
    </>
  );
}
