import { randomUUID } from "node:crypto";
import {
  type CustomerFiscalReceipt,
  type FiscalReceiptStage,
  isRefundFiscalStage,
  ServiceActSummarySchema,
} from "@quorvel/contract";
import { pdfOf } from "../documents/pdf";
import { rubles } from "../money";
import type { Task } from "../tasks/task";
import type { World } from "../world";
import { actOf } from "./acts";
import { paymentOf } from "./payments";

type Receipt = Omit<CustomerFiscalReceipt, "serviceAct">;

/** Writes a receipt of the cash register for money that a customer paid or got back. */
export function punch(
  world: World,
  { record }: Task,
  stage: FiscalReceiptStage,
  amountKop: number,
  at: string,
): Receipt {
  const id = randomUUID();
  const title = isRefundFiscalStage(stage) ? "Кассовый чек возврата" : "Кассовый чек";
  const draw = () =>
    pdfOf(
      {
        title,
        about: `№ ${id.slice(0, 8)}`,
        sections: [{ title: record.title, rows: [["Сумма", rubles(amountKop)]] }],
      },
      at,
    );
  return {
    id,
    taskId: record.id,
    taskTitle: record.title,
    stage,
    amountKop,
    status: "confirmed",
    receiptUrl: world.objects.paper(`receipts/${id}.pdf`, draw),
    punchedAt: at,
    createdAt: at,
  };
}

/** One for the whole task when the money is taken, and whatever came after. */
export function fiscalReceiptsOf(world: World, task: Task): CustomerFiscalReceipt[] {
  const { receipts } = task;
  const payment = paymentOf(task);
  if (payment?.chargedAt && !receipts.some(({ stage }) => stage === "full_settlement")) {
    const { chargedKop, chargedAt } = payment;
    receipts.unshift(punch(world, task, "full_settlement", chargedKop, chargedAt));
  }
  const act = actOf(task);
  // The act belongs to the service, not to what was given back.
  return receipts.map((receipt) => ({
    ...receipt,
    serviceAct:
      act && !isRefundFiscalStage(receipt.stage) ? ServiceActSummarySchema.parse(act) : null,
  }));
}
