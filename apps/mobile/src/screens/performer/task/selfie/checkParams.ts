import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";

/** A check with a deadline blocks the report until it is done or declined. */
export function selfieCheckParams(task: TaskPerformerAcceptedView) {
  const submitDeadlineAt = task.activeSelfieCheckSubmitDeadlineAt ?? undefined;
  return { taskId: task.id, gate: submitDeadlineAt !== undefined, submitDeadlineAt };
}
