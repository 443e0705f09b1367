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
import { queryOptions, useQuery } from "@tanstack/react-query";
import { myTasksRoot, taskKey, taskPriceOfferKey, taskQuestionsKey } from "./keys";
import { path } from "./path";
import { getAs, postAs, useAction } from "./requests";

/* What customer and performer settle before a task is accepted: questions and another price. */

export const useTaskQuestions = (taskId: string, enabled = true) =>
  useQuery({
    queryKey: taskQuestionsKey(taskId),
    queryFn: () => getAs(TaskQuestionsResponseSchema, path`/tasks/${taskId}/questions`),
    enabled: enabled && taskId !== "",
  });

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

export const useAnswerTaskQuestion = (taskId: string) =>
  useAction(
    ({ questionId, text }: { questionId: string; text: string }) =>
      postAs(
        AnswerTaskQuestionResponseSchema,
        path`/tasks/${taskId}/questions/${questionId}/answer`,
        { text },
      ),
    [taskQuestionsKey(taskId)],
  );

export const useProposeTaskPrice = (taskId: string) =>
  useAction(
    (proposal: ProposeTaskPriceRequest) =>
      postAs(ProposeTaskPriceResponseSchema, path`/tasks/${taskId}/price-offer`, proposal),
    [taskPriceOfferKey(taskId)],
  );

export const useRespondToPriceOffer = (taskId: string) =>
  useAction(
    (accept: boolean) =>
      postAs(RespondToPriceOfferResponseSchema, path`/tasks/${taskId}/price-offer/response`, {
        accept,
      }),
    [taskPriceOfferKey(taskId), taskKey(taskId), myTasksRoot],
  );
