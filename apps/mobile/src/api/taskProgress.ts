import { ReviewTaskRequestSchema } from "@quorvel/contract/reviews";
import {
  CompleteTaskRequestLooseSchema,
  ConfirmTaskRequestSchema,
  StartTaskRequestSchema,
} from "@quorvel/contract/task-progress";
import { useQueryClient } from "@tanstack/react-query";
import { OfflineQueuedError } from "#/base/errors";
import { serverNow } from "#/base/serverClock";
import { useOutbox } from "#/session/outbox";
import * as outboxOrder from "#/session/outboxOrder";
import { holdPolicyKey, myTasksRoot, taskKey } from "./keys";
import { checked, type Written } from "./request/requests";
import { useAction } from "./request/useAction";
import { usePerform } from "./sending/perform";
import { optimisticPerformerStatus, patchCustomerTaskCache } from "./taskCache";

/*
 * The steps of a task, and its review, can be taken without a network. They then fail with an
 * OfflineQueuedError: they are saved, show as done, and go out when the network is back.
 */

async function orSaved<Answer>(sending: Promise<Answer>, show: () => void): Promise<Answer> {
  try {
    return await sending;
  } catch (failure) {
    if (failure instanceof OfflineQueuedError) show();
    throw failure;
  }
}

export function useStartTask(taskId: string) {
  const cache = useQueryClient();
  const perform = usePerform();
  return useAction(
    checked(() => StartTaskRequestSchema)((payload) =>
      orSaved(perform({ kind: "task.arrive", taskId, payload }), () =>
        optimisticPerformerStatus(cache, taskId, "in_progress"),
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

/** Whether a report would have to wait in the outbox, behind what the server needs first. */
export const mustReportWait = (taskId: string): boolean =>
  outboxOrder.mustReportWait(useOutbox.getState().items, taskId);

export function useCompleteTask(taskId: string) {
  const cache = useQueryClient();
  const perform = usePerform();
  return useAction(
    async ({ body, idempotencyKey, pendingPhotoUris = [] }: Completion) => {
      const report = CompleteTaskRequestLooseSchema.parse(body);
      const payload = { ...report, ...(pendingPhotoUris.length > 0 && { pendingPhotoUris }) };
      return orSaved(perform({ kind: "task.complete", taskId, payload }, idempotencyKey), () =>
        optimisticPerformerStatus(cache, taskId, "pending_review"),
      );
    },
    [taskKey(taskId), holdPolicyKey, myTasksRoot],
  );
}

export function useConfirmTask(taskId: string) {
  const cache = useQueryClient();
  const perform = usePerform();
  return useAction(
    checked(() => ConfirmTaskRequestSchema)((payload) =>
      orSaved(perform({ kind: "task.confirm", taskId, payload }), () =>
        patchCustomerTaskCache(cache, taskId, { status: "confirming" }),
      ),
    ),
    [taskKey(taskId), myTasksRoot],
  );
}

export function useReviewTask(taskId: string) {
  const cache = useQueryClient();
  const perform = usePerform();
  return useAction(
    checked(() => ReviewTaskRequestSchema)((payload) =>
      orSaved(perform({ kind: "task.review", taskId, payload }), () => {
        const { rating, comment = null } = payload;
        const createdAt = serverNow().toISOString();
        // Shown at once, so that the customer isn't asked to rate again.
        patchCustomerTaskCache(cache, taskId, { review: { rating, comment, createdAt } });
      }),
    ),
    [taskKey(taskId), myTasksRoot],
  );
}
