/*
 * Reads a task's incidents, asks again every minute while in use, and gives the answer the cache
 * lifetime meant for offline use, so that it can outlast the screen that loaded it.
 */
import { TaskIncidentResponseSchema } from "@quorvel/contract/incidents";
import { useQuery } from "@tanstack/react-query";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { FRESH_MS, POLL_MS } from "./freshness";
import { taskIncidentKey } from "./keys";
import { path } from "./request/path";
import { getAs } from "./request/requests";

export const useTaskIncidents = (taskId: string) =>
  useQuery({
    queryKey: taskIncidentKey(taskId),
    queryFn: () => getAs(TaskIncidentResponseSchema, path`/tasks/${taskId}/incident`),
    staleTime: FRESH_MS.daily,
    gcTime: OFFLINE_CACHE_GC_TIME,
    refetchInterval: POLL_MS.usual,
  });
