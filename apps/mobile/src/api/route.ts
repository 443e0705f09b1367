import {
  type ArriveAtRoutePointRequest,
  ArriveAtRoutePointResponseSchema,
  RouteArrivalPhotoPresignRequestSchema,
  type RouteView,
  RouteViewSchema,
} from "@quorvel/contract/route";
import { TaskPhotoPresignResponseSchema } from "@quorvel/contract/task-photos";
import {
  type QueryClient,
  type QueryKey,
  queryOptions,
  useQuery,
  useQueryClient,
} from "@tanstack/react-query";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { FRESH_MS } from "./freshness";
import { taskFullRouteKey, taskKey, taskRouteKey } from "./keys";
import { path } from "./request/path";
import { checked, getAs, postAs } from "./request/requests";
import { useAction } from "./request/useAction";

const readRoute = (taskId: string) => getAs(RouteViewSchema, path`/tasks/${taskId}/route`);

const routeQuery = (queryKey: QueryKey, queryFn: () => Promise<RouteView>) =>
  queryOptions({ queryKey, queryFn, staleTime: FRESH_MS.daily, gcTime: OFFLINE_CACHE_GC_TIME });

/** The route as far as the server shows it to the viewer. */
const shownRouteQuery = (taskId: string) =>
  routeQuery(taskRouteKey(taskId), () => readRoute(taskId));

/** The route with its points. Starts from the shown route when that has them already. */
const fullRouteQuery = (cache: QueryClient, taskId: string) => ({
  ...routeQuery(taskFullRouteKey(taskId), async () => {
    const route = await readRoute(taskId);
    if (route.summary.totalPoints === 0 || route.points.length > 0) return route;
    throw new Error("Full route unavailable");
  }),
  initialData: () => {
    const shown = cache.getQueryData(shownRouteQuery(taskId).queryKey);
    return shown?.points.length ? shown : undefined;
  },
  initialDataUpdatedAt: () => cache.getQueryState(taskRouteKey(taskId))?.dataUpdatedAt,
});

type RouteOptions = {
  enabled?: boolean;
  /** Fail when the server hides the route's points from the viewer. */
  requireFull?: boolean;
  /** How often to ask again, depending on the route as last read. */
  refetchInterval?: (route: RouteView | undefined) => number | false;
};

export function useTaskRoute(taskId: string, options: RouteOptions = {}) {
  const { enabled = true, requireFull = false, refetchInterval } = options;
  const cache = useQueryClient();
  const route = requireFull ? fullRouteQuery(cache, taskId) : shownRouteQuery(taskId);
  return useQuery({
    ...route,
    enabled,
    refetchInterval: ({ state }) => refetchInterval?.(state.data) ?? false,
  });
}

type Arrival = Pick<ArriveAtRoutePointRequest, "location"> & { seq: number; photos?: string[] };

/** Works only with a network. The screens send arrivals through the outbox instead. */
export const useArriveAtRoutePoint = (taskId: string) =>
  useAction(
    ({ seq, location, photos = [] }: Arrival) =>
      postAs(ArriveAtRoutePointResponseSchema, path`/tasks/${taskId}/route/${seq}/arrive`, {
        location,
        photos,
      }),
    [taskRouteKey(taskId), taskKey(taskId)],
  );

export const useRouteArrivalPhotoPresign = (taskId: string) =>
  useAction(
    checked(() => RouteArrivalPhotoPresignRequestSchema)((body) =>
      postAs(TaskPhotoPresignResponseSchema, path`/tasks/${taskId}/route/photos/presign`, body),
    ),
  );
