import { useEffect, useEffectEvent } from "react";
import type { createTaskDraftStore } from "../../../shared/task/taskDrafts";

export type KeptEdits<Form> = {
  edits: Partial<Form>;
  /** What the marketplace held when the form was left. */
  over?: string | undefined;
};

type Store<Form> = ReturnType<typeof createTaskDraftStore<KeptEdits<Form>>>;

/**
 * What is typed over something that the marketplace holds. It outlives its screen and the application,
 * until it is sent, the marketplace holds something else, or a day has passed.
 *
 * `held`: what it is typed over, as a text; undefined until that is read.
 */
export function useKeptEdits<Form extends object>(
  useStore: Store<Form>,
  place: string,
  held: string | undefined,
) {
  const { getDraft, setDraft, clearDraft, purgeOthers } = useStore.getState();
  const valid = (kept: KeptEdits<Form> | null | undefined): Partial<Form> => {
    const isOutdated = kept?.over !== undefined && held !== undefined && kept.over !== held;
    return isOutdated ? {} : { ...kept?.edits };
  };
  const keep = (edits: Partial<Form>, over?: string) => {
    if (Object.keys(edits).length > 0) setDraft(place, { edits, over });
    else clearDraft(place);
  };

  const leave = useEffectEvent(() => {
    const kept = getDraft(place);
    keep(valid(kept), held ?? kept?.over);
  });
  useEffect(() => {
    purgeOthers(() => false);
    return () => leave();
  }, [purgeOthers]);

  return {
    edits: valid(useStore(({ drafts }) => drafts[place])),
    change: (changes: Partial<Form>) => keep({ ...valid(getDraft(place)), ...changes }),
    /** Once they are sent. What was typed meanwhile has yet to be. */
    forget(sent: Partial<Form>) {
      const rest: Partial<Form> = { ...getDraft(place)?.edits };
      for (const field in sent) if (rest[field] === sent[field]) delete rest[field];
      keep(rest);
    },
  };
}
