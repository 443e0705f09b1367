import type { DefaultMode } from "@quorvel/contract/me";
import { TaskStatusSchema } from "@quorvel/contract/shared";

const done = { customer: "CustDone", performer: "PerformerDone" } as const;
const open = { customer: "CustWaiting", performer: "PerformerTaskDetail" } as const;

/** The performer's preview moves on by itself to the screen of a task that is under way. */
const routes = {
  draft: open,
  published: open,
  confirming: open,
  accepted: { ...open, customer: "CustAccepted" },
  in_progress: { ...open, customer: "CustInProgress" },
  pending_review: { ...open, customer: "CustReview" },
  disputed: { ...open, customer: "CustDisputeView" },
  completed: { ...done, customer: "CustRate" },
  paid_out: { ...done, customer: "CustRate" },
  cancelled_by_performer: { ...done, customer: "CustWaiting" },
  cancelled_by_customer: done,
  expired: done,
  refunded: done,
  resolved_for_customer: done,
  resolved_for_performer: done,
  resolved_partial: done,
} as const;

/** Where a ticket's task opens; null for those who have no tasks. The status may be a newer one. */
export function relatedTaskRoute(mode: DefaultMode | null, status: string | null) {
  if (mode !== "customer" && mode !== "performer") return null;
  const known = TaskStatusSchema.safeParse(status).data;
  return (known ? routes[known] : open)[mode];
}
