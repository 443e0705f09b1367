import { createTaskDraftStore } from "../../../shared/task/taskDrafts";

type ReportDraft = {
  /** Keys of uploaded photos and addresses of copies on this device, in order. */
  photos: string[];
  urisByKey: Record<string, string>;
  comment: string;
};

const EMPTY: ReportDraft = { photos: [], urisByKey: {}, comment: "" };
const useDrafts = createTaskDraftStore<ReportDraft>("perf-complete-draft");

/**
 * The report as far as it is written. It outlives the form, however long the work takes, and comes
 * back when the server refuses one that was saved without a network.
 */
export function useReportDraft(taskId: string) {
  const draft = useDrafts(({ drafts }) => drafts[taskId]) ?? EMPTY;
  const change = (edit: (draft: ReportDraft) => Partial<ReportDraft>) => {
    const { drafts, setDraft } = useDrafts.getState();
    const before = { ...EMPTY, ...drafts[taskId] };
    setDraft(taskId, { ...before, ...edit(before) });
  };
  return { draft, change, forget: () => useDrafts.getState().clearDraft(taskId) };
}
