import { useEffect, useEffectEvent, useState } from "react";
import type { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";

export type KeptEdits<Form> = {
  edits: Partial<Form>;
  /** The marketplace's values under the edits, to notice on the next visit that they have changed. */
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
  // New values from the marketplace must not delete what the user is typing right now.
  const [isTyping, setTyping] = useState(false);
  const valid = (kept: KeptEdits<Form> | null | undefined): Partial<Form> => {
    const isOutdated = kept?.over !== undefined && held !== undefined && kept.over !== held;
    return isOutdated && !isTyping ? {} : { ...kept?.edits };
  };
  const keep = (edits: Partial<Form>, over?: string) => {
    if (Object.keys(edits).length > 0) setDraft(place, { edits, over });
    else clearDraft(place);
  };

  const update = (changes: Partial<Form>) => {
    const kept = getDraft(place);
    keep({ ...valid(kept), ...changes }, held ?? kept?.over);
  };

  const leave = useEffectEvent(() => update({}));
  useEffect(() => {
    purgeOthers(() => false);
    return () => leave();
  }, [purgeOthers]);

  return {
    edits: valid(useStore(({ drafts }) => drafts[place])),
    change(changes: Partial<Form>) {
      setTyping(true);
      update(changes);
    },
    /** Forgets the edits that were sent. What was typed while they were on their way stays. */
    forget(sent: Partial<Form>) {
      const rest: Partial<Form> = { ...getDraft(place)?.edits };
      for (const field in sent) if (rest[field] === sent[field]) delete rest[field];
      keep(rest);
    },
  };
}
