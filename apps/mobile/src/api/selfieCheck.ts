/*
 * Sends the requests of a task's selfie check and reads the refusal of a report that still lacks
 * one. Submitting and declining share one flow: the request goes out, a failure is weighed against
 * a new look at the task, then the task's report is released. Asking for an upload address stays
 * outside that flow, as it has no sign on the task to look for.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import {
  SelfieCheckDeclineResponseSchema,
  type SelfieCheckPendingDetails,
  SelfieCheckPendingDetailsSchema,
  SelfieCheckPresignRequestSchema,
  SelfieCheckPresignResponseSchema,
  SelfieCheckSubmitRequestSchema,
  SelfieCheckSubmitResponseSchema,
} from "@quorvel/contract/selfie-check";
import { useQueryClient } from "@tanstack/react-query";
import { ApiError } from "#/base/errors";
import { releaseReport } from "#/session/outboxChanges";
import { READ_NOW } from "./freshness";
import { taskKey } from "./keys";
import { path } from "./request/path";
import { checked, postAs } from "./request/requests";
import { orTakenBefore } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";
import { performerTaskQuery } from "./tasks";

export const useSelfieCheckPresign = (taskId: string) =>
  useAction(
    checked(() => SelfieCheckPresignRequestSchema)((body) =>
      postAs(SelfieCheckPresignResponseSchema, path`/tasks/${taskId}/selfie-check/presign`, body),
    ),
  );

/** A step of a selfie check. After a lost answer the task tells whether the step was taken. */
function useCheckStep<Input>(
  taskId: string,
  send: (input: Input) => Promise<unknown>,
  isDone: (task: TaskPerformerAcceptedView) => boolean,
) {
  const cache = useQueryClient();
  // Gives true or undefined, but never false: a task that this user no longer performs counts the
  // same as one that shows no sign of the step.
  const look = async () => {
    // `READ_NOW` is spread last, so its options win over those of the query.
    const task = { ...performerTaskQuery(taskId), ...READ_NOW };
    const read = await cache.fetchQuery(task);
    return read.role === "performer-accepted" && isDone(read.task) ? true : undefined;
  };
  return useAction(
    async (input: Input) => {
      // If `orTakenBefore` throws, the action ends here and the report isn't released.
      await send(input).catch((failure: unknown) => orTakenBefore(failure, look));
      releaseReport(taskId);
    },
    [taskKey(taskId)],
  );
}

export function useSubmitSelfieCheck(taskId: string) {
  const post = usePostOnce();
  // Either flag will do, since a check may have passed between the lost answer and the look.
  return useCheckStep(
    taskId,
    checked(() => SelfieCheckSubmitRequestSchema)((body) =>
      post(SelfieCheckSubmitResponseSchema, path`/tasks/${taskId}/selfie-check/submit`, body),
    ),
    (task) => task.activeSelfieCheckPending || task.selfieCheckPassedForThisTask,
  );
}

/** Ends the check as not passed. The performer can then send the report without a selfie. */
export const useDeclineSelfieCheck = (taskId: string) =>
  useCheckStep(
    taskId,
    () => postAs(SelfieCheckDeclineResponseSchema, path`/tasks/${taskId}/selfie-check/decline`, {}),
    (task) =>
      !task.activeSelfieCheckAwaitingSubmission && task.activeSelfieCheckRetakeDeadlineAt === null,
  );

/** Which selfie a report still needs, when the server refused it for that; null otherwise. */
export function selfieGateDetails(error: unknown): SelfieCheckPendingDetails | null {
  if (!(error instanceof ApiError) || error.code !== "SELFIE_CHECK_PENDING") return null;
  // Details that don't fit the schema give null instead of throwing, so the caller sees them as
  // any other error.
  return SelfieCheckPendingDetailsSchema.safeParse(error.details).data ?? null;
}
