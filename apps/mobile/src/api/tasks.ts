import { TaskDetailPerformerResponseSchema } from "@quorvel/contract/performer-task-view";
import type { TaskStatus } from "@quorvel/contract/shared";
import {
  PerformerLocationResponseSchema,
  PerformersAvailableResponseSchema,
  PerformersNearbySnapshotResponseSchema,
  type TasksMyActiveFilter,
  TasksMyActiveResponseSchema,
  type TasksMyActiveRole,
} from "@quorvel/contract/task-lists";
import { TaskDetailUserResponseSchema } from "@quorvel/contract/task-view";
import {
  infiniteQueryOptions,
  type QueryClient,
  queryOptions,
  useInfiniteQuery,
  useQuery,
} from "@tanstack/react-query";
import { forgetRefused } from "#/session/outboxChanges";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { FRESH_MS, POLL_MS, READ_NOW } from "./freshness";
import {
  type MyTasksFilters,
  myTasksKey,
  performerLocationKey,
  performersAvailableKey,
  performersNearbyKey,
  taskKey,
} from "./keys";
import { path, query } from "./request/path";
import { getAs, known } from "./request/requests";
import { useIsShown } from "./request/screenShown";

const PAGE_SIZE = 20;

/** How often to ask again while on screen; false for never. */
type Polling = { refetchInterval?: number | false };

export const myTasksQuery = (
  filter: TasksMyActiveFilter,
  role: TasksMyActiveRole,
  filters: MyTasksFilters = {},
) =>
  infiniteQueryOptions({
    queryKey: myTasksKey(filter, role, filters),
    queryFn: ({ pageParam }) =>
      getAs(TasksMyActiveResponseSchema, buildMyTasksUrl(filter, role, pageParam, filters)),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    staleTime: FRESH_MS.news,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

function buildMyTasksUrl(
  filter: TasksMyActiveFilter,
  role: TasksMyActiveRole,
  cursor: string | undefined,
  { outcome, period }: MyTasksFilters,
): string {
  return `/tasks/my-active${query({
    filter,
    role,
    limit: PAGE_SIZE,
    cursor,
    outcome: outcome === "all" ? undefined : outcome,
    period: period === "all" ? undefined : period,
  })}`;
}

export function useMyTasks(
  filter: TasksMyActiveFilter = "active",
  role: TasksMyActiveRole = "customer",
  options: Polling & { filters?: MyTasksFilters } = {},
) {
  const { filters, refetchInterval = filter === "active" ? POLL_MS.usual : false } = options;
  const enabled = useIsShown();
  return useInfiniteQuery({ ...myTasksQuery(filter, role, filters), refetchInterval, enabled });
}

export const CONFIRMED: readonly TaskStatus[] = ["confirming", "completed", "paid_out"];

/** The task as its customer sees it. */
export const customerTaskQuery = (taskId?: string) =>
  queryOptions({
    queryKey: [...taskKey(taskId ?? "none"), "customer"],
    queryFn: async () => {
      const detail = await getAs(TaskDetailUserResponseSchema, taskAddress(taskId));
      // The work was confirmed in another way. A rating would wait for the refused one for ever.
      const { id, status } = detail.task;
      if (CONFIRMED.includes(status)) forgetRefused("task.confirm", id);
      return detail;
    },
    staleTime: FRESH_MS.underWay,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

/** The task as a performer sees it, before or after accepting it. */
export const performerTaskQuery = (taskId?: string) =>
  queryOptions({
    queryKey: [...taskKey(taskId ?? "none"), "performer"],
    queryFn: () => getAs(TaskDetailPerformerResponseSchema, taskAddress(taskId)),
    staleTime: FRESH_MS.underWay,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

const taskAddress = (taskId?: string) => path`/tasks/${known(taskId, "task id")}`;

export const useTask = (taskId?: string, { refetchInterval }: Polling = {}) =>
  useQuery({ ...customerTaskQuery(taskId), enabled: Boolean(taskId), refetchInterval });

/** Reads the task now. The answer goes into the cache, from which the next screen starts. */
const readTask = (cache: QueryClient, taskId: string) =>
  cache.fetchQuery({ ...customerTaskQuery(taskId), ...READ_NOW });

/** Whether a failed step was taken after all: the server's answer may have got lost. */
export const hasReached = (
  cache: QueryClient,
  taskId: string,
  status: TaskStatus,
): Promise<boolean> =>
  readTask(cache, taskId).then(
    ({ task }) => task.status === status,
    () => false,
  );

const PAYMENT_STATES = { init: "pending", authorized: "ready", failed: "failed" } as const;

export const fetchPaymentState = async (cache: QueryClient, taskId: string) =>
  PAYMENT_STATES[(await readTask(cache, taskId)).task.paymentStatus];

export const useTaskAsPerformer = (taskId?: string, { refetchInterval }: Polling = {}) =>
  useQuery({ ...performerTaskQuery(taskId), enabled: Boolean(taskId), refetchInterval });

export function usePerformerLocation(
  taskId?: string,
  { enabled = true, refetchInterval = POLL_MS.usual }: Polling & { enabled?: boolean } = {},
) {
  return useQuery({
    queryKey: performerLocationKey(taskId),
    queryFn: () =>
      getAs(PerformerLocationResponseSchema, `${taskAddress(taskId)}/performer-location`),
    staleTime: FRESH_MS.otherSide,
    enabled: Boolean(taskId) && enabled,
    refetchInterval,
  });
}

export function usePerformersNearby(
  taskId?: string,
  { enabled = true, refetchInterval = POLL_MS.usual }: Polling & { enabled?: boolean } = {},
) {
  return useQuery({
    queryKey: performersNearbyKey(taskId),
    queryFn: () =>
      getAs(
        PerformersNearbySnapshotResponseSchema,
        `${taskAddress(taskId)}/performers-nearby-snapshot`,
      ),
    staleTime: FRESH_MS.otherSide,
    enabled: Boolean(taskId) && enabled,
    refetchInterval,
  });
}

export const usePerformersAvailable = ({ enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: performersAvailableKey,
    queryFn: () => getAs(PerformersAvailableResponseSchema, "/tasks/performers-available"),
    staleTime: FRESH_MS.settled,
    retry: false,
    enabled,
  });
