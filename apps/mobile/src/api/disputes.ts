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
import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import { READ_NOW } from "./freshness";
import { myTasksRoot, taskKey } from "./keys";
import { path } from "./request/path";
import { checked, postAs } from "./request/requests";
import { orTakenBefore } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";
import { customerTaskQuery, performerTaskQuery } from "./tasks";

/**
 * "held": the server recorded nothing new, because it had this step already. Its earlier answer got
 * lost, the user took the step on another phone, or the dispute was decided meanwhile. The task has
 * been read again, and may show another text than the one that was just sent.
 */
type Outcome = "sent" | "held";

function useDisputeStep<Body>(
  taskId: string,
  send: (body: Body) => Promise<unknown>,
  isTaken: (cache: QueryClient) => Promise<boolean>,
) {
  const cache = useQueryClient();
  return useAction(
    async (body: Body): Promise<Outcome> => {
      try {
        await send(body);
        return "sent";
      } catch (failure) {
        return orTakenBefore(failure, async () => ((await isTaken(cache)) ? "held" : undefined));
      }
    },
    [taskKey(taskId), myTasksRoot],
  );
}

const readCustomerTask = async (cache: QueryClient, taskId: string) =>
  (await cache.fetchQuery({ ...customerTaskQuery(taskId), ...READ_NOW })).task;

export function useOpenDispute(taskId: string) {
  const post = usePostOnce();
  return useDisputeStep(
    taskId,
    checked(() => OpenDisputeRequestSchema)((body) =>
      post(OpenDisputeResponseSchema, path`/tasks/${taskId}/dispute`, body),
    ),
    async (cache) => (await readCustomerTask(cache, taskId)).dispute !== null,
  );
}

/** The performer's answer to the customer's claim. */
export function useRespondDispute(taskId: string) {
  const post = usePostOnce();
  return useDisputeStep(
    taskId,
    checked(() => RespondToDisputeRequestSchema)((body) =>
      post(RespondToDisputeResponseSchema, path`/tasks/${taskId}/dispute/respond`, body),
    ),
    async (cache) => {
      const read = await cache.fetchQuery({ ...performerTaskQuery(taskId), ...READ_NOW });
      const dispute = read.role === "performer-accepted" ? read.task.dispute : null;
      return Boolean(dispute?.performerResponse || dispute?.resolution);
    },
  );
}

/** The customer's answer to the performer's offer of a partial payment. */
export function useRespondToOffer(taskId: string) {
  const post = usePostOnce();
  return useDisputeStep(
    taskId,
    checked(() => RespondToOfferRequestSchema)((body) =>
      post(RespondToOfferResponseSchema, path`/tasks/${taskId}/dispute/offer-response`, body),
    ),
    async (cache) => {
      const { dispute } = await readCustomerTask(cache, taskId);
      return Boolean(dispute?.partialOffer?.rejectedAt || dispute?.resolution);
    },
  );
}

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
