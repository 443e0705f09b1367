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

/** For tasks with these statuses the performer's preview opens the right screen by itself. */
const UNDER_WAY: readonly TaskStatus[] = [
  "draft",
  "published",
  "confirming",
  "accepted",
  "in_progress",
  "pending_review",
  "disputed",
];

/** Undefined for a status that only a newer server knows. */
const knownStatus = (status: string | null) => TaskStatusSchema.safeParse(status).data;

/** Opens a ticket's task for its customer. */
export function navigateToRelatedTaskCustomer(
  navigation: NativeStackNavigationProp<CustomerStackParams>,
  taskId: string,
  status: string | null,
): void {
  const known = knownStatus(status);
  navigation.push(known ? CUSTOMER[known] : "CustWaiting", { taskId });
}

/** Opens a ticket's task for its performer. */
export function navigateToRelatedTaskPerformer(
  navigation: NativeStackNavigationProp<PerformerStackParams>,
  taskId: string,
  status: string | null,
): void {
  const known = knownStatus(status);
  const isOver = known !== undefined && !UNDER_WAY.includes(known);
  navigation.push(isOver ? "PerformerDone" : "PerformerTaskDetail", { taskId });
}
