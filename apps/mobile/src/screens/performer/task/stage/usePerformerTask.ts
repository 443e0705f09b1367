import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import type { TaskStatus } from "@quorvel/contract/shared";
import { CommonActions, useIsFocused, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useTaskAsPerformer } from "#/api/tasks";
import type { PerformerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { heldData } from "#/ui/loaded/reading";
import { useWithWaitingSteps } from "./useWithWaitingSteps";

/** The task of a screen on which a performer carries it out; none while it isn't theirs. */
export function usePerformerTask({ refetchInterval }: { refetchInterval?: number } = {}) {
  const { taskId } = useParams("PerformerAccepted");
  useTaskLive(taskId);
  const query = useTaskAsPerformer(taskId, { refetchInterval });
  const held = heldData(query);
  const task = useWithWaitingSteps(held?.role === "performer-accepted" ? held.task : undefined);
  return { taskId, query, task };
}

type Stage =
  "PerformerAccepted" | "PerformerInProgress" | "PerformerComplete" | "PerformerDisputeRespond";
/** The screen that a task's new status opens; "feed" when the task is over. */
export type Moves = Partial<Record<TaskStatus, Stage | "feed">>;

/** The statuses that end a task for its performer, on every screen. */
export const ENDED: Moves = {
  paid_out: "feed",
  resolved_for_performer: "feed",
  resolved_partial: "feed",
  cancelled_by_customer: "feed",
  expired: "feed",
  resolved_for_customer: "feed",
  refunded: "feed",
};

/** Leads on to the screen of a task's new status. A covered screen waits until it is seen again. */
export function useMoveOn(taskId: string, status: TaskStatus | undefined, moves: Moves): void {
  const isFocused = useIsFocused();
  const navigation = useStack<PerformerStackParams>();
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  const next = status && moves[status];
  const moveOn = useEffectEvent((to: Stage | "feed") => {
    if (to === "feed") navigation.popTo("Tabs", { screen: "Feed" });
    else replaceSelf(to, { taskId });
  });
  useEffect(() => {
    if (isFocused && next) moveOn(next);
  }, [isFocused, next]);
}

type Ending = Pick<TaskPerformerAcceptedView, "id" | "status" | "dispute">;

/**
 * Leaves a dispute's screen once the task is over: for the decision, or without one for the feed. A
 * screen that lies under another one is left at once, too.
 */
export function useLeaveEnded(task: Ending | undefined): void {
  const { key } = useRoute();
  const navigation = useStack<PerformerStackParams>();
  const replaceSelf = useReplaceSelf<PerformerStackParams>();
  const isOver = task !== undefined && task.status in ENDED;
  const leave = useEffectEvent(() => {
    if (task?.dispute?.resolution) return replaceSelf("PerformerDone", { taskId: task.id });
    if (navigation.isFocused()) return navigation.popTo("Tabs", { screen: "Feed" });
    navigation.dispatch((stack) => {
      const routes = stack.routes
        .filter((route) => route.key !== key)
        .map((route) => (route.name === "Tabs" ? { ...route, params: { screen: "Feed" } } : route));
      return CommonActions.reset({ ...stack, routes, index: routes.length - 1 });
    });
  });
  useEffect(() => {
    if (isOver) leave();
  }, [isOver]);
}
