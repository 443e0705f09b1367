import { useOutbox } from "./outbox";
import { awaitsSelfie } from "./outboxOrder";

/** Whether the task's report is held up by a selfie that the performer has yet to make. */
export const useAwaitsSelfie = (taskId: string): boolean =>
  useOutbox(({ items }) =>
    items.some((item) => item.taskId === taskId && awaitsSelfie(item, items)),
  );
