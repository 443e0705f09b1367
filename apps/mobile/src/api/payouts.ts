/*
 * Reads payouts, given-up tasks, replacement credits and the hold policy through React Query. Each
 * hook joins a cache key, a request checked against a contract schema, and a staleTime that says
 * how long the cached answer counts as fresh. The two paged lists pass a cursor from one answer to
 * the next request and are enabled only while useIsShown says so. The two functions at the end
 * send nothing: they judge a hold policy that the caller already has.
 */
import {
  GetActivePayoutsResponseSchema,
  GetPayoutsHistoryResponseSchema,
  type HoldPolicyResponse,
  HoldPolicyResponseSchema,
  PayoutDetailResponseSchema,
  PayoutHoldCategorySchema,
  PayoutStatusResponseSchema,
} from "@quorvel/contract/payouts";
import { ListReplacementCreditsResponseSchema } from "@quorvel/contract/replacement-credits";
import { GetMyCancellationsResponseSchema } from "@quorvel/contract/task-cancel";
import { useInfiniteQuery, useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import {
  activePayoutsKey,
  holdPolicyKey,
  myCancellationsKey,
  payoutDetailKey,
  payoutHistoryKey,
  payoutStatusKey,
  replacementCreditsKey,
} from "./keys";
import { path, query } from "./request/path";
import { getAs, known } from "./request/requests";
import { useIsShown } from "./request/screenShown";

type PageSize = { limit?: number };

export const usePayoutsActive = () =>
  useQuery({
    queryKey: activePayoutsKey,
    queryFn: () => getAs(GetActivePayoutsResponseSchema, "/payouts/active"),
    staleTime: FRESH_MS.news,
  });

export const usePayoutHistory = ({ limit }: PageSize = {}) =>
  useInfiniteQuery({
    queryKey: payoutHistoryKey(limit),
    queryFn: ({ pageParam: cursor }) =>
      getAs(GetPayoutsHistoryResponseSchema, `/payouts/history${query({ limit, cursor })}`),
    initialPageParam: undefined as string | undefined,
    // The cursor goes back to the server as the next pageParam. An answer without one ends the
    // list, as React Query then reports no next page.
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.daily,
    enabled: useIsShown(),
  });

/**
 * The key needs a value before the id is known, so a missing id is filed under "none" and the
 * query stays idle. An empty id keeps it idle too.
 */
export const usePayoutDetail = (payoutId?: string) =>
  useQuery({
    queryKey: payoutDetailKey(payoutId ?? "none"),
    queryFn: () =>
      getAs(PayoutDetailResponseSchema, path`/payouts/${known(payoutId, "payout id")}`),
    staleTime: FRESH_MS.news,
    enabled: Boolean(payoutId),
  });

export const usePayoutStatus = () =>
  useQuery({
    queryKey: payoutStatusKey,
    queryFn: () => getAs(PayoutStatusResponseSchema, "/users/me/payout-status"),
    staleTime: FRESH_MS.daily,
  });

/** The tasks that the performer has given up. */
export const useMyCancellations = ({ limit }: PageSize = {}) =>
  useInfiniteQuery({
    queryKey: myCancellationsKey(limit),
    queryFn: ({ pageParam: cursor }) =>
      getAs(GetMyCancellationsResponseSchema, `/users/me/cancellations${query({ limit, cursor })}`),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.settled,
    enabled: useIsShown(),
  });

/** Each lets a customer whose task fell through order another one without commission. */
export const useReplacementCredits = () =>
  useQuery({
    queryKey: replacementCreditsKey,
    queryFn: () => getAs(ListReplacementCreditsResponseSchema, "/replacement-credits"),
    staleTime: FRESH_MS.daily,
  });

// How long the platform holds a payout

export const useHoldPolicy = () =>
  useQuery({
    queryKey: holdPolicyKey,
    queryFn: () => getAs(HoldPolicyResponseSchema, "/users/me/hold-policy"),
    staleTime: FRESH_MS.daily,
  });

type Categorised = Pick<HoldPolicyResponse, "bestCaseCategory">;

/**
 * Checks only the category, and safeParse returns a failure instead of throwing, so an unknown
 * category gives false.
 */
export const isHoldPolicyShapeValid = (policy?: Categorised | null): boolean =>
  PayoutHoldCategorySchema.safeParse(policy?.bestCaseCategory).success;

/**
 * False until the policy has loaded: null or undefined leaves the category undefined, which
 * matches neither name.
 */
export function isInstantPayoutEligible(policy?: Categorised | null): boolean {
  const category = policy?.bestCaseCategory;
  return category === "trusted" || category === "new_trusted";
}
