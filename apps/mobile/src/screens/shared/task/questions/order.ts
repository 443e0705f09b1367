import type { TaskQuestionItem } from "@quorvel/contract/questions";

type Item = Pick<TaskQuestionItem, "answerText" | "createdAt">;

/** What still waits for an answer comes first, and the newest of each kind. */
export const inReadingOrder = <Question extends Item>(items: readonly Question[]): Question[] =>
  [...items].sort(
    (a, b) =>
      Number(a.answerText !== null) - Number(b.answerText !== null) ||
      (a.createdAt < b.createdAt ? 1 : -1),
  );
