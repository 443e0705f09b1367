import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";

/** With a deadline the work can't be handed in before the check, which may then be declined. */
export function selfieCheckParams(task: TaskPerformerAcceptedView) {
  const submitDeadlineAt = task.activeSelfieCheckSubmitDeadlineAt ?? undefined;
  return { taskId: task.id, gate: submitDeadlineAt !== undefined, submitDeadlineAt };
}
