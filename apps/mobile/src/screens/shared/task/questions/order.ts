import type { TaskQuestionItem } from "@quorvel/contract/questions";

type Item = Pick<TaskQuestionItem, "answerText" | "createdAt">;

/** Unanswered questions come first. Among each kind the newest is first. */
export const inReadingOrder = <Question extends Item>(items: readonly Question[]): Question[] =>
  [...items].sort(
    (a, b) =>
      Number(a.answerText !== null) - Number(b.answerText !== null) ||
      (a.createdAt < b.createdAt ? 1 : -1),
  );
