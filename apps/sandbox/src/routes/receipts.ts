import {
  CustomerNpdReceiptsQuerySchema,
  CustomerNpdReceiptsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { receiptUrl } from "../tasks/payouts";
import type { World } from "../world";

const DAY_MS = 24 * 60 * 60_000;

export const receiptRoutes = ({ tasks }: World) => [
  endpoint({
    method: "GET",
    path: "/users/me/npd-receipts/received",
    query: CustomerNpdReceiptsQuerySchema,
    answer: CustomerNpdReceiptsResponseSchema,
  }).handle(({ person, query: { taskId, period, limit } }) => {
    const since = period === "all" ? 0 : Date.now() - Number.parseInt(period, 10) * DAY_MS;
    const receipts = [...tasks.values()].flatMap(({ customer, record, payout }) => {
      if (customer !== person || !payout?.paidAt || Date.parse(payout.paidAt) < since) return [];
      if (taskId !== undefined && record.id !== taskId) return [];
      return {
        id: payout.id,
        taskId: record.id,
        taskTitle: record.title,
        amountKop: payout.grossKop,
        printUrl: receiptUrl(payout),
        issuedAt: payout.paidAt,
      };
    });
    return { receipts: receipts.slice(0, limit) };
  }),
];
