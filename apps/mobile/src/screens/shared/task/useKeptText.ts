import { useEffect, useState } from "react";
import { createTaskDraftStore } from "./taskDrafts";

const useTyped = createTaskDraftStore<{ text: string }>("kept-texts");

/** The text that the user is typing at this place. It is kept when they leave and come back. */
export function useKeptText(place: `${"chat" | "review" | "act"} ${string}`) {
  const [text, setText] = useState(() => useTyped.getState().getDraft(place)?.text ?? "");
  useEffect(() => useTyped.getState().purgeOthers(() => false), []);
  useEffect(() => {
    const { setDraft, clearDraft } = useTyped.getState();
    if (text) setDraft(place, { text });
    else clearDraft(place);
  }, [place, text]);
  return [text, setText] as const;
}
