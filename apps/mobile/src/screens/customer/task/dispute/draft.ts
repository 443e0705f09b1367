import type { DisputeReason } from "@quorvel/contract/disputes";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";

/** What the customer has entered about one task, until it is sent. */
export type DisputeDraft = {
  reason: DisputeReason | null;
  description: string;
  /** Storage keys in order, and the device's file behind each. */
  photos: string[];
  photoUris: Record<string, string>;
  /** The form was emptied since. Should that have been a slip, this comes back with the next opening. */
  isPutAside?: boolean;
};

/** The claim's name among the forms that wait for their photos. */
export const claimPhotos = (taskId: string): string => `claim ${taskId}`;

export const useCustDisputeDraftStore = createTaskDraftStore<DisputeDraft>("cust-dispute-draft");
