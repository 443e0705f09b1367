import { useEffect, useState } from "react";
import { type DisputeDraft, useCustDisputeDraftStore } from "./draft";

const SHORTEST_DESCRIPTION = 30;
const EMPTY: DisputeDraft = { reason: null, description: "", photos: [], photoUris: {} };

const isEmpty = ({ reason, description, photos }: DisputeDraft): boolean =>
  reason === null && description === "" && photos.length === 0;

/**
 * What is entered survives the screen and the application, and a photo finds its way there after the
 * screen was left. A complaint brings its reason along.
 */
export function useDisputeForm(taskId: string, followsComplaint: boolean) {
  const { getDraft, setDraft } = useCustDisputeDraftStore.getState();
  const kept = useCustDisputeDraftStore(({ drafts }) => drafts[taskId]);
  // An expired draft isn't shown, nor the last one of a form that was emptied: it comes back with the
  // next opening, should that have been a slip.
  const [hidden, hide] = useState(() => (getDraft(taskId) ? undefined : kept));
  const form = kept && kept !== hidden ? kept : EMPTY;

  const change = (edit: (now: DisputeDraft) => Partial<DisputeDraft>) => {
    const latest = useCustDisputeDraftStore.getState().drafts[taskId];
    const before = latest && latest !== hidden ? latest : EMPTY;
    const after = { ...before, ...edit(before) };
    if (isEmpty(after)) hide(latest);
    else setDraft(taskId, after);
  };

  // Each opening begins the draft's day anew.
  useEffect(() => {
    const draft = getDraft(taskId) ?? EMPTY;
    const reason = draft.reason ?? (followsComplaint ? "other" : null);
    if (!isEmpty({ ...draft, reason })) setDraft(taskId, { ...draft, reason });
  }, [getDraft, setDraft, taskId, followsComplaint]);

  return {
    form,
    change,
    isValid: form.reason !== null && form.description.trim().length >= SHORTEST_DESCRIPTION,
  };
}
