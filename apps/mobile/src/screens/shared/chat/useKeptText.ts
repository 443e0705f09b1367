import { useEffect, useState } from "react";
import { createTaskDraftStore } from "../task/taskDrafts";

const useTyped = createTaskDraftStore<{ text: string }>("chat-draft");

/** What somebody is typing in a task's chat. It is still there when they come back to it. */
export function useKeptText(taskId: string) {
  const [text, setText] = useState(() => useTyped.getState().getDraft(taskId)?.text ?? "");
  useEffect(() => useTyped.getState().purgeOthers(() => false), []);
  useEffect(() => {
    const { setDraft, clearDraft } = useTyped.getState();
    if (text) setDraft(taskId, { text });
    else clearDraft(taskId);
  }, [taskId, text]);
  return [text, setText] as const;
}
