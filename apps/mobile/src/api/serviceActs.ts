/*
 * Reads service acts in pages and posts the actions taken on them. Both list hooks go through one
 * fetch function and keep their results under a common key prefix, so a change to that prefix or
 * to the filters concerns both. Posting an action leaves these cached lists alone: refreshing them
 * is up to the caller.
 */
import {
  type AcceptServiceAct,
  type ContestServiceAct,
  type CustomerDocumentsPeriod,
  DownloadServiceActResponseSchema,
  type ServiceActActionResponse,
  ServiceActActionResponseSchema,
  type ServiceActsQuery,
  ServiceActsResponseSchema,
  type SignServiceAct,
} from "@quorvel/contract/service-acts";
import { useInfiniteQuery, useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { serviceActsKey } from "./keys";
import { apiPost } from "./request/client";
import { path, query } from "./request/path";
import { getAs } from "./request/requests";
import { useIsShown } from "./request/screenShown";

type Filters = Partial<Pick<ServiceActsQuery, "status" | "role" | "period">>;

const fetchActs = (taskId: string | undefined, page: number, filters: Filters) =>
  getAs(
    ServiceActsResponseSchema,
    `/users/me/service-acts${query({ page, taskId: taskId || undefined, ...filters })}`,
  );

/**
 * The key holds every argument of the fetch, so each page and filter set has its own cache entry.
 * An undefined and an empty task id both become "all".
 */
export const useServiceActs = (taskId?: string, page = 1, filters: Filters = {}) =>
  useQuery({
    queryKey: [...serviceActsKey, taskId || "all", page, filters],
    queryFn: () => fetchActs(taskId, page, filters),
    staleTime: FRESH_MS.news,
  });

/**
 * The "documents" part keeps these entries apart from the plain lists: an infinite query stores an
 * array of pages, which `useQuery` couldn't read as one page.
 */
export const useCustomerDocumentActs = (
  taskId: string | undefined,
  period: CustomerDocumentsPeriod,
) =>
  useInfiniteQuery({
    queryKey: [...serviceActsKey, "documents", taskId || "all", period],
    queryFn: ({ pageParam }) => fetchActs(taskId, pageParam, { role: "customer", period }),
    initialPageParam: 1,
    // After page 2 with `hasNext` true comes 3; undefined tells the query that there are no more
    // pages.
    getNextPageParam: ({ hasNext }, _, page) => (hasNext ? page + 1 : undefined),
    staleTime: FRESH_MS.news,
    enabled: useIsShown(),
  });

export const downloadServiceAct = async (actId: string) =>
  getAs(DownloadServiceActResponseSchema, path`/service-acts/${actId}/download`);

/**
 * The keys also form the last part of the address, so renaming one changes the request.
 */
export type ActionBodies = {
  "send-code": Record<string, never>;
  sign: SignServiceAct;
  accept: AcceptServiceAct;
  contest: ContestServiceAct;
  "report-error": { reason: string };
};

export type ServiceActAction = keyof ActionBodies;

/**
 * An answer in an unexpected form still counts as success, because the server has carried out the
 * action. Pass the same key for every try, so that the action is carried out only once.
 */
export async function serviceActAction<Action extends ServiceActAction>(
  actId: string,
  action: Action,
  body: ActionBodies[Action],
  idempotencyKey?: string,
): Promise<ServiceActActionResponse> {
  const answer = await apiPost(path`/service-acts/${actId}/${action}`, body, { idempotencyKey });
  // Callers must cope with an empty object here; a failed request still rejects.
  return ServiceActActionResponseSchema.safeParse(answer).data ?? {};
}
