import {
  SelfieCheckDeclineResponseSchema,
  type SelfieCheckPendingDetails,
  SelfieCheckPendingDetailsSchema,
  SelfieCheckPresignRequestSchema,
  SelfieCheckPresignResponseSchema,
  SelfieCheckSubmitRequestSchema,
  SelfieCheckSubmitResponseSchema,
} from "@quorvel/contract/selfie-check";
import { ApiError } from "../base/errors";
import { releaseReport } from "../session/outboxChanges";
import { taskKey } from "./keys";
import { path } from "./path";
import { checked, postAs, useAction } from "./requests";

export const useSelfieCheckPresign = (taskId: string) =>
  useAction(
    checked(() => SelfieCheckPresignRequestSchema)((body) =>
      postAs(SelfieCheckPresignResponseSchema, path`/tasks/${taskId}/selfie-check/presign`, body),
    ),
  );

export const useSubmitSelfieCheck = (taskId: string) =>
  useAction(
    checked(() => SelfieCheckSubmitRequestSchema)(async (body) => {
      const address = path`/tasks/${taskId}/selfie-check/submit`;
      const submitted = await postAs(SelfieCheckSubmitResponseSchema, address, body);
      releaseReport(taskId);
      return submitted;
    }),
    [taskKey(taskId)],
  );

/** Ends the check as not passed, so that the work can be handed in without it. */
export const useDeclineSelfieCheck = (taskId: string) =>
  useAction(async () => {
    const address = path`/tasks/${taskId}/selfie-check/decline`;
    const declined = await postAs(SelfieCheckDeclineResponseSchema, address, {});
    releaseReport(taskId);
    return declined;
  }, [taskKey(taskId)]);

/** What a refused report says about the selfie that it waits for; null for any other failure. */
export function selfieGateDetails(error: unknown): SelfieCheckPendingDetails | null {
  if (!(error instanceof ApiError) || error.code !== "SELFIE_CHECK_PENDING") return null;
  return SelfieCheckPendingDetailsSchema.safeParse(error.details).data ?? null;
}
