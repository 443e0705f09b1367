import type { TaskStatus } from "@quorvel/contract/shared";

const PAID: readonly TaskStatus[] = ["paid_out", "resolved_for_performer", "resolved_partial"];

/** Whether a task ended with money for its performer. */
export const isPaid = (status: TaskStatus): boolean => PAID.includes(status);
