/*
 * Reads the questions and the price offer of a task, and sends the steps that users take on them.
 * The two query builders serve the hooks, the cache writes and the fresh reads after a failure, so
 * all of them meet under one key. Each step goes through a send-once helper together with a lookup
 * in the server's current state. Its result is then written into the cache where the user must see
 * it at once, and the affected keys are handed to useAction.
 */
import {
  type ProposeTaskPriceRequest,
  ProposeTaskPriceResponseSchema,
  type RespondToPriceOfferResponse,
  RespondToPriceOfferResponseSchema,
  type TaskPriceOfferResponse,
  TaskPriceOfferResponseSchema,
} from "@quorvel/contract/price-offers";
import {
  AnswerTaskQuestionResponseSchema,
  AskTaskQuestionResponseSchema,
  type TaskQuestionItem,
  TaskQuestionsResponseSchema,
} from "@quorvel/contract/questions";
import { type QueryClient, queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { READ_NOW } from "./freshness";
import { myTasksRoot, taskKey, taskPriceOfferKey, taskQuestionsKey } from "./keys";
import { path } from "./request/path";
import { getAs, postAs } from "./request/requests";
import { orWhatHolds } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { usePostOnce, useSendOnce } from "./request/useSendOnce";

/*
 * Questions about a task, and offers of another price. An answer shows at once, or the user could
 * give it twice before the questions are read again. When the server's reply gets lost, the hooks
 * look up whether the step was taken: taking it again would be refused.
 */

export const taskQuestionsQuery = (taskId: string) =>
  queryOptions({
    queryKey: taskQuestionsKey(taskId),
    queryFn: () => getAs(TaskQuestionsResponseSchema, path`/tasks/${taskId}/questions`),
  });

/**
 * An empty task id keeps the query idle whatever the caller asks, as the path would have no task
 * in it.
 */
export const useTaskQuestions = (taskId: string, enabled = true) =>
  useQuery({ ...taskQuestionsQuery(taskId), enabled: enabled && taskId !== "" });

export const taskPriceOfferQuery = (taskId: string) =>
  queryOptions({
    queryKey: taskPriceOfferKey(taskId),
    queryFn: () => getAs(TaskPriceOfferResponseSchema, path`/tasks/${taskId}/price-offer`),
  });

export const useTaskPriceOffer = (taskId: string, enabled = true) =>
  useQuery({ ...taskPriceOfferQuery(taskId), enabled: enabled && taskId !== "" });

/**
 * fetchQuery also stores what it reads, so a lookup after a lost reply brings the screens up to
 * date as well.
 */
const readQuestions = (cache: QueryClient, taskId: string) =>
  cache.fetchQuery({ ...taskQuestionsQuery(taskId), ...READ_NOW });

const readPriceOffer = (cache: QueryClient, taskId: string) =>
  cache.fetchQuery({ ...taskPriceOfferQuery(taskId), ...READ_NOW });

/** A performer may ask only a few questions, so none may be sent twice. */
export function useAskTaskQuestion(taskId: string) {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  return useAction(
    async (text: string) => {
      const address = path`/tasks/${taskId}/questions`;
      // Taken before sending, because the lookup replaces the cached list and the new question
      // would then look like an old one. With ids 1 and 2 before and 1, 2, 3 after, question 3 is
      // the one just asked, provided that it is the user's own.
      const before = cache.getQueryData(taskQuestionsQuery(taskId).queryKey)?.items ?? [];
      const isNew = ({ id, isMine }: TaskQuestionItem) =>
        isMine && !before.some((item) => item.id === id);
      // The catch sits inside the callback, so a question found by the lookup counts as a
      // successful send.
      await sendOnce(text, (idempotencyKey) =>
        postAs(AskTaskQuestionResponseSchema, address, { text }, { idempotencyKey }).catch(
          (failure) =>
            orWhatHolds(failure, async () =>
              (await readQuestions(cache, taskId)).items.find(isNew),
            ),
        ),
      );
    },
    [taskQuestionsKey(taskId)],
  );
}

export function useAnswerTaskQuestion(taskId: string) {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    async ({ questionId, text }: { questionId: string; text: string }) => {
      const address = path`/tasks/${taskId}/questions/${questionId}/answer`;
      const isAnswered = ({ id, answerText }: TaskQuestionItem) =>
        id === questionId && answerText !== null;
      // Both the reply and a question found by the lookup carry answeredAt. The text is taken from
      // the input below, since it is what was sent.
      const { answeredAt } = await post(
        AnswerTaskQuestionResponseSchema,
        address,
        { text },
        async () => (await readQuestions(cache, taskId)).items.find(isAnswered),
      );
      cache.setQueryData(taskQuestionsQuery(taskId).queryKey, (state) => {
        const items = state?.items.map((item) =>
          item.id === questionId ? { ...item, answerText: text, answeredAt } : item,
        );
        // Returning undefined makes setQueryData leave the cache alone, so no list is made up when
        // none was loaded.
        return state && items && { ...state, items };
      });
    },
    [taskQuestionsKey(taskId)],
  );
}

