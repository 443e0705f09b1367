import type { DisputeReason } from "@quorvel/contract/disputes";
import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "../../../../session/personalStorage";

const LIFE_MS = 24 * 3_600_000;

/** What the customer has entered about one task, until it is sent. */
export type DisputeDraft = {
  reason: DisputeReason | null;
  description: string;
  /** Storage keys in order, and the device's file behind each. */
  photos: string[];
  photoUris: Record<string, string>;
};

type Kept = Pick<DisputeDraft, "reason" | "description"> &
  Partial<DisputeDraft> & { lastTouchedAt: number };

type Store = {
  drafts: Record<string, Kept>;
  setDraft: (taskId: string, draft: DisputeDraft) => void;
  /** Null when there is none or it has expired. */
  getDraft: (taskId: string) => DisputeDraft | null;
  purgeExpired: (taskId: string) => void;
  clearDraft: (taskId: string) => void;
};

const isExpired = ({ lastTouchedAt }: Kept): boolean => Date.now() - lastTouchedAt > LIFE_MS;

export const useCustDisputeDraftStore = create<Store>()(
  persist(
    (set, get) => ({
      drafts: {},
      setDraft: (taskId, draft) =>
        set(({ drafts }) => ({
          drafts: { ...drafts, [taskId]: { ...draft, lastTouchedAt: Date.now() } },
        })),
      getDraft: (taskId) => {
        const kept = get().drafts[taskId];
        if (!kept || isExpired(kept)) return null;
        const { reason, description, photos = [], photoUris = {} } = kept;
        return { reason, description, photos, photoUris };
      },
      purgeExpired: (taskId) => {
        const kept = get().drafts[taskId];
        if (kept && isExpired(kept)) get().clearDraft(taskId);
      },
      clearDraft: (taskId) => set(({ drafts: { [taskId]: _, ...drafts } }) => ({ drafts })),
    }),
    {
      name: PERSONAL_ENTRIES["cust-dispute-draft"],
      storage: createJSONStorage(() => personalStorage("cust-dispute-draft")),
      partialize: ({ drafts }) => ({ drafts }),
    },
  ),
);

onPersonalStorageCleared(() => useCustDisputeDraftStore.setState({ drafts: {} }));
