import {
  type TaskWaybillResponse,
  TaskWaybillResponseSchema,
  type WaybillDraftRequestSchema,
  WaybillPreviewResponseSchema,
} from "@quorvel/contract/waybill";
import { type QueryClient, queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { NetworkError } from "#/base/errors";
import { withTimeLimit } from "#/base/timeLimit";
import { ensureCachedMedia, getCachedMediaUri } from "#/session/mediaCache";
import { OFFLINE_CACHE_GC_TIME } from "#/session/queryPersist";
import { FRESH_MS, POLL_MS, READ_NOW } from "./freshness";
import { taskWaybillKey } from "./keys";
import { path, query } from "./request/path";
import { getAs, postAs, type Written } from "./request/requests";
import { useAction } from "./request/useAction";

type StoredWaybill = TaskWaybillResponse & { localUri: string | null };

const waybillQuery = (taskId: string) =>
  queryOptions({
    queryKey: taskWaybillKey(taskId),
    queryFn: ({ client }) => fetchDocument(client, taskId),
    staleTime: FRESH_MS.news,
    gcTime: OFFLINE_CACHE_GC_TIME,
  });

/**
 * The waybill with its file on the device. When a newer edition's file can't be loaded, the older
 * one stays: at a checkpoint it is better than none.
 */
async function fetchDocument(cache: QueryClient, taskId: string): Promise<StoredWaybill> {
  const waybill = await getAs(TaskWaybillResponseSchema, path`/tasks/${taskId}/waybill`);
  const localUri = await ensureCachedMedia(waybill.downloadUrl);
  const former = localUri ? undefined : await storedWaybill(cache, taskId);
  return former ?? { ...waybill, localUri };
}

async function storedWaybill(cache: QueryClient, taskId: string) {
  const known = cache.getQueryData<StoredWaybill>(taskWaybillKey(taskId));
  const localUri = known && (await getCachedMediaUri(known.downloadUrl));
  return localUri ? { ...known, localUri } : undefined;
}

/**
 * Opens the issued waybill. With `keepReady`, the document is also loaded in the background, so
 * that the performer can show it at a checkpoint without a network.
 */
export function useDownloadWaybill(taskId: string, keepReady = false) {
  const cache = useQueryClient();
  useQuery({
    ...waybillQuery(taskId),
    enabled: keepReady,
    refetchInterval: keepReady ? POLL_MS.usual : false,
  });
  return useAction(() => openWaybill(cache, taskId));
}

/** How long to wait for a newer edition before showing the stored one: an inspector is waiting. */
const PATIENCE_MS = 5_000;

async function openWaybill(cache: QueryClient, taskId: string) {
  const waybill = waybillQuery(taskId);
  const stored = await storedWaybill(cache, taskId);
  // Only one try, so that the stored copy opens soon without a network.
  const fetchLatest = () => cache.fetchQuery({ ...waybill, ...READ_NOW });
  try {
    return await (stored ? withTimeLimit(PATIENCE_MS, fetchLatest) : fetchLatest());
  } catch (error) {
    if (!(error instanceof NetworkError)) throw error;
    if (stored) return stored;
    throw new Error("Накладная ещё не сохранена на устройстве. Откройте задачу при наличии связи.");
  }
}

type VehicleChoice = { subcategoryId: string; registrationDocumentId: string };

/** The waybill as it would be if the performer took the task with this vehicle. */
export const useWaybillPreview = (taskId: string) =>
  useAction((vehicle: VehicleChoice | undefined) =>
    getAs(
      WaybillPreviewResponseSchema,
      path`/tasks/${taskId}/waybill/preview` +
        query({
          subcategoryId: vehicle?.subcategoryId,
          registrationDocumentId: vehicle?.registrationDocumentId,
        }),
    ),
  );

/** The waybill as it would be for a task that isn't created yet. */
export const useWaybillDraft = () =>
  useAction((draft: Written<typeof WaybillDraftRequestSchema>) =>
    postAs(WaybillPreviewResponseSchema, "/tasks/waybill/draft", draft),
  );
