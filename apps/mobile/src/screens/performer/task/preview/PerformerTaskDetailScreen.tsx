/*
 * Loads one task and decides where the performer belongs: on the preview, on the screen for a task
 * already theirs, or on a message that it can't be taken. While loading or moving on it shows what
 * the feed already knew. Two paths can lead onward, the loaded status and the answer to an
 * acceptance, and `hasLedOn` keeps them from opening a screen twice. A task found to be gone also
 * causes the feed to be refreshed.
 */
import type { TaskStatus } from "@quorvel/contract/shared";
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef } from "react";
import { useKnownFromFeed } from "#/api/feed";
import { taskFeedRoot } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { useTaskAsPerformer } from "#/api/tasks";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import type { PerformerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { useGoBack } from "#/ui/kit/useGoBack";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { routeOfStatus } from "../routeOfStatus";
import { goneText } from "./goneText";
import { MainCard } from "./MainCard";
import { NetLine } from "./NetLine";
import { Preview } from "./Preview";

/** A task that the performer may take. One that is theirs already leads on to its own screen. */
export function PerformerTaskDetailScreen() {
  const { taskId } = useParams("PerformerTaskDetail");
  const navigation = useStack<PerformerStackParams>();
  const goBack = useGoBack();
  const detail = useTaskAsPerformer(taskId);
  const replaceSelf = useReplaceSelf<PerformerStackParams>();

  // Set only when the task is already this performer's; for a preview it stays undefined and
  // nobody is led on.
  const status = detail.data?.role === "performer-accepted" ? detail.data.task.status : undefined;
  /** The task may be read as the performer's before the answer to their acceptance comes. */
  const hasLedOn = useRef(false);
  // As an effect event it reads the current `taskId` and `replaceSelf` without being a dependency,
  // so the effect below runs again only when the status changes.
  const openTask = useEffectEvent((at: TaskStatus) => {
    hasLedOn.current = true;
    replaceSelf(routeOfStatus(at), { taskId });
  });
  /** Also when the performer has left this screen before the answer came. */
  const openAccepted = () => {
    // If the status has already led on, this screen can no longer be replaced, and the flag stops
    // a second opening. If the performer left before the answer came, nothing was replaced and the
    // flag is still false, so the accepted task is opened on top of where they are now.
    const isReplaced = replaceSelf("PerformerAccepted", { taskId });
    if (!isReplaced && !hasLedOn.current) navigation.navigate("PerformerAccepted", { taskId });
  };
  useEffect(() => {
    if (status) openTask(status);
  }, [status]);

  // Undefined unless the error means that the task is gone; otherwise the text to show. It also
  // turns the error's button from a retry into a way back.
  const gone = goneText(detail.error);
  useDropFromFeed(gone !== undefined);

  const held = heldData(detail);
  const isRetrying = detail.isError && !gone && detail.isFetching;
  // A known status keeps the loading view up even though the data has arrived, because the effect
  // is about to replace this screen. A retry after an ordinary failure shows it too, instead of
  // leaving the error in place.
  if (status || (!held && (detail.isPending || isRetrying))) {
    return <ComingTask taskId={taskId} />;
  }
  if (!held) {
    return (
      <InnerScreen title={task_detail.title}>
        <LoadFailed
          text={gone ?? task_detail.load_error}
          {...(gone === undefined
            ? { onRetry: () => void detail.refetch() }
            : { onRetry: goBack, retryLabel: task_detail.error_back_to_feed })}
        />
      </InnerScreen>
    );
  }
  // Data held from an earlier read stays visible when a later one fails, with `NotRefreshed` above
  // it. Any role other than a preview gets the text that the task can't be accepted.
  return (
    <InnerScreen title={task_detail.title}>
      <NotRefreshed query={detail} />
      {held.role === "performer-preview" ? (
        <Preview task={held.task} onAccepted={openAccepted} />
      ) : (
        <EmptyList text={task_detail.accept_unavailable} />
      )}
    </InnerScreen>
  );
}

/** While the task loads, shows what the feed's card has told already. */
function ComingTask({ taskId }: { taskId: string }) {
  // The feed may not know the task, for instance when the screen wasn't opened from it. Then only
  // the loading indicator is shown, without card or bar.
  const known = useKnownFromFeed(taskId);
  return (
    <InnerScreen title={task_detail.title}>
      <ScreenScroll bar={known && <NetLine kopecks={known.performerNetKop} />}>
        {known && <MainCard task={known} />}
        <LoadingIndicator />
      </ScreenScroll>
    </InnerScreen>
  );
}

/**
 * Refreshes the feed's queries when the task turns out to be gone, so that the list doesn't go on
 * offering it. The effect depends on the flag, not on the error, so repeated failures of the same
 * kind don't trigger it again.
 */
function useDropFromFeed(isGone: boolean): void {
  const cache = useQueryClient();
  useEffect(() => {
    if (isGone) refresh(cache, [taskFeedRoot]);
  }, [cache, isGone]);
}
