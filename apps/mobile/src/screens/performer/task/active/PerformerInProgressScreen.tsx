/*
 * Shows a task while the work goes on, with its clock, route, photos and the way to the report.
 * The outer component polls the task and leaves for another screen when the status calls for it;
 * the inner one, mounted only with a task, holds the hooks that depend on it. Whether the task is
 * a transport decides about live sharing and the kind of incident sheet, while the state of the
 * route decides where the button for completing stands. The sheets and the photo viewer sit beside
 * the page and are opened by state kept here.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useIsFocused } from "@react-navigation/native";
import { useState } from "react";
import { useCategoryRequiresIp } from "#/api/categories";
import { POLL_MS } from "#/api/freshness";
import { in_progress } from "#/i18n/ru/mode/performer/in_progress";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { TaskIncidentCard } from "#/screens/shared/task/TaskIncidentCard";
import { TaskSupportRow } from "#/screens/shared/task/TaskSupportButton";
import { useAuthStore } from "#/session/session";
import { Button } from "#/ui/kit/Button";
import { Rows } from "#/ui/kit/Row";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { Chrome } from "../../cards/Chrome";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { selfieCheckParams } from "../selfie/checkParams";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { ENDED, type Moves, useMoveOn, usePerformerTask } from "../stage/usePerformerTask";
import { WithoutTask } from "../stage/WithoutTask";
import { ElapsedRow } from "./ElapsedRow";
import { GiveUpRow, GiveUpSheet, useGiveUp } from "./GiveUp";
import { useTaskGpsTrail } from "./gpsTrail";
import { isSelfieDemanded, SelfieCheckBlock } from "./SelfieCheckBlock";
import { TaskIncidentSheet } from "./TaskIncidentSheet";
import { useIsRouteDone } from "./useIsRouteDone";
import { useLocationSharing } from "./useLocationSharing";

/**
 * The counterpart of the table on the accepted screen: here "accepted" leads back to that screen,
 * so a task whose status returns to it isn't left on the wrong page. The entries below the spread
 * win over equal keys in ENDED.
 */
const MOVES: Moves = {
  ...ENDED,
  accepted: "PerformerAccepted",
  pending_review: "PerformerComplete",
  confirming: "PerformerComplete",
  completed: "PerformerComplete",
  disputed: "PerformerDisputeRespond",
};

/** A task that the performer is at, from the arrival to the report. */
export function PerformerInProgressScreen() {
  const navigation = useStack<PerformerStackParams>();
  const { taskId, query, task } = usePerformerTask({ refetchInterval: POLL_MS.usual });
  // Has to stay above the early return, as hooks can't be called conditionally; it gets undefined
  // until there is a task.
  useMoveOn(taskId, task?.status, MOVES);

  if (task) return <RunningTask task={task} />;
  const onBack = () => navigation.popToTop();
  return <WithoutTask taskId={taskId} query={query} title={in_progress.title} onBack={onBack} />;
}

function RunningTask({ task }: { task: TaskPerformerAcceptedView }) {
  const { id: taskId, category, subcategoryId, status } = task;
  const navigation = useStack<PerformerStackParams>();
  const isTransport = useCategoryRequiresIp(category, subcategoryId);
  // False as soon as a poll brings another status, so neither location hook stays enabled while
  // the screen is being changed.
  const isRunning = status === "in_progress";
  const isFocused = useIsFocused();
  // The whole user record, of which only the two consents are read below. It may be missing, and
  // then both count as refused.
  const consents = useAuthStore(({ user }) => user);
  // Sharing is limited to a transport that is under way and to the time when this screen is in
  // front: opening the chat over it turns the flag off, and coming back turns it on again.
  const isShared = isTransport && isRunning && isFocused;
  useLocationSharing(isShared && (consents?.locationSharingConsent ?? false), "transport");
  // Unlike the sharing above, the trail depends neither on the kind of task nor on focus, so it
  // stays enabled for any running task while another screen covers this one.
  useTaskGpsTrail(taskId, isRunning && (consents?.geoIntegrityConsent ?? false));

  // Shared by the row in the page and the sheet beside it; calling the hook once for each would
  // separate the tap from the sheet it opens.
  const givingUp = useGiveUp(taskId);
  const [photo, setPhoto] = useState<string | null>(null);
  const [isReporting, setReporting] = useState(false);
  // Moves the completing button between two places: true puts it in the bar as the primary action,
  // false leaves it in the page as a secondary one. It can be pressed in both cases, so unfinished
  // stops don't block the way to the report from here.
  const isRouteDone = useIsRouteDone(taskId, isTransport);
  // Puts the selfie block above the clock when a selfie is due, and near the end of the page
  // otherwise.
  const isSelfieFirst = isSelfieDemanded(task);
  const selfie = (
    <SelfieCheckBlock
      task={task}
      texts={in_progress}
      onOpen={() => navigation.navigate("IdentSelfieCheck", selfieCheckParams(task))}
      testPrefix="perf-in-progress"
    />
  );
  // While stops are left, the next of them is the main action, and this button stays in the page.
  const complete = (
    <Button
      label={in_progress.complete_btn}
      variant={isRouteDone ? "primary" : "secondary"}
      onPress={() => navigation.navigate("PerformerComplete", { taskId })}
      testID="perf-in-progress-complete"
    />
  );
  return (
    <>
      <Chrome
        title={in_progress.title}
        onBack={() => navigation.popToTop()}
        pinned={<PinnedCustomer task={task} />}
        bar={isRouteDone && complete}
      >
        {isSelfieFirst && selfie}
        <ElapsedRow startedAt={task.startedAt}>
          <ChatButton
            taskId={taskId}
            label={in_progress.chat_btn}
            onPress={() => navigation.navigate("ChatTask", { taskId })}
            testID="perf-in-progress-chat"
          />
        </ElapsedRow>
        <PerformerTaskSummary task={task} routeArriveEnabled />
        <BriefPhotosCard
          keys={task.briefPhotos}
          urls={task.briefPhotosUrls}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-in-progress"
        />
        {!isRouteDone && complete}
        {!isSelfieFirst && selfie}
        <Rows>
          <TaskSupportRow taskId={taskId} />
          <GiveUpRow {...givingUp} testID="perf-in-progress-cancel" />
        </Rows>
        {/* At the very end, so that nobody taps it by mistake. */}
        <TaskIncidentCard taskId={taskId} canReport onReport={() => setReporting(true)} />
      </Chrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-in-progress-lightbox-close"
      />
      <TaskIncidentSheet
        taskId={taskId}
        cargo={isTransport}
        visible={isReporting}
        onClose={() => setReporting(false)}
      />
      <GiveUpSheet {...givingUp} />
    </>
  );
}
