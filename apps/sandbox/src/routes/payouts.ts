import {
  GetActivePayoutsResponseSchema,
  GetMyCancellationsQuerySchema,
  GetMyCancellationsResponseSchema,
  GetPayoutsHistoryQuerySchema,
  GetPayoutsHistoryResponseSchema,
  HoldPolicyResponseSchema,
  ListReplacementCreditsResponseSchema,
  NpdReceiptConfirmSelfRequestSchema,
  NpdReceiptConfirmSelfResponseSchema,
  NpdReceiptForPayoutResponseSchema,
  PayoutDetailResponseSchema,
  PayoutStatusResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { notFound } from "../http/refusal";
import { confirmOwnReceipt, npdReceiptOf } from "../papers/npdReceipts";
import { payoutStatusOf } from "../people/payoutStatus";
import type { Person } from "../people/person";
import { openCredits } from "../tasks/credits";
import { activeItem, historyItem, holdOf, payoutDetail, payoutsOf } from "../tasks/payouts";
import type { World } from "../world";

export const payoutRoutes = (world: World) => {
  const payoutOf = (person: Person, id: string) => {
    const payout = payoutsOf(world, person).find((each) => each.id === id);
    if (!payout) throw notFound("Выплата не найдена");
    return payout;
  };
  return [
    endpoint({
      method: "GET",
      path: "/payouts/active",
      answer: GetActivePayoutsResponseSchema,
    }).handle(({ person }) => ({
      items: payoutsOf(world, person)
        .filter(({ status }) => status === "pending")
        .map(activeItem),
    })),
    endpoint({
      method: "GET",
      path: "/payouts/history",
      query: GetPayoutsHistoryQuerySchema,
      answer: GetPayoutsHistoryResponseSchema,
    }).handle(({ person, query }) => {
      const ended = payoutsOf(world, person).filter(({ status }) => status !== "pending");
      return page(ended.map(historyItem), query, ({ payoutId }) => payoutId);
    }),
    endpoint({
      method: "GET",
      path: "/payouts/:payoutId",
      answer: PayoutDetailResponseSchema,
    }).handle(({ person, params }) => payoutDetail(world, payoutOf(person, params.payoutId))),
    endpoint({
      method: "GET",
      path: "/users/me/payouts/:payoutId/npd-receipt",
      answer: NpdReceiptForPayoutResponseSchema,
    }).handle(({ person, params }) => ({
      receipt: npdReceiptOf(world, payoutOf(person, params.payoutId)),
    })),
    endpoint({
      method: "POST",
      path: "/users/me/payouts/:payoutId/npd-receipt/confirm-self",
      body: NpdReceiptConfirmSelfRequestSchema,
      answer: NpdReceiptConfirmSelfResponseSchema,
    }).handle(({ person, params, body }) => ({
      receipt: confirmOwnReceipt(world, payoutOf(person, params.payoutId), body.printUrl),
    })),
    endpoint({
      method: "GET",
      path: "/users/me/cancellations",
      query: GetMyCancellationsQuerySchema,
      answer: GetMyCancellationsResponseSchema,
    }).handle(({ person, query }) => page(person.work.cancellations, query, ({ id }) => id)),
    endpoint({
      method: "GET",
      path: "/users/me/hold-policy",
      answer: HoldPolicyResponseSchema,
    }).handle(({ person }) => {
      const [bestCaseCategory, holdHours] = holdOf(person);
      return {
        bestCaseCategory,
        holdHours,
        explanation:
          holdHours === 0
            ? "Выплата уйдёт сразу после подтверждения работы."
            : "Первые выплаты мы держим сутки после подтверждения работы.",
        remainingNewTrustedSlots: null,
        newTrustedMaxAmountKop: null,
        isPreview: true,
        appliedZone: "default",
      };
    }),
    endpoint({
      method: "GET",
      path: "/users/me/payout-status",
      answer: PayoutStatusResponseSchema,
    }).handle(({ person }) => payoutStatusOf(person)),
    endpoint({
      method: "GET",
      path: "/replacement-credits",
      answer: ListReplacementCreditsResponseSchema,
    }).handle(({ person }) => ({ credits: openCredits(person) })),
  ];
};
