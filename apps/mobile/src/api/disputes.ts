import {
  DisputePhotoPresignRequestSchema,
  DisputePhotoPresignResponseSchema,
  OpenDisputeRequestSchema,
  OpenDisputeResponseSchema,
  RespondToDisputeRequestSchema,
  RespondToDisputeResponseSchema,
  RespondToOfferRequestSchema,
  RespondToOfferResponseSchema,
} from "@quorvel/contract/disputes";
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { myTasksRoot, taskKey } from "./keys";
import { path } from "./request/path";
import { refresh } from "./request/refresh";
import { checked, postAs } from "./request/requests";
import { useAction } from "./request/useAction";

/**
 * A step of a dispute. The task is read anew also when it fails: the server may have taken it and the
 * answer got lost, or the other side was quicker.
 */
function useDisputeStep<Input, Output>(taskId: string, send: (input: Input) => Promise<Output>) {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: (input: Input) => send(input),
    onSettled: () => refresh(cache, [taskKey(taskId), myTasksRoot]),
  });
}

export const useOpenDispute = (taskId: string) =>
  useDisputeStep(
    taskId,
    checked(() => OpenDisputeRequestSchema)((body) =>
      postAs(OpenDisputeResponseSchema, path`/tasks/${taskId}/dispute`, body),
    ),
  );

/** The performer's answer to the customer's claim. */
export const useRespondDispute = (taskId: string) =>
  useDisputeStep(
    taskId,
    checked(() => RespondToDisputeRequestSchema)((body) =>
      postAs(RespondToDisputeResponseSchema, path`/tasks/${taskId}/dispute/respond`, body),
    ),
  );

/** The customer's answer to the performer's offer of a partial payment. */
export const useRespondToOffer = (taskId: string) =>
  useDisputeStep(
    taskId,
    checked(() => RespondToOfferRequestSchema)((body) =>
      postAs(RespondToOfferResponseSchema, path`/tasks/${taskId}/dispute/offer-response`, body),
    ),
  );

export const useDisputePhotoPresign = (taskId: string) =>
  useAction(
    checked(() => DisputePhotoPresignRequestSchema)((body) =>
      postAs(
        DisputePhotoPresignResponseSchema,
        path`/tasks/${taskId}/dispute/photos/presign`,
        body,
      ),
    ),
  );
