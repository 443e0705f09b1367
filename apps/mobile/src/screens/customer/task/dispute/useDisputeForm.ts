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

/** What the form shows of the draft that is kept. */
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
 * What is entered survives the screen and the application, and a photo finds its way there after the
 * screen was left. A complaint brings its reason along.
 */
export function useDisputeForm(taskId: string, followsComplaint: boolean) {
  const { getDraft, setDraft } = useCustDisputeDraftStore.getState();
  const form = shown(useCustDisputeDraftStore((store) => store.getDraft(taskId)));

  const change = (edit: (now: DisputeDraft) => Partial<DisputeDraft>) => {
    const kept = getDraft(taskId);
    const before = shown(kept);
    const after = { ...before, ...edit(before) };
    if (!isEmpty(after)) setDraft(taskId, after);
    // A photo is taken away on purpose, after a question: only words come back.
    else if (kept) setDraft(taskId, { ...kept, photos: [], photoUris: {}, isPutAside: true });
  };

  // Each opening begins the draft's day anew. Before the first frame: what was put aside is back.
  useLayoutEffect(() => {
    const draft = getDraft(taskId) ?? EMPTY;
    const reason = draft.reason ?? (followsComplaint ? "other" : null);
    if (!isEmpty({ ...draft, reason })) setDraft(taskId, { ...draft, reason, isPutAside: false });
  }, [getDraft, setDraft, taskId, followsComplaint]);

  return { form, change, gate: firstGate(form) };
}
