import type { DisputeReason } from "@quorvel/contract/disputes";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";

/** What the customer has entered for one task's dispute, until it is sent. */
export type DisputeDraft = {
  reason: DisputeReason | null;
  description: string;
  /** The uploaded photos' keys in order, and the file on the phone that shows each of them. */
  photos: string[];
  photoUris: Record<string, string>;
  /**
   * The customer has emptied the form since. These values come back when it opens again, in case
   * that was a mistake.
   */
  isPutAside?: boolean;
};

/** The name of the dispute's form among those that wait for their photos. */
export const claimPhotos = (taskId: string): string => `claim ${taskId}`;

export const useCustDisputeDraftStore = createTaskDraftStore<DisputeDraft>("cust-dispute-draft");
