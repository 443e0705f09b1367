/*
 * Sends the changes that customers and performers make to a task, from creating and accepting it
 * to cancelling it or replacing the performer, along with requests for photo uploads, a payment
 * link and the user's location. Many bodies are checked against the contract's schema before they
 * are sent. Where an answer can get lost, a hook either repeats the request under the same key or
 * reads the task to learn what happened. After success, some hooks write the new status into the
 * cache, and the keys given to useAction say what must be read again.
 */
import {
  CancelByCustomerRequestSchema,
  CancelByCustomerResponseSchema,
  CancelTaskRequestSchema,
  CancelTaskResponseSchema,
} from "@quorvel/contract/task-cancel";
import {
  CreateTaskRequestSchema,
  CreateTaskResponseSchema,
  TaskPaymentLinkResponseSchema,
} from "@quorvel/contract/task-create";
import {
  DuplicateBriefPhotosRequestSchema,
  DuplicateBriefPhotosResponseSchema,
  TaskPhotoPresignRequestSchema,
  TaskPhotoPresignResponseSchema,
} from "@quorvel/contract/task-photos";
import {
  type AcceptTaskRequestSchema,
  AcceptTaskResponseSchema,
  ReplacePerformerRequestSchema,
  ReplacePerformerResponseSchema,
} from "@quorvel/contract/task-progress";
import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { useRef } from "react";
import { ApiError } from "#/base/errors";
import { forgetProgress } from "#/session/outboxChanges";
import { leaveFeed } from "./feed";
import { READ_NOW } from "./freshness";
import {
  holdPolicyKey,
  myTasksKey,
  myTasksRoot,
  replacementCreditsKey,
  taskFeedRoot,
  taskKey,
} from "./keys";
import { apiGet, apiPost } from "./request/client";
import { path } from "./request/path";
import { checked, postAs, type Written } from "./request/requests";
import { mayBeOutdated, orWhatHolds, SENT_LATER_TIMEOUT_MS } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { usePostOnce, useSendOnce } from "./request/useSendOnce";
import { patchCustomerTaskCache } from "./taskCache";
import { myTasksQuery, performerTaskQuery } from "./tasks";

/**
 * The body is parsed first, so an invalid one fails without a request. The key is the caller's to
 * keep: trying again with the same one lets the server recognise the same task. The replacement
 * credits are refreshed only when the task used one.
 */
export const useCreateTask = () =>
  useAction(
    async (task: { body: Written<typeof CreateTaskRequestSchema>; idempotencyKey?: string }) =>
      postAs(CreateTaskResponseSchema, "/tasks", CreateTaskRequestSchema.parse(task.body), {
        idempotencyKey: task.idempotencyKey,
      }),
    (_, { body }) => [
      myTasksKey("active", "customer"),
      ...(body.replacementCreditId === undefined ? [] : [replacementCreditsKey]),
    ],
  );

/**
 * Accepts the task for this performer. Suppose the first try gets no answer and the second is
 * refused: the task is then read again, and if it turns out to be this performer's, the second try
 * counts as a success.
 */
export function useAcceptTask(taskId: string) {
  const cache = useQueryClient();
  // An earlier try without an answer may have worked. Then the task is the performer's already, and
  // the refusal of this try means nothing.
  const mayBeTaken = useRef(false);
  return useAction(
    async (body: Written<typeof AcceptTaskRequestSchema>) => {
      try {
        await postAs(AcceptTaskResponseSchema, path`/tasks/${taskId}/accept`, body ?? {});
      } catch (failure) {
        // Once true, it stays true for later tries. A plain refusal must not wipe out the doubt
        // left by an earlier try.
        mayBeTaken.current ||= mayBeOutdated(failure);
        // A refusal with no doubtful try before it is thrown at once, without reading the task.
        if (!mayBeTaken.current || !(await isPerformers(cache, taskId))) throw failure;
      }
      // Reached both after a normal answer and after finding that an earlier try had worked, so
      // the feed drops the task either way.
      leaveFeed(cache, taskId);
      // Loads the list of tasks now, so that the new task can be opened without a network.
      void cache.prefetchInfiniteQuery(myTasksQuery("active", "performer"));
    },
    [taskKey(taskId), holdPolicyKey, taskFeedRoot, myTasksRoot],
  );
}

