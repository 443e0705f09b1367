import { CustomerNpdReceiptsResponseSchema } from "@quorvel/contract/receipts";
import type { CustomerDocumentsPeriod } from "@quorvel/contract/service-acts";
import { useQuery } from "@tanstack/react-query";
import { customerNpdReceiptsKey } from "./keys";
import { query } from "./path";
import { getAs } from "./requests";

/** The tax receipts that performers gave this customer: all of them, or those of one task. */
export const useCustomerNpdReceipts = (taskId?: string, period: CustomerDocumentsPeriod = "all") =>
  useQuery({
    queryKey: customerNpdReceiptsKey(taskId, period),
    queryFn: () =>
      getAs(
        CustomerNpdReceiptsResponseSchema,
        `/users/me/npd-receipts/received${query({
          taskId,
          period: period === "all" ? undefined : period,
        })}`,
      ),
    staleTime: 60_000,
  });
