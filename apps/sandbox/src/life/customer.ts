import type { Act } from "../http/inside";
import type { Task } from "../tasks/task";

/** Customers answer after this time, as real people don't answer at once. */
const THINKING_MS = 10_000;

const waited = (since: string | null | undefined) =>
  since != null && Date.now() - Date.parse(since) > THINKING_MS;

/** The next thing that a friendly customer does about a task, if there is one. */
export async function respondAsCustomer({ record, customer, questions, bargain }: Task, act: Act) {
  const path = `/tasks/${record.id}`;
  const question = questions.find(({ answerText, createdAt }) => !answerText && waited(createdAt));
  if (question) {
    await act("POST", `${path}/questions/${question.id}/answer`, { text: "Да, всё так." });
  }
  const { offer } = bargain;
  if (offer?.status === "pending" && offer.proposer !== customer && waited(offer.createdAt)) {
    await act("POST", `${path}/price-offer/response`, { accept: true });
  }
  if (record.status === "pending_review" && waited(record.completedAt)) {
    await act("POST", `${path}/confirm`, {});
    await act("POST", `${path}/review`, { rating: 5, comment: "Спасибо, всё отлично!" });
  }
}
