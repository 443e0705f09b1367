import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";

/** The text with which the performer contests a claim. */
export const usePerfDisputeDraftStore = createTaskDraftStore<{ response: string }>(
  "perf-dispute-draft",
);