/** Reads the task again. Without a network the cached task decides. */
async function isPerformers(cache: QueryClient, taskId: string): Promise<boolean> {
  const task = performerTaskQuery(taskId);
  // READ_NOW overrides the task query's own options. An error is swallowed on purpose, since the
  // next line looks only at what the cache holds.
  await cache.fetchQuery({ ...task, ...READ_NOW }).catch(() => {});
  return cache.getQueryData(task.queryKey)?.role === "performer-accepted";
}

export function useCancelTaskByCustomer(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    checked(() => CancelByCustomerRequestSchema)(async (body) => {
      const address = path`/tasks/${taskId}/cancel-by-customer`;
      const answer = await postAs(CancelByCustomerResponseSchema, address, body);
      // The status comes from the server's answer, and it is written to the task and to the lists
      // that hold it.
      patchCustomerTaskCache(cache, taskId, { status: answer.statusAfter });
      return answer;
    }),
    [taskKey(taskId), myTasksRoot],
  );
}

/**
 * Gives up the task for this performer. When a request fails, the task is read to see whether the
 * cancellation went through all the same.
 */
export function useCancelTaskByPerformer(taskId: string) {
  const sendOnce = useSendOnce();
  return useAction(
    checked(() => CancelTaskRequestSchema)(async (body) => {
      const address = path`/tasks/${taskId}/cancel`;
      // One key whatever the reason: a second request would be refused, as the task is given up.
      await sendOnce(taskId, (idempotencyKey) =>
        postAs(CancelTaskResponseSchema, address, body, { idempotencyKey }).catch((failure) =>
          orWhatHolds<unknown>(failure, () => seenGivenUp(taskId)),
        ),
      );
      // Runs only once the cancellation is known to have worked. After a failure the saved
      // progress stays, since the task may still be the performer's.
      forgetProgress(taskId);
    }),
    [taskKey(taskId), myTasksRoot, taskFeedRoot],
  );
}

/**
 * Gives true only if the server refuses the read because this user cancelled the task. A
 * successful read, or any other error, gives undefined: no sign that the cancellation worked.
 */
const seenGivenUp = (taskId: string): Promise<true | undefined> =>
  apiGet(path`/tasks/${taskId}`).then(
    () => undefined,
    (error: unknown) =>
      error instanceof ApiError && error.code === "TASK_CANCELLED_BY_YOU" ? true : undefined,
  );

/** A repeated request under another key could take the task from its next performer. */
export function useReplacePerformer(taskId: string) {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    checked(() => ReplacePerformerRequestSchema)(async (body) => {
      const address = path`/tasks/${taskId}/replace-performer`;
      const answer = await post(ReplacePerformerResponseSchema, address, body);
      // The performer is cleared together with the status, or the screen would go on showing the
      // old one until the next read. The lists get only the status.
      patchCustomerTaskCache(cache, taskId, { status: answer.statusAfter, performer: null });
      return answer;
    }),
    [taskKey(taskId), myTasksRoot, taskFeedRoot],
  );
}

/** Gives a link to the payment page, unless the bank already holds the money. */
export const useTaskPaymentLink = (taskId: string) =>
  useAction(
    () => postAs(TaskPaymentLinkResponseSchema, path`/tasks/${taskId}/payment-link`, {}),
    (link) => (link?.paymentStatus === "init" ? [] : [taskKey(taskId)]),
  );

/** For a photo that describes a task, before the task is created. */
export const useBriefPhotoPresign = () =>
  useAction(
    checked(() => TaskPhotoPresignRequestSchema)((body) =>
      postAs(TaskPhotoPresignResponseSchema, "/tasks/photos/presign", body),
    ),
  );

/**
 * Has its own time limit, unlike the request for a brief's photos.
 */
export const useCompletionPhotoPresign = (taskId: string) =>
  useAction(
    checked(() => TaskPhotoPresignRequestSchema)((body) =>
      postAs(TaskPhotoPresignResponseSchema, path`/tasks/${taskId}/photos/presign`, body, {
        timeoutMs: SENT_LATER_TIMEOUT_MS,
      }),
    ),
  );

/**
 * Sends a checked body and refreshes nothing, as no cached task changes.
 */
export const useDuplicateBriefPhotos = () =>
  useAction(
    checked(() => DuplicateBriefPhotosRequestSchema)((body) =>
      postAs(DuplicateBriefPhotosResponseSchema, "/tasks/photos/duplicate", body),
    ),
  );

type Fix = { lat: number; lng: number; accuracyM?: number };

/**
 * Drops the server's answer, so callers learn only whether the request succeeded.
 */
export const usePostMyLocation = () =>
  useAction(async (fix: Fix) => {
    await apiPost("/users/me/location", fix);
  });
