/*
 * Reads two sets of totals, one for the user as a customer and one as a performer. Each has its
 * own cache key, so refreshing one leaves the other alone, and neither polls: both count as fresh
 * for FRESH_MS.daily.
 */
import {
  CustomerStatsResponseSchema,
  PerformerStatsResponseSchema,
} from "@quorvel/contract/account";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { customerStatsKey, performerStatsKey } from "./keys";
import { getAs } from "./request/requests";

/* Totals of the user's tasks, for their own profile. */

export const useCustomerStats = () =>
  useQuery({
    queryKey: customerStatsKey,
    queryFn: () => getAs(CustomerStatsResponseSchema, "/users/me/customer-stats"),
    staleTime: FRESH_MS.daily,
  });

export const usePerformerStats = () =>
  useQuery({
    queryKey: performerStatsKey,
    queryFn: () => getAs(PerformerStatsResponseSchema, "/users/me/performer-stats"),
    staleTime: FRESH_MS.daily,
  });
