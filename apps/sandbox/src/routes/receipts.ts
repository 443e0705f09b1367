import {
  CustomerNpdReceiptsQuerySchema,
  CustomerNpdReceiptsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { npdReceiptOf } from "../papers/npdReceipts";
import { isWithin } from "../papers/period";
import type { World } from "../world";

export const receiptRoutes = (world: World) => [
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
