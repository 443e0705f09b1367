import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import {
  onPersonalStorageCleared,
  PERSONAL_ENTRIES,
  personalStorage,
} from "#/session/personalStorage";

const LIFE_MS = 24 * 3_600_000;

type Kept<Draft> = Draft & { lastTouchedAt: number };

type Store<Draft> = {
  drafts: Record<string, Kept<Draft>>;
  setDraft: (taskId: string, draft: Draft) => void;
  /** Null when there is none or it has expired. */
  getDraft: (taskId: string) => Draft | null;
  purgeExpired: (taskId: string) => void;
  /** Deletes all expired drafts, except those of tasks that still need them. */
  purgeOthers: (isNeeded: (taskId: string) => boolean) => void;
  clearDraft: (taskId: string) => void;
};

const isExpired = ({ lastTouchedAt }: Kept<object>): boolean =>
  Date.now() - lastTouchedAt > LIFE_MS;

/**
 * Keeps what the user has entered in a form about a task. There is one draft per task, and
 * `getDraft` returns it for a day after its last change.
 */
export function createTaskDraftStore<Draft extends object>(
  instance:
    | "cust-dispute-draft"
    | "perf-dispute-draft"
    | "perf-complete-draft"
    | "perf-cargo-draft"
    | "perf-vehicle-draft"
    | "perf-paper-draft"
    | "support-draft"
    | "kept-texts",
) {
  const useStore = create<Store<Draft>>()(
    persist(
      (set, get) => ({
        drafts: {},
        setDraft: (taskId, draft) =>
          set(({ drafts }) => ({
            drafts: { ...drafts, [taskId]: { ...draft, lastTouchedAt: Date.now() } },
          })),
        getDraft: (taskId) => {
          const kept = get().drafts[taskId];
          return kept && !isExpired(kept) ? kept : null;
        },
        purgeExpired: (taskId) => {
          const kept = get().drafts[taskId];
          if (kept && isExpired(kept)) get().clearDraft(taskId);
        },
        purgeOthers(isNeeded) {
          const { drafts, purgeExpired } = get();
          for (const taskId of Object.keys(drafts)) if (!isNeeded(taskId)) purgeExpired(taskId);
        },
        clearDraft: (taskId) => set(({ drafts: { [taskId]: _, ...drafts } }) => ({ drafts })),
      }),
      {
        name: PERSONAL_ENTRIES[instance],
        storage: createJSONStorage(() => personalStorage(instance)),
        partialize: ({ drafts }) => ({ drafts }),
      },
    ),
  );
  onPersonalStorageCleared(() => useStore.setState({ drafts: {} }));
  return useStore;
}
