/*
 * Lists, adds and answers the questions about a task, all in the array `task.questions`. Asking
 * and answering follow the same order: check, hide phones in the text, store it, then notify the
 * other side through `tell`. Refusals are thrown before anything is stored, so a refused call
 * leaves the task unchanged.
 */
import { randomUUID } from "node:crypto";
import type { TaskQuestionItem, TaskQuestionsResponse } from "@quorvel/contract";
import { notFound, Refusal } from "../http/refusal";
import { now, type Person } from "../people/person";
import type { World } from "../world";
import { hidePhones } from "./chat";
import { isOpenTo } from "./feed";
import { tell } from "./progress";
import type { Task } from "./task";

/**
 * Holds the asker as a person, because `isMine` and the display name depend on who reads and are
 * worked out for each response.
 */
export type Question = Omit<TaskQuestionItem, "isMine" | "askerDisplayName"> & { asker: Person };

const QUESTIONS_EACH = 3;

/**
 * Counts answered questions too, so an answer doesn't free a place: after two questions, 3 - 2
 * leaves one.
 */
const left = ({ questions }: Task, person: Person) =>
  QUESTIONS_EACH - questions.filter(({ asker }) => asker === person).length;

export function questionsFor(task: Task, reader: Person): TaskQuestionsResponse {
  // Null means that the task isn't open to this reader, and 0 that the reader has used up the
  // questions. `canAsk` is false for both.
  const remaining = isOpenTo(task, reader) ? left(task, reader) : null;
  return {
    items: task.questions.map(({ asker, ...question }) => ({
      ...question,
      isMine: asker === reader,
      askerDisplayName: `${asker.me.firstName} ${asker.me.lastName.slice(0, 1)}.`,
    })),
    remainingForMe: remaining,
    canAsk: remaining !== null && remaining > 0,
  };
}

export function ask(world: World, task: Task, asker: Person, text: string) {
  if (!isOpenTo(task, asker)) {
    throw new Refusal(409, "QUESTIONS_CLOSED", "По этой задаче вопросы больше не задают");
  }
  if (left(task, asker) <= 0) {
    throw new Refusal(409, "QUESTION_LIMIT", "Вы уже задали все вопросы по этой задаче");
  }
  // The customer's notification and the stored question both take this masked text. Comparing it
  // with the input gives `contactMasked`.
  const questionText = hidePhones(text);
  const question: Question = {
    id: randomUUID(),
    asker,
    questionText,
    createdAt: now(),
    answerText: null,
    answeredAt: null,
  };
  task.questions.push(question);
  tell(world, task, task.customer, {
    eventCode: "task_question_asked",
    title: "Вопрос по задаче",
    body: questionText,
  });
  return { question, contactMasked: questionText !== text };
}

export function answer(world: World, task: Task, questionId: string, text: string) {
  const question = task.questions.find(({ id }) => id === questionId);
  if (!question) throw notFound("Вопрос не найден");
  if (question.answerText !== null) {
    throw new Refusal(409, "ALREADY_ANSWERED", "Вы уже ответили на этот вопрос");
  }
  const answeredAt = now();
  // Changes the stored question in place, so it must come before `tell` and the `contactMasked`
  // comparison, which read the masked answer back from it.
  Object.assign(question, { answerText: hidePhones(text), answeredAt });
  tell(world, task, question.asker, {
    eventCode: "task_question_answered",
    title: "Заказчик ответил на ваш вопрос",
    body: question.answerText ?? "",
  });
  return { questionId, answeredAt, contactMasked: question.answerText !== text };
}
