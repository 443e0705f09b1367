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
 * The waybill with its file on the device. While a newer edition's file can't be had, the former one
 * stays: at a checkpoint it is better than none.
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
 * Opens the issued waybill. While `keepReady`, the document is also fetched in the background, so
 * that it can be shown at a checkpoint without a network.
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

/** So long the newest edition is waited for when the device has one: an inspector stands there. */
const PATIENCE_MS = 5_000;

async function openWaybill(cache: QueryClient, taskId: string) {
  const waybill = waybillQuery(taskId);
  const stored = await storedWaybill(cache, taskId);
  // One try: who stands without a network shouldn't wait for more before the stored copy opens.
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

/** What the waybill would say if this performer took the task, with this vehicle. */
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

/** What the waybill of a task not created yet would say. */
export const useWaybillDraft = () =>
  useAction((draft: Written<typeof WaybillDraftRequestSchema>) =>
    postAs(WaybillPreviewResponseSchema, "/tasks/waybill/draft", draft),
  );
