import { type TaskStatus, TaskStatusSchema } from "@quorvel/contract/shared";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import type { CustomerStackParams, PerformerStackParams } from "#/navigation/params";

const CUSTOMER = {
  draft: "CustWaiting",
  published: "CustWaiting",
  confirming: "CustWaiting",
  accepted: "CustAccepted",
  in_progress: "CustInProgress",
  pending_review: "CustReview",
  disputed: "CustDisputeView",
  completed: "CustRate",
  paid_out: "CustRate",
  cancelled_by_performer: "CustWaiting",
  cancelled_by_customer: "CustDone",
  expired: "CustDone",
  refunded: "CustDone",
  resolved_for_customer: "CustDone",
  resolved_for_performer: "CustDone",
  resolved_partial: "CustDone",
} as const satisfies Record<TaskStatus, keyof CustomerStackParams>;

/** The preview moves on by itself to the screen of a task that is under way. */
const UNDER_WAY: readonly TaskStatus[] = [
  "draft",
  "published",
  "confirming",
  "accepted",
  "in_progress",
  "pending_review",
  "disputed",
];

/** The server may know a newer status. */
const knownStatus = (status: string | null) => TaskStatusSchema.safeParse(status).data;

/** Opens a ticket's task for who ordered it. */
export function navigateToRelatedTaskCustomer(
  navigation: NativeStackNavigationProp<CustomerStackParams>,
  taskId: string,
  status: string | null,
): void {
  const known = knownStatus(status);
  navigation.push(known ? CUSTOMER[known] : "CustWaiting", { taskId });
}

/** The same for who does the work. */
export function navigateToRelatedTaskPerformer(
  navigation: NativeStackNavigationProp<PerformerStackParams>,
  taskId: string,
  status: string | null,
): void {
  const known = knownStatus(status);
  const isOver = known !== undefined && !UNDER_WAY.includes(known);
  navigation.push(isOver ? "PerformerDone" : "PerformerTaskDetail", { taskId });
}
