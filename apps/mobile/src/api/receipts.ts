import {
  DownloadClosingDocumentResponseSchema,
  ListClosingDocumentsResponseSchema,
} from "@quorvel/contract/closing-documents";
import {
  type CustomerFiscalReceiptKind,
  CustomerFiscalReceiptsResponseSchema,
  CustomerNpdReceiptsResponseSchema,
} from "@quorvel/contract/receipts";
import type { CustomerDocumentsPeriod } from "@quorvel/contract/service-acts";
import { useInfiniteQuery, useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import {
  customerClosingDocumentsKey,
  customerFiscalReceiptsKey,
  customerNpdReceiptsKey,
} from "./keys";
import { path, query } from "./request/path";
import { getAs } from "./request/requests";
import { useIsShown } from "./request/screenShown";
import { useAction } from "./request/useAction";

/* Documents that a customer needs for bookkeeping or for the tax service. */

/** The query part of a path, without the filters that are set to "all". */
export const buildQuery = (params: Record<string, string | undefined>): string =>
  query(Object.fromEntries(Object.entries(params).filter(([, value]) => value !== "all")));

type ReceiptFilters = {
  taskId?: string | undefined;
  kind?: CustomerFiscalReceiptKind;
  period?: CustomerDocumentsPeriod;
};

/** The cash register's receipts for the customer's card payments and refunds. */
export const useCustomerFiscalReceipts = (filters: ReceiptFilters = {}) => {
  const { taskId, kind = "all", period = "all" } = filters;
  return useInfiniteQuery({
    queryKey: customerFiscalReceiptsKey(taskId, kind, period),
    queryFn: ({ pageParam: cursor }) =>
      getAs(
        CustomerFiscalReceiptsResponseSchema,
        `/users/me/fiscal-receipts${buildQuery({ taskId, kind, period, cursor })}`,
      ),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.daily,
    enabled: useIsShown(),
  });
};

/** The tax receipts that performers gave this customer: all of them, or those of one task. */
export const useCustomerNpdReceipts = (taskId?: string, period: CustomerDocumentsPeriod = "all") =>
  useQuery({
    queryKey: customerNpdReceiptsKey(taskId, period),
    queryFn: () =>
      getAs(
        CustomerNpdReceiptsResponseSchema,
        `/users/me/npd-receipts/received${buildQuery({ taskId, period })}`,
      ),
    staleTime: FRESH_MS.daily,
  });

/** The documents that the marketplace makes for a business each month. */
export const useCustomerClosingDocuments = (enabled = true) =>
  useQuery({
    queryKey: customerClosingDocumentsKey,
    queryFn: () => getAs(ListClosingDocumentsResponseSchema, "/users/me/closing-documents"),
    staleTime: FRESH_MS.daily,
    enabled,
  });

/** A link to the document. It soon expires, so ask for a new one each time. */
export const downloadClosingDocument = async (id: string) =>
  getAs(DownloadClosingDocumentResponseSchema, path`/users/me/closing-documents/${id}/download`);

export const useDownloadClosingDocument = () => useAction(downloadClosingDocument);
