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
import { myTasksRoot, taskKey } from "./keys";
import { path } from "./path";
import { checked, postAs, useAction } from "./requests";

export const useOpenDispute = (taskId: string) =>
  useAction(
    checked(() => OpenDisputeRequestSchema)((body) =>
      postAs(OpenDisputeResponseSchema, path`/tasks/${taskId}/dispute`, body),
    ),
    [taskKey(taskId), myTasksRoot],
  );

/** The performer's answer to the customer's claim. */
export const useRespondDispute = (taskId: string) =>
  useAction(
    checked(() => RespondToDisputeRequestSchema)((body) =>
      postAs(RespondToDisputeResponseSchema, path`/tasks/${taskId}/dispute/respond`, body),
    ),
    [taskKey(taskId), myTasksRoot],
  );

/** The customer's answer to the performer's offer of a partial payment. */
export const useRespondToOffer = (taskId: string) =>
  useAction(
    checked(() => RespondToOfferRequestSchema)((body) =>
      postAs(RespondToOfferResponseSchema, path`/tasks/${taskId}/dispute/offer-response`, body),
    ),
    [taskKey(taskId), myTasksRoot],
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
