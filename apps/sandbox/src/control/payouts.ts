import { randomUUID } from "node:crypto";
import type {
  GetMyLimitsResponse,
  NpdReceiptView,
  PayoutFailureCode,
  PayoutHistoryItem,
  SbpBank,
  SettlementStatement,
} from "@quorvel/contract";
import { notFound } from "../http/refusal";
import { npdReceiptOf } from "../papers/npdReceipts";
import { now } from "../people/person";
import { type Payout, settlePayout, startPayout } from "../tasks/payouts";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type PayoutCalls = {
  /** Changes any fields of a task's payout. Creates the payout if there is none. */
  changePayout(change: {
    taskId: string;
    fields: Partial<Omit<Payout, "id" | "task" | "performer" | "receipt">>;
  }): { payoutId: string };
  /** The bank reports the outcome of a task's payout. */
  settlePayout(word: {
    taskId: string;
    status: PayoutHistoryItem["status"];
    failureCode?: PayoutFailureCode;
  }): Nothing;
  /** Changes the tax receipt for a task's payout that has arrived. */
  changeNpdReceipt(change: { taskId: string; fields: Partial<NpdReceiptView> }): Nothing;
  /** Sets the banks of the Faster Payments System. An empty list means that it is out of order. */
  changeSbpBanks(list: { banks: SbpBank[] }): Nothing;
  /** Adds a month to a performer's statements. */
  addStatement(statement: { phone: string } & Partial<SettlementStatement>): Nothing;
  /** Sets a performer's limits, which the few tasks in the sandbox would never reach. */
  changeLimits(change: { phone: string; limits: Partial<GetMyLimitsResponse> }): Nothing;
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
    changeNpdReceipt({ taskId, fields }) {
      const receipt = npdReceiptOf(world, payoutOf(taskId));
      if (!receipt)
        throw notFound("The payout hasn't arrived, or isn't taxed as professional income");
      Object.assign(receipt, fields);
      return {};
    },
    changeSbpBanks({ banks }) {
      world.sbpBanks = banks;
      return {};
    },
    addStatement({ phone, ...fields }) {
      world.people.known(phone).statements.unshift({
        id: randomUUID(),
        periodYear: 2026,
        periodMonth: 1,
        tasksCount: 1,
        grossKop: "100000",
        serviceFeeKop: "4000",
        reserveHeldKop: "0",
        debtRecoveredKop: "0",
        netKop: "96000",
        generatedAt: now(),
        ...fields,
      });
      return {};
    },
    changeLimits({ phone, limits }) {
      world.people.known(phone).work.limits = limits;
      return {};
    },
  };
}
