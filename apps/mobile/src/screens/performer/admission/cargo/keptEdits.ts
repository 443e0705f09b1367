import { useEffect, useEffectEvent } from "react";
import type { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";

export type KeptEdits<Form> = {
  edits: Partial<Form>;
  /** The marketplace's values when the form was left, to notice that they have changed. */
  over?: string | undefined;
};

type Store<Form> = ReturnType<typeof createTaskDraftStore<KeptEdits<Form>>>;

/**
 * The user's unsent edits of a form that the marketplace has filled in before. They outlive the
 * screen and the application, until they are sent, the marketplace's own values change, or a day
 * has passed.
 *
 * `held`: a text that changes with the marketplace's values; undefined until they are read.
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
    /** Forgets the edits that were sent. What was typed while they were on their way stays. */
    forget(sent: Partial<Form>) {
      const rest: Partial<Form> = { ...getDraft(place)?.edits };
      for (const field in sent) if (rest[field] === sent[field]) delete rest[field];
      keep(rest);
    },
  };
}
