import {
  AnswerTaskQuestionRequestSchema,
  AnswerTaskQuestionResponseSchema,
  AskTaskQuestionRequestSchema,
  AskTaskQuestionResponseSchema,
  ProposeTaskPriceRequestSchema,
  ProposeTaskPriceResponseSchema,
  RespondToPriceOfferRequestSchema,
  RespondToPriceOfferResponseSchema,
  TaskPriceOfferResponseSchema,
  TaskQuestionsResponseSchema,
} from "@quorvel/contract";
import { endpoint } from "../http/endpoint";
import { bargainFor, propose, respond } from "../tasks/offers";
import { answer, ask, questionsFor } from "../tasks/questions";
import { findTask, ordering, taskOf } from "../tasks/rules";
import type { World } from "../world";

export const questionRoutes = (world: World) => [
  endpoint({
    method: "GET",
    path: "/tasks/:id/questions",
    answer: TaskQuestionsResponseSchema,
  }).handle(({ params, person }) => questionsFor(findTask(world, params.id), person)),
  endpoint({
    method: "POST",
    path: "/tasks/:id/questions",
    body: AskTaskQuestionRequestSchema,
    answer: AskTaskQuestionResponseSchema,
  }).handle(({ params, person, body }) => {
    const { question, contactMasked } = ask(world, findTask(world, params.id), person, body.text);
    const { id: questionId, createdAt } = question;
    return { questionId, taskId: params.id, createdAt, contactMasked };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/questions/:questionId/answer",
    body: AnswerTaskQuestionRequestSchema,
    answer: AnswerTaskQuestionResponseSchema,
  }).handle(({ params, person, body }) =>
    answer(world, ordering(world, params.id, person), params.questionId, body.text),
  ),
  endpoint({
    method: "GET",
    path: "/tasks/:id/price-offer",
    answer: TaskPriceOfferResponseSchema,
  }).handle(({ params, person }) => bargainFor(taskOf(world, params.id, person), person)),
  endpoint({
    method: "POST",
    path: "/tasks/:id/price-offer",
    body: ProposeTaskPriceRequestSchema,
    answer: ProposeTaskPriceResponseSchema,
  }).handle(({ params, person, body }) => {
    const offer = propose(world, taskOf(world, params.id, person), person, body);
    return { ...offer, status: "pending" };
  }),
  endpoint({
    method: "POST",
    path: "/tasks/:id/price-offer/response",
    body: RespondToPriceOfferRequestSchema,
    answer: RespondToPriceOfferResponseSchema,
  }).handle(({ params, person, body }) =>
    respond(world, taskOf(world, params.id, person), person, body.accept),
  ),
];
