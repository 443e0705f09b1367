import type { TaskStatus } from "@quorvel/contract/shared";
import { complete } from "#/i18n/ru/mode/performer/complete";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { ENDED, type Moves, useMoveOn, usePerformerTask } from "../stage/usePerformerTask";
import { WithoutTask } from "../stage/WithoutTask";
import { CompletionForm } from "./CompletionForm";
import { CompletionReview } from "./CompletionReview";

const MOVES: Moves = {
  ...ENDED,
  // An arrival without a network may be refused after the report on it was written.
  accepted: "PerformerAccepted",
  completed: "feed",
  disputed: "PerformerDisputeRespond",
};

const REPORTED: readonly TaskStatus[] = [
  "pending_review",
  "confirming",
  "completed",
  "paid_out",
  "disputed",
];

/** The performer's report, and the wait for the customer's word on it. */
export function PerformerCompleteScreen() {
  const navigation = useStack<PerformerStackParams>();
  const { taskId, query, task } = usePerformerTask();
  useMoveOn(taskId, task?.status, MOVES);

  if (!task) {
    const onBack = () => navigation.popToTop();
    return <WithoutTask taskId={taskId} query={query} title={complete.title} onBack={onBack} />;
  }
  return REPORTED.includes(task.status) ? (
    <CompletionReview task={task} />
  ) : (
    <CompletionForm task={task} />
  );
}
