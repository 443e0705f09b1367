import type { CustomerFiscalReceipt, FiscalReceiptStage } from "@quorvel/contract";
import { notFound } from "../http/refusal";
import { type Act, actOf } from "../papers/acts";
import { punch } from "../papers/fiscalReceipts";
import { now } from "../people/person";
import { knownTask } from "../tasks/rules";
import type { World } from "../world";
import type { Nothing } from ".";

export type PaperCalls = {
  /** Adds a cash-register receipt to a task. One that isn't ready yet has no `receiptUrl`. */
  addFiscalReceipt(receipt: {
    taskId: string;
    stage: FiscalReceiptStage;
    amountKop: number;
    fields?: Partial<CustomerFiscalReceipt>;
  }): Nothing;
  /** Changes the act of a task that was done for a business. */
  changeAct(change: { taskId: string; fields: Partial<Act> }): { actId: string };
};

export const paperCalls = (world: World): PaperCalls => ({
  addFiscalReceipt({ taskId, stage, amountKop, fields }) {
    const task = knownTask(world, taskId);
    task.receipts.push({ ...punch(world, task, stage, amountKop, now()), ...fields });
    return {};
  },
  changeAct({ taskId, fields }) {
    const act = actOf(knownTask(world, taskId));
    if (!act) throw notFound("Only a confirmed task of a business has an act");
    return { actId: Object.assign(act, fields).id };
  },
});
