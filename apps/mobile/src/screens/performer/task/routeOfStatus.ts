/*
 * Maps a task's status to the name of a performer's screen; the four statuses from pending_review
 * to paid_out share one.
 */
import type { TaskStatus } from "@quorvel/contract/shared";

/** The screen on which a performer finds their task. */
export function routeOfStatus(status: TaskStatus) {
  switch (status) {
    case "accepted":
      return "PerformerAccepted";
    case "in_progress":
      return "PerformerInProgress";
    case "pending_review":
    case "confirming":
    case "completed":
    case "paid_out":
      return "PerformerComplete";
    case "disputed":
      return "PerformerDisputeRespond";
    // Any status without a case of its own ends up here.
    default:
      return "PerformerDone";
  }
}
