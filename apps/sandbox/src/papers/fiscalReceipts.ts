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

/** Adds a cash-register receipt for a customer's payment or refund. */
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

/** A task's receipts. The one for the payment is created here, once the money is charged. */
export function fiscalReceiptsOf(world: World, task: Task): CustomerFiscalReceipt[] {
  const { receipts } = task;
  const payment = paymentOf(task);
  if (payment?.chargedAt && !receipts.some(({ stage }) => stage === "full_settlement")) {
    const { chargedKop, chargedAt } = payment;
    receipts.unshift(punch(world, task, "full_settlement", chargedKop, chargedAt));
  }
  const act = actOf(task);
  // A refund's receipt has no act: the act is about the service.
  return receipts.map((receipt) => ({
    ...receipt,
    serviceAct:
      act && !isRefundFiscalStage(receipt.stage) ? ServiceActSummarySchema.parse(act) : null,
  }));
}
