import { z } from "zod";
import { dateTime, text, uuid } from "./common";

/** Questions that performers ask about a published task. */

export const TaskQuestionPathSchema = z.object({ id: uuid(), questionId: uuid() });
export type TaskQuestionPath = z.infer<typeof TaskQuestionPathSchema>;

const wording = (min: number, short: string) =>
  text({ trim: true, min, max: 500, message: { short, long: "Максимум 500 символов" } });

export const AskTaskQuestionRequestSchema = z.object({
  text: wording(5, "Слишком короткий вопрос"),
});
export type AskTaskQuestionRequest = z.infer<typeof AskTaskQuestionRequestSchema>;

export const AskTaskQuestionResponseSchema = z.object({
  questionId: uuid(),
  taskId: uuid(),
  createdAt: dateTime(),
  /** The server hid contact details in the text. */
  contactMasked: z.boolean(),
});
export type AskTaskQuestionResponse = z.infer<typeof AskTaskQuestionResponseSchema>;

export const AnswerTaskQuestionRequestSchema = z.object({ text: wording(1, "Пустой ответ") });
export type AnswerTaskQuestionRequest = z.infer<typeof AnswerTaskQuestionRequestSchema>;

export const AnswerTaskQuestionResponseSchema = z.object({
  questionId: uuid(),
  answeredAt: dateTime(),
  contactMasked: z.boolean(),
});
export type AnswerTaskQuestionResponse = z.infer<typeof AnswerTaskQuestionResponseSchema>;

export const TaskQuestionItemSchema = z.object({
  id: uuid(),
  askerDisplayName: z.string(),
  isMine: z.boolean(),
  questionText: z.string(),
  createdAt: dateTime(),
  answerText: z.string().nullable(),
  answeredAt: dateTime().nullable(),
});
export type TaskQuestionItem = z.infer<typeof TaskQuestionItemSchema>;

export const TaskQuestionsResponseSchema = z.object({
  items: z.array(TaskQuestionItemSchema),
  /** How many questions the reader may still ask; null when no count applies. */
  remainingForMe: z.number().int().nullable(),
  canAsk: z.boolean(),
});
export type TaskQuestionsResponse = z.infer<typeof TaskQuestionsResponseSchema>;
