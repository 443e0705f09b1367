import {
  type ProposeTaskPriceRequest,
  ProposeTaskPriceResponseSchema,
  RespondToPriceOfferResponseSchema,
  TaskPriceOfferResponseSchema,
} from "@quorvel/contract/price-offers";
import {
  AnswerTaskQuestionResponseSchema,
  AskTaskQuestionResponseSchema,
  TaskQuestionsResponseSchema,
} from "@quorvel/contract/questions";
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { myTasksRoot, taskKey, taskPriceOfferKey, taskQuestionsKey } from "./keys";
import { path } from "./path";
import { getAs, postAs, useAction } from "./requests";

/*
 * What customer and performer settle: questions and another price. An answer shows its effect before
 * the state is read again; until then it could be given once more.
 */

const taskQuestionsQuery = (taskId: string) =>
  queryOptions({
    queryKey: taskQuestionsKey(taskId),
    queryFn: () => getAs(TaskQuestionsResponseSchema, path`/tasks/${taskId}/questions`),
  });

export const useTaskQuestions = (taskId: string, enabled = true) =>
  useQuery({ ...taskQuestionsQuery(taskId), enabled: enabled && taskId !== "" });

export const taskPriceOfferQuery = (taskId: string) =>
  queryOptions({
    queryKey: taskPriceOfferKey(taskId),
    queryFn: () => getAs(TaskPriceOfferResponseSchema, path`/tasks/${taskId}/price-offer`),
  });

export const useTaskPriceOffer = (taskId: string, enabled = true) =>
  useQuery({ ...taskPriceOfferQuery(taskId), enabled: enabled && taskId !== "" });

export const useAskTaskQuestion = (taskId: string) =>
  useAction(
    (text: string) =>
      postAs(AskTaskQuestionResponseSchema, path`/tasks/${taskId}/questions`, { text }),
    [taskQuestionsKey(taskId)],
  );

export function useAnswerTaskQuestion(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    async ({ questionId, text }: { questionId: string; text: string }) => {
      const answer = await postAs(
        AnswerTaskQuestionResponseSchema,
        path`/tasks/${taskId}/questions/${questionId}/answer`,
        { text },
      );
      const answered = { answerText: text, answeredAt: answer.answeredAt };
      cache.setQueryData(taskQuestionsQuery(taskId).queryKey, (state) => {
        const items = state?.items.map((item) =>
          item.id === questionId ? { ...item, ...answered } : item,
        );
        return state && items && { ...state, items };
      });
      return answer;
    },
    [taskQuestionsKey(taskId)],
  );
}

export const useProposeTaskPrice = (taskId: string) =>
  useAction(
    (proposal: ProposeTaskPriceRequest) =>
      postAs(ProposeTaskPriceResponseSchema, path`/tasks/${taskId}/price-offer`, proposal),
    [taskPriceOfferKey(taskId)],
  );

export function useRespondToPriceOffer(taskId: string) {
  const cache = useQueryClient();
  return useAction(
    async (accept: boolean) => {
      const answer = await postAs(
        RespondToPriceOfferResponseSchema,
        path`/tasks/${taskId}/price-offer/response`,
        { accept },
      );
      const { status, paymentUrl, paymentDeadline } = answer;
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
