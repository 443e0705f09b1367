import type { TaskStatus } from "@quorvel/contract/shared";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import type { CustomerStackParams } from "#/navigation/params";

/** Each stage of a task has a screen of its own. */
export type StageRoute = Extract<
  keyof CustomerStackParams,
  | "CustWaiting"
  | "CustAccepted"
  | "CustInProgress"
  | "CustReview"
  | "CustDisputeView"
  | "CustRate"
  | "CustDone"
>;

const stages: Record<TaskStatus, StageRoute> = {
  draft: "CustWaiting",
  published: "CustWaiting",
  cancelled_by_performer: "CustWaiting",
  accepted: "CustAccepted",
  in_progress: "CustInProgress",
  pending_review: "CustReview",
  disputed: "CustDisputeView",
  confirming: "CustRate",
  completed: "CustRate",
  paid_out: "CustRate",
  refunded: "CustDone",
  expired: "CustDone",
  cancelled_by_customer: "CustDone",
  resolved_for_performer: "CustDone",
  resolved_partial: "CustDone",
  resolved_for_customer: "CustDone",
};

/** The screen that shows a task. After the rating it is the last one. */
export function stageOf({ status, review }: { status: TaskStatus; review?: unknown }): StageRoute {
  const stage = stages[status];
  return stage === "CustRate" && review ? "CustDone" : stage;
}

/** Opens a task from a list, which doesn't know whether it is rated: the rating screen does. */
export function routeToCustomerTask(
  navigation: Pick<NativeStackNavigationProp<CustomerStackParams>, "navigate">,
  taskId: string,
  status: TaskStatus,
): void {
  navigation.navigate(stageOf({ status }), { taskId });
}
