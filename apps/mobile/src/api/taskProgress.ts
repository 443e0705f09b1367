import { ReviewTaskRequestSchema, ReviewTaskResponseSchema } from "@quorvel/contract/reviews";
import {
  type CompleteTaskRequestLoose,
  CompleteTaskRequestLooseSchema,
  CompleteTaskResponseSchema,
  ConfirmTaskRequestSchema,
  ConfirmTaskResponseSchema,
  StartTaskRequestSchema,
  StartTaskResponseSchema,
} from "@quorvel/contract/task-progress";
import type { TaskViewReview } from "@quorvel/contract/task-view";
import { useQueryClient } from "@tanstack/react-query";
import { ApiError, OfflineQueuedError } from "../base/errors";
import { deleteOfflineMedia } from "../session/offlineMedia";
import { type OutboxKind, useOutbox } from "../session/outbox";
import { isDamageProof } from "../session/outboxItem";
import { holdPolicyKey, myTasksRoot, taskKey } from "./keys";
import { openLine } from "./line";
import { forgetRefused, queueOnce, sendOrQueue } from "./offlineRoad";
import { path } from "./path";
import { forgetUploads } from "./putFile";
import { checked, patchAs, postAs, useAction, type Written } from "./requests";
import { optimisticPerformerStatus, patchCustomerTaskCache, showPerformerStep } from "./taskCache";
import { uploadCompletionPhotos } from "./uploads";

/*
 * The steps of a task that can be taken without a network. They then fail with an
 * OfflineQueuedError: saved, shown as done, and sent when the network is back.
 */

export function useStartTask(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    checked(() => StartTaskRequestSchema)((body) =>
      sendOrQueue(
        async () => {
          const answer = await postAs(StartTaskResponseSchema, path`/tasks/${taskId}/start`, body);
          forgetRefused("task.arrive", taskId);
          showPerformerStep(cache, taskId, answer.statusAfter);
          return answer;
        },
        () => {
          forgetRefused("task.arrive", taskId);
          queueOnce({ kind: "task.arrive", taskId, payload: body });
          optimisticPerformerStatus(cache, taskId, "in_progress");
          return taskId;
        },
      ),
    ),
    [taskKey(taskId), myTasksRoot],
  );
}

type Completion = {
  body: Written<typeof CompleteTaskRequestLooseSchema>;
  idempotencyKey?: string;
  /** The device's copies of photos that could not be uploaded yet. */
  pendingPhotoUris?: string[];
};

const STEPS: readonly OutboxKind[] = ["task.arrive", "task.route.arrive", "task.cargo"];

/** The server refuses the report on a task of whose beginning, or whose damages, it hasn't heard. */
export const isStepWaiting = (taskId: string): boolean =>
  useOutbox
    .getState()
    .items.some(
      (item) =>
        item.taskId === taskId &&
        item.state !== "conflicted" &&
        (STEPS.includes(item.kind) || isDamageProof(item)),
    );

export function useCompleteTask(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    async ({ body, idempotencyKey, pendingPhotoUris = [] }: Completion) => {
      const report = CompleteTaskRequestLooseSchema.parse(body);
      const queue = () => {
        const photos = pendingPhotoUris.length > 0 ? { pendingPhotoUris } : {};
        forgetRefused("task.complete", taskId);
        queueOnce({ kind: "task.complete", taskId, payload: { ...report, ...photos } });
        optimisticPerformerStatus(cache, taskId, "pending_review");
        return taskId;
      };
      if (isStepWaiting(taskId)) throw new OfflineQueuedError(queue());
      return sendOrQueue(async () => {
        const answer = await sendReport(taskId, report, pendingPhotoUris, idempotencyKey);
        forgetRefused("task.complete", taskId);
        showPerformerStep(cache, taskId, answer.statusAfter);
        return answer;
      }, queue);
    },
    [taskKey(taskId), holdPolicyKey, myTasksRoot],
  );
}

async function sendReport(
  taskId: string,
  report: CompleteTaskRequestLoose,
  photoUris: string[],
  idempotencyKey: string | undefined,
) {
  const line = openLine();
  const added = await uploadCompletionPhotos(taskId, photoUris, line);
  // Somebody else may have signed in while the photos went up.
  line.check();
  const body = { ...report, completionPhotos: [...report.completionPhotos, ...added] };
  try {
    const answer = await patchAs(
      CompleteTaskResponseSchema,
      path`/tasks/${taskId}/complete`,
      body,
      { idempotencyKey },
    );
    for (const uri of photoUris) void deleteOfflineMedia(uri);
    return answer;
  } catch (error) {
    // The next try must upload them anew.
    if (error instanceof ApiError && error.code === "PHOTO_KEY_NOT_AUTHORIZED") {
      forgetUploads(photoUris);
    }
    throw error;
  }
}

export function useConfirmTask(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    checked(() => ConfirmTaskRequestSchema)((body) =>
      sendOrQueue(
        async () => {
          const address = path`/tasks/${taskId}/confirm`;
          const answer = await postAs(ConfirmTaskResponseSchema, address, body);
          patchCustomerTaskCache(cache, taskId, { status: answer.statusAfter });
          return answer;
        },
        () => {
          queueOnce({ kind: "task.confirm", taskId, payload: body });
          patchCustomerTaskCache(cache, taskId, { status: "confirming" });
          return taskId;
        },
      ),
    ),
    [taskKey(taskId), myTasksRoot],
  );
}

export function useReviewTask(taskId: string) {
  const cache = useQueryClient();
  // Shown at once in either case, so that nobody rates twice.
  const show = (review: TaskViewReview) => patchCustomerTaskCache(cache, taskId, { review });
  return useAction(
    checked(() => ReviewTaskRequestSchema)((body) =>
      sendOrQueue(
        async () => {
          const answer = await postAs(
            ReviewTaskResponseSchema,
            path`/tasks/${taskId}/review`,
            body,
          );
          const { rating, comment, createdAt } = answer;
          show({ rating, comment, createdAt });
          return answer;
        },
        () => {
          queueOnce({ kind: "task.review", taskId, payload: body });
          const { rating, comment = null } = body;
          show({ rating, comment, createdAt: new Date().toISOString() });
          return taskId;
        },
      ),
    ),
    [taskKey(taskId), myTasksRoot],
  );
}