export function useProposeTaskPrice(taskId: string) {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    async (proposal: ProposeTaskPriceRequest) => {
      const address = path`/tasks/${taskId}/price-offer`;
      await post(ProposeTaskPriceResponseSchema, address, proposal, async () => {
        const { offer } = await readPriceOffer(cache, taskId);
        // Turns false into undefined, which stands for "not found". An offer made by the other
        // side therefore doesn't pass for this proposal, and neither does a missing one.
        return offer?.proposedByMe || undefined;
      });
    },
    [taskPriceOfferKey(taskId)],
  );
}

/**
 * The fields that can be filled from the direct reply as well as from a price offer read
 * afterwards.
 */
type OfferAnswer = Pick<
  RespondToPriceOfferResponse,
  "status" | "pricePerformerKop" | "paymentUrl" | "paymentDeadline"
>;

export function useRespondToPriceOffer(taskId: string) {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  return useAction(
    async (accept: boolean) => {
      const address = path`/tasks/${taskId}/price-offer/response`;
      // The offer's id is sent along with the answer to sendOnce, so that a yes to one offer
      // differs from a yes to a later one.
      const offerId = cache.getQueryData(taskPriceOfferQuery(taskId).queryKey)?.offer?.offerId;
      const answer = await sendOnce<OfferAnswer>([offerId, accept], (idempotencyKey) =>
        postAs(RespondToPriceOfferResponseSchema, address, { accept }, { idempotencyKey }).catch(
          (failure) =>
            orWhatHolds(failure, async () => answerIn(await readPriceOffer(cache, taskId), accept)),
        ),
      );
      const { status, paymentUrl, paymentDeadline } = answer;
      // Only an offer that awaits payment stays visible, now with its link and deadline. Accepted
      // and declined ones become null, which leaves nothing to answer again. Without a cached
      // offer the entry isn't touched.
      cache.setQueryData(taskPriceOfferQuery(taskId).queryKey, (state) => {
        if (!state?.offer) return undefined;
        const isOpen = status === "awaiting_payment";
        const offer = isOpen ? { ...state.offer, status, paymentUrl, paymentDeadline } : null;
        return { ...state, offer };
      });
      return answer;
    },
    [taskPriceOfferKey(taskId), taskKey(taskId), myTasksRoot],
  );
}

/** The answer that the server holds for the price offer; undefined when it has none. */
function answerIn(
  { offer, lastOutcome }: TaskPriceOfferResponse,
  accept: boolean,
): OfferAnswer | undefined {
  // While an offer is still there, the only answer it can prove is an acceptance that awaits
  // payment. A pending offer, or a decline that hasn't closed it, gives undefined.
  if (offer) {
    const { status } = offer;
    // The status is written again because the check above narrowed its type, while the spread
    // offer still has the wide one.
    return accept && status === "awaiting_payment" ? { ...offer, status } : undefined;
  }
  const status = accept ? "accepted" : "declined";
  // The last outcome must be the one this answer leads to: after accept = true, a "declined"
  // outcome is no proof, and neither is a missing one.
  if (lastOutcome?.status !== status) return undefined;
  return { ...lastOutcome, status, paymentUrl: null, paymentDeadline: null };
}
