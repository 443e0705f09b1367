import { useLayoutEffect } from "react";
import { pluralRu } from "#/i18n/plural";
import { type DisputeDraft, useCustDisputeDraftStore } from "./draft";

const SHORTEST_DESCRIPTION = 30;
const EMPTY: DisputeDraft = { reason: null, description: "", photos: [], photoUris: {} };

const isEmpty = ({ reason, description, photos, photoUris }: DisputeDraft): boolean =>
  reason === null &&
  description === "" &&
  photos.length === 0 &&
  Object.keys(photoUris).length === 0;

/** What the form shows of the stored draft. */
const shown = (kept: DisputeDraft | null): DisputeDraft =>
  kept && !kept.isPutAside ? kept : EMPTY;

export type DisputeGate = { place: "reason" | "description"; message: string };

/** The first thing that the form still lacks. */
function firstGate({ reason, description }: DisputeDraft): DisputeGate | undefined {
  if (reason === null) return { place: "reason", message: "Выберите причину" };
  const missing = SHORTEST_DESCRIPTION - description.trim().length;
  if (missing <= 0) return undefined;
  const characters = pluralRu(missing, "символ", "символа", "символов");
  return { place: "description", message: `Добавьте в описание ещё ${missing} ${characters}` };
}

/**
 * The form's values, kept in a draft that outlives the screen and the application. A photo whose
 * upload ends after the screen was left gets into it, too. A complaint to support presets the
 * reason.
 */
export function useDisputeForm(taskId: string, followsComplaint: boolean) {
  const { getDraft, setDraft } = useCustDisputeDraftStore.getState();
  const form = shown(useCustDisputeDraftStore((store) => store.getDraft(taskId)));

  const change = (edit: (now: DisputeDraft) => Partial<DisputeDraft>) => {
    const kept = getDraft(taskId);
    const before = shown(kept);
    const after = { ...before, ...edit(before) };
    if (!isEmpty(after)) setDraft(taskId, after);
    // Only texts come back: photos are removed on purpose, after a question.
    else if (kept) setDraft(taskId, { ...kept, photos: [], photoUris: {}, isPutAside: true });
  };

  // Opening the form renews the draft's 24 hours, and brings back what was emptied last time. This
  // happens before the first frame, so that the form doesn't flash up empty.
  useLayoutEffect(() => {
    const draft = getDraft(taskId) ?? EMPTY;
    const reason = draft.reason ?? (followsComplaint ? "other" : null);
    if (!isEmpty({ ...draft, reason })) setDraft(taskId, { ...draft, reason, isPutAside: false });
  }, [getDraft, setDraft, taskId, followsComplaint]);

  return { form, change, gate: firstGate(form) };
}
