import { dropOldFacts } from "#/screens/shared/task/cargo/keptFacts";
import { useOutbox } from "#/session/outbox";
import { dropOldReports } from "./complete/reportDraft";

/**
 * What was written about a task stays as long as it runs, or as something of it waits to be sent. Of
 * others it goes after a day: a report's comment may hold the code of a door.
 */
export function dropOldDrafts(running: readonly string[]): void {
  const waiting = useOutbox.getState().items.map(({ taskId }) => taskId);
  const isNeeded = (taskId: string) => running.includes(taskId) || waiting.includes(taskId);
  dropOldReports(isNeeded);
  dropOldFacts(isNeeded);
}
