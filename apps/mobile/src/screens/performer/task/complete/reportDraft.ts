import { createTaskDraftStore } from "../../../shared/task/taskDrafts";

type ReportDraft = {
  /** Keys of uploaded photos and addresses of copies on this device, in order. */
  photos: string[];
  urisByKey: Record<string, string>;
  comment: string;
  /** Copies of photos that are on their way up. */
  rising?: string[];
};

const EMPTY: ReportDraft = { photos: [], urisByKey: {}, comment: "" };
const useDrafts = createTaskDraftStore<ReportDraft>("perf-complete-draft");

function changeDraft(taskId: string, edit: (draft: ReportDraft) => Partial<ReportDraft>): void {
  const { drafts, setDraft } = useDrafts.getState();
  const before = { ...EMPTY, ...drafts[taskId] };
  setDraft(taskId, { ...before, ...edit(before) });
}

// The application ended before they were up: they go with the report.
for (const [taskId, { rising = [] }] of Object.entries(useDrafts.getState().drafts)) {
  if (rising.length === 0) continue;
  const uris = Object.fromEntries(rising.map((copy) => [copy, copy]));
  changeDraft(taskId, ({ photos, urisByKey }) => ({
    photos: [...photos, ...rising],
    urisByKey: { ...urisByKey, ...uris },
    rising: [],
  }));
}

/** Notes a photo for as long as it goes up: on a weak line that may take longer than the phone lets. */
export async function noted<T>(taskId: string, copy: string, going: Promise<T>): Promise<T> {
  changeDraft(taskId, ({ rising = [] }) => ({ rising: [...rising, copy] }));
  try {
    return await going;
  } finally {
    // The next user of the phone has drafts of their own.
    if (useDrafts.getState().drafts[taskId]?.rising?.includes(copy)) {
      changeDraft(taskId, ({ rising = [] }) => ({
        rising: rising.filter((each) => each !== copy),
      }));
    }
  }
}

/**
 * The report as far as it is written. It outlives the form, however long the work takes, and comes
 * back when the server refuses one that was saved without a network.
 */
export function useReportDraft(taskId: string) {
  const draft = useDrafts(({ drafts }) => drafts[taskId]) ?? EMPTY;
  return {
    draft,
    change: (edit: (draft: ReportDraft) => Partial<ReportDraft>) => changeDraft(taskId, edit),
    forget: () => useDrafts.getState().clearDraft(taskId),
  };
}
