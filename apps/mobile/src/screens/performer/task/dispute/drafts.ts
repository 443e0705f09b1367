import { createDisputeDraftStore } from "../../../shared/task/disputeDrafts";

/** The text with which the performer contests a claim. */
export const usePerfDisputeDraftStore = createDisputeDraftStore<{ response: string }>(
  "perf-dispute-draft",
);
