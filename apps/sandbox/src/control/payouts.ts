import type { PayoutFailureCode, PayoutHistoryItem } from "@quorvel/contract";
import { type Payout, settlePayout, startPayout } from "../tasks/payouts";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type PayoutCalls = {
  /** Gives a task's performer a payout in any state, and makes it when there is none. */
  changePayout(change: {
    taskId: string;
    fields: Partial<Omit<Payout, "id" | "task" | "performer">>;
  }): { payoutId: string };
  /** The bank's word on a task's payout. */
  settlePayout(word: {
    taskId: string;
    status: PayoutHistoryItem["status"];
    failureCode?: PayoutFailureCode;
  }): Nothing;
};

export function payoutCalls(world: World): PayoutCalls {
  const payoutOf = (taskId: string) => {
    const task = knownTask(world, taskId);
    return task.payout ?? startPayout(task);
  };
  return {
    changePayout({ taskId, fields }) {
      return { payoutId: Object.assign(payoutOf(taskId), fields).id };
    },
    settlePayout({ taskId, status, failureCode }) {
      settlePayout(world, payoutOf(taskId), status, failureCode);
      return {};
    },
  };
}
