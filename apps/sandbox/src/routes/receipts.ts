import {
  CustomerFiscalReceiptsQuerySchema,
  CustomerFiscalReceiptsResponseSchema,
  CustomerNpdReceiptsQuerySchema,
  CustomerNpdReceiptsResponseSchema,
  isRefundFiscalStage,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { fiscalReceiptsOf } from "../papers/fiscalReceipts";
import { npdReceiptOf } from "../papers/npdReceipts";
import { isWithin } from "../papers/period";
import type { World } from "../world";

export const receiptRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/fiscal-receipts",
    query: CustomerFiscalReceiptsQuerySchema,
    answer: CustomerFiscalReceiptsResponseSchema,
  }).handle(({ person, query: { taskId, kind, period, ...where } }) => {
    const receipts = [...world.tasks.values()]
      .flatMap((task) => (task.customer === person ? fiscalReceiptsOf(world, task) : []))
      .filter(
        (receipt) =>
          (taskId ?? receipt.taskId) === receipt.taskId &&
          (kind === "all" || (kind === "refund") === isRefundFiscalStage(receipt.stage)) &&
          isWithin(period, receipt.createdAt),
      )
      .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
    const { items, nextCursor } = page(receipts, where, ({ id }) => id);
    return { receipts: items, nextCursor };
  }),
  endpoint({
    method: "GET",
    path: "/users/me/npd-receipts/received",
    query: CustomerNpdReceiptsQuerySchema,
    answer: CustomerNpdReceiptsResponseSchema,
  }).handle(({ person, query: { taskId, period, limit } }) => {
    const receipts = [...world.tasks.values()].flatMap(({ customer, record, payout }) => {
      if (customer !== person || !payout || (taskId ?? record.id) !== record.id) return [];
      const receipt = npdReceiptOf(world, payout);
      if (!receipt?.printUrl) return [];
      const { id, amountKop, printUrl, registeredAt, createdAt } = receipt;
      const issuedAt = registeredAt ?? createdAt;
      return { id, taskId: record.id, taskTitle: record.title, amountKop, printUrl, issuedAt };
    });
    return {
      receipts: receipts
        .filter(({ issuedAt }) => isWithin(period, issuedAt))
        .sort((a, b) => b.issuedAt.localeCompare(a.issuedAt))
        .slice(0, limit),
    };
  }),
];
