import {
  HoldPolicyResponseSchema,
  ListReplacementCreditsResponseSchema,
  PayoutStatusResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { openCredits } from "../tasks/credits";

export const payoutRoutes = () => [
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
    path: "/replacement-credits",
    answer: ListReplacementCreditsResponseSchema,
  }).handle(({ person }) => ({ credits: openCredits(person) })),
];
