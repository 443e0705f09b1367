import { dropFormPhotos } from "#/screens/shared/photos/formPhotos";
import { discardProofPhotos } from "#/screens/shared/photos/proofPhoto";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";
import { type OutboxItem, useOutbox } from "#/session/outbox";

type Uris = Readonly<Record<string, string>>;

type ReportDraft = {
  /** Keys of uploaded photos and addresses of copies on this device, in order. */
  photos: string[];
  urisByKey: Record<string, string>;
  comment: string;
};

const EMPTY: ReportDraft = { photos: [], urisByKey: {}, comment: "" };
const useDrafts = createTaskDraftStore<ReportDraft>("perf-complete-draft");

/** Uploaded photos have such keys; any other is the address of a copy on this device. */
export const isUploaded = (key: string): boolean => key.startsWith("tasks/");

/** The name of the report's photos in `formPhotos`. */
export const reportPhotos = (taskId: string): string => `report ${taskId}`;

function changeDraft(taskId: string, edit: (draft: ReportDraft) => Partial<ReportDraft>): void {
  const { drafts, setDraft } = useDrafts.getState();
  const before = { ...EMPTY, ...drafts[taskId] };
  setDraft(taskId, { ...before, ...edit(before) });
}

export function dropOldReports(isNeeded: (taskId: string) => boolean): void {
  const before = useDrafts.getState().drafts;
  useDrafts.getState().purgeOthers(isNeeded);
  const left = useDrafts.getState().drafts;
  for (const [taskId, { photos }] of Object.entries(before)) {
    if (left[taskId]) continue;
    dropFormPhotos(reportPhotos(taskId));
    discardProofPhotos(photos.filter((key) => !isUploaded(key)));
  }
}

type SentReport = OutboxItem<"task.complete">;

/** The photos and words of a report that the server doesn't have, as the cards show them. */
export function shownReport({ payload }: Pick<SentReport, "payload">, urisByKey: Uris) {
  const { completionPhotos, pendingPhotoUris = [], completionComment = null } = payload;
  const keys = [...completionPhotos, ...pendingPhotoUris];
  const urls = keys.map((key) => urisByKey[key] ?? (isUploaded(key) ? "" : key));
  return { keys, urls, comment: completionComment };
}

/** A report that stayed on the phone because its task had ended without it. */
export function useUnsentReport(taskId: string) {
  const urisByKey = useDrafts(({ drafts }) => drafts[taskId]?.urisByKey);
  const item = useOutbox(({ items }) =>
    items.find(
      (each): each is SentReport => each.kind === "task.complete" && each.taskId === taskId,
    ),
  );
  return item && shownReport(item, urisByKey ?? {});
}

/**
 * The unfinished report. It is kept as long as the task runs, and comes back when the server
 * refuses a report that was saved without a network.
 */
export function useReportDraft(taskId: string) {
  const draft = useDrafts(({ drafts }) => drafts[taskId]) ?? EMPTY;
  return {
    draft,
    change: (edit: (draft: ReportDraft) => Partial<ReportDraft>) => changeDraft(taskId, edit),
    forget() {
      useDrafts.getState().clearDraft(taskId);
      dropFormPhotos(reportPhotos(taskId));
    },
  };
}
