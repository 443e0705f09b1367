import {
  GetMyLimitsResponseSchema,
  HoldPolicyResponseSchema,
  IdentityVerificationStatusResponseSchema,
  ListReplacementCreditsResponseSchema,
  MyOperatorMeasuresResponseSchema,
  PayoutStatusResponseSchema,
  ServiceActsQuerySchema,
  ServiceActsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { notFound } from "../http/refusal";
import type { Person } from "../people/person";

const year = () => new Date().getFullYear();

/** The submission that the reviewers approved for everyone whose identity is verified. */
function approvedIdentity({ me: { id, identityVerifiedAt } }: Person) {
  if (identityVerifiedAt === null) return null;
  return {
    id,
    status: "approved" as const,
    submittedAt: identityVerifiedAt,
    reviewedAt: identityVerifiedAt,
    rejectionReasonCode: null,
    rejectionReasonText: null,
  };
}

/** How a person stands with the marketplace: checks, limits, payouts, measures. */
export const standingRoutes = () => [
  endpoint({
    method: "GET",
    path: "/users/me/identity-verification",
    answer: IdentityVerificationStatusResponseSchema,
  }).handle(({ person }) => ({
    verification: approvedIdentity(person),
    lastRejection: null,
    identityVerifiedAt: person.me.identityVerifiedAt,
    expiresAt: null,
  })),
  endpoint({
    method: "GET",
    path: "/users/me/limits",
    answer: GetMyLimitsResponseSchema,
  }).handle(() => ({
    taxKind: "npd",
    npdIncome: {
      year: year(),
      earnedKop: 18_450_000,
      limitKop: 240_000_000,
      warnFirstBps: 8000,
      warnSecondBps: 9500,
    },
    pairHours: {
      monthlyLimitMinutes: 2400,
      restrictionAfterMonths: 2,
      items: [],
      hiddenCount: 0,
    },
  })),
  endpoint({
    method: "GET",
    path: "/users/me/operator-measures",
    answer: MyOperatorMeasuresResponseSchema,
  }).handle(({ person }) => ({
    items: person.me.isBlocked
      ? [
          {
            id: person.me.id,
            type: "block",
            reasonText: "Жалобы заказчиков на поведение",
            status: "active",
            appliedAt: "2026-12-01T12:00:00+03:00",
            appealDeadlineAt: "2027-12-01T12:00:00+03:00",
            appealTicketId: null,
            liftedAt: null,
          },
        ]
      : [],
    history: [],
  })),
  endpoint({
    method: "GET",
    path: "/users/me/hold-policy",
    answer: HoldPolicyResponseSchema,
  }).handle(() => ({
    bestCaseCategory: "trusted",
    holdHours: 0,
    explanation: "Выплата уйдёт сразу после подтверждения работы.",
    remainingNewTrustedSlots: null,
    newTrustedMaxAmountKop: null,
    isPreview: true,
    appliedZone: "default",
  })),
  endpoint({
    method: "GET",
    path: "/users/me/payout-status",
    answer: PayoutStatusResponseSchema,
  }).handle(({ person }) =>
    person.me.identityVerifiedAt
      ? {
          tone: "positive",
          headline: "Выплаты включены",
          subheadline: null,
          sections: [],
          actions: [],
        }
      : {
          tone: "warning",
          headline: "Подтвердите личность",
          subheadline: "Без этого выплаты недоступны",
          sections: [],
          actions: [{ kind: "verify_identity", label: "Подтвердить" }],
        },
  ),
  endpoint({
    method: "GET",
    path: "/users/me/legal-entity/config",
  }).handle(() => ({ enabled: true })),
  endpoint({
    method: "GET",
    path: "/users/me/legal-entity",
  }).handle(() => {
    throw notFound("Профиля бизнеса нет");
  }),
  endpoint({
    method: "GET",
    path: "/users/me/service-acts",
    query: ServiceActsQuerySchema,
    answer: ServiceActsResponseSchema,
  }).handle(() => ({ enabled: true, hasNext: false, acts: [], counts: { active: 0, history: 0 } })),
  endpoint({
    method: "GET",
    path: "/replacement-credits",
    answer: ListReplacementCreditsResponseSchema,
  }).handle(() => ({ credits: [] })),
];
