import { dropOldFacts } from "#/screens/shared/task/cargo/keptFacts";
import { useOutbox } from "#/session/outbox";
import { dropOldReports } from "./complete/reportDraft";

/**
 * Drafts about a task are kept while it runs, or while something of it waits to be sent. Those of
 * other tasks are deleted after a day: a report's comment may hold the code of a door.
 */
export function dropOldDrafts(running: readonly string[]): void {
  const waiting = useOutbox.getState().items.map(({ taskId }) => taskId);
  const isNeeded = (taskId: string) => running.includes(taskId) || waiting.includes(taskId);
  dropOldReports(isNeeded);
  dropOldFacts(isNeeded);
}
