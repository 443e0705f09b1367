import type { TaskStatus } from "@quorvel/contract/shared";

const PAID: readonly TaskStatus[] = ["paid_out", "resolved_for_performer", "resolved_partial"];
const COMING: readonly TaskStatus[] = ["confirming", "completed"];

/** Whether a task ended with money for its performer. */
export const isPaid = (status: TaskStatus): boolean => PAID.includes(status);

/** Whether the customer has confirmed the work, and the payout is still to come. */
export const isPayComing = (status: TaskStatus): boolean => COMING.includes(status);
