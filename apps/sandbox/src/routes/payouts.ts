import {
  GetActivePayoutsResponseSchema,
  GetMyCancellationsQuerySchema,
  GetMyCancellationsResponseSchema,
  GetPayoutsHistoryQuerySchema,
  GetPayoutsHistoryResponseSchema,
  HoldPolicyResponseSchema,
  ListReplacementCreditsResponseSchema,
  PayoutDetailResponseSchema,
  PayoutStatusResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { page } from "../http/page";
import { notFound } from "../http/refusal";
import { payoutStatusOf } from "../people/payoutStatus";
import { openCredits } from "../tasks/credits";
import { activeItem, historyItem, holdOf, payoutDetail, payoutsOf } from "../tasks/payouts";
import type { World } from "../world";

export const payoutRoutes = (world: World) => [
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
  }).handle(({ person, params }) => {
    const payout = payoutsOf(world, person).find(({ id }) => id === params.payoutId);
    if (!payout) throw notFound("Выплата не найдена");
    return payoutDetail(payout);
  }),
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
