import type { PayoutDetailResponse } from "@quorvel/contract/payouts";
import type { UseQueryResult } from "@tanstack/react-query";
import { useNpdReceipt } from "#/api/npdReceipt";
import { usePayoutDetail, usePayoutsActive } from "#/api/payouts";
import type { Reading } from "#/ui/loaded/reading";
import { useNow } from "#/ui/useNow";
import { deriveActiveModel } from "./payoutCard";
import { deriveDetailStatus } from "./payoutDetail";

/**
 * A payout with what two other requests tell about it: the list of active payouts, whether it is
 * being checked; the tax service, how far its receipt is. If one of them fails, the payout still
 * shows, marked as not refreshed.
 */
export function usePayout(payoutId: string) {
  const now = useNow(60_000);
  const own = usePayoutDetail(payoutId);
  const list = usePayoutsActive();
  const receipt = useNpdReceipt(own.data?.performerTaxKind === "npd" ? payoutId : undefined);
  const status = own.data && deriveDetailStatus(own.data, now);
  const isComing = status === "in_flight" || status === "held";
  const listed = list.data?.items.find((item) => item.payoutId === payoutId);
  const isPaused = isComing && listed && deriveActiveModel(listed, now).status === "paused";

  const missing = [receipt, ...(isComing ? [list] : [])].filter(isMissing);
  const all = [own, ...missing];
  const query: Reading<PayoutDetailResponse> = {
    data: own.data,
    error: own.error ?? (own.data && missing.length > 0 ? "incomplete" : null),
    isFetching: all.some(({ isFetching }) => isFetching),
    refetch: () => Promise.all(all.map(({ refetch }) => refetch())),
  };
  return { query, status: isPaused ? "paused" : status, receipt: receipt.data?.receipt };
}

/** Not by `error`, which is empty while the next try runs. */
const isMissing = ({ data, errorUpdateCount }: UseQueryResult): boolean =>
  data === undefined && errorUpdateCount > 0;
