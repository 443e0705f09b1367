import { useEffect, useState } from "react";
import { createTaskDraftStore } from "./taskDrafts";

const useTyped = createTaskDraftStore<{ text: string }>("kept-texts");

/** What somebody is typing at this place. It is still there when they come back to it. */
export function useKeptText(place: `${"chat" | "review"} ${string}`) {
  const [text, setText] = useState(() => useTyped.getState().getDraft(place)?.text ?? "");
  useEffect(() => useTyped.getState().purgeOthers(() => false), []);
  useEffect(() => {
    const { setDraft, clearDraft } = useTyped.getState();
    if (text) setDraft(place, { text });
    else clearDraft(place);
  }, [place, text]);
  return [text, setText] as const;
}
