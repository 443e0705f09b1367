import { useEffect, useState } from "react";
import { type DisputeDraft, useCustDisputeDraftStore } from "./draft";

const SHORTEST_DESCRIPTION = 30;
const EMPTY: DisputeDraft = { reason: null, description: "", photos: [], photoUris: {} };

/** What is entered survives the screen and the application. A complaint brings its reason along. */
export function useDisputeForm(taskId: string, followsComplaint: boolean) {
  const { getDraft, setDraft } = useCustDisputeDraftStore.getState();
  const [entered, setEntered] = useState(() => getDraft(taskId) ?? EMPTY);
  const reason = entered.reason ?? (followsComplaint ? "other" : null);
  const form = { ...entered, reason };

  useEffect(() => {
    const isEmpty = !reason && entered.description === "" && entered.photos.length === 0;
    if (!isEmpty) setDraft(taskId, { ...entered, reason });
  }, [setDraft, taskId, entered, reason]);

  return {
    form,
    change: (fields: Partial<DisputeDraft>) => setEntered((before) => ({ ...before, ...fields })),
    isValid: reason !== null && entered.description.trim().length >= SHORTEST_DESCRIPTION,
  };
}
