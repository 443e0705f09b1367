import {
  type CustomerPaymentsQuery,
  CustomerPaymentsResponseSchema,
} from "@quorvel/contract/payments";
import { useInfiniteQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { customerPaymentsKey } from "./keys";
import { query } from "./request/path";
import { getAs } from "./request/requests";
import { useIsShown } from "./request/screenShown";

type Filters = Pick<CustomerPaymentsQuery, "period" | "status">;

/** What was held on the customer's cards, charged and refunded: one row for each task. */
export const useCustomerPayments = (period: Filters["period"], status: Filters["status"]) =>
  useInfiniteQuery({
    queryKey: customerPaymentsKey(period, status),
    queryFn: ({ pageParam: cursor }) =>
      getAs(
        CustomerPaymentsResponseSchema,
        `/users/me/payments${query({ period, status, cursor })}`,
      ),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.news,
    enabled: useIsShown(),
  });
