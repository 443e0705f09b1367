import { useIsFocused } from "@react-navigation/native";
import { useEffect, useRef, useState } from "react";
import { useMarkRead } from "../../../api/chat";
import type { ChatEntry } from "./chatList";

/** The server takes no more in one call. */
const idsEach = 200;

/** Tells the other party what the user has seen. What failed goes again with the next change. */
export function useReadMarks(taskId: string, me: string, entries: ChatEntry[]): void {
  const { mutateAsync } = useMarkRead(taskId);
  const isFocused = useIsFocused();
  const [marked, setMarked] = useState<ReadonlySet<string>>(new Set());
  const isMarking = useRef(false);

  useEffect(() => {
    if (!isFocused || isMarking.current) return;
    const unread = entries.flatMap((entry) => {
      if (entry.kind === "day" || entry.message.isRead || entry.message.senderId === me) return [];
      return marked.has(entry.message.id) ? [] : [entry.message.id];
    });
    if (unread.length === 0) return;
    const messageIds = unread.slice(0, idsEach);
    isMarking.current = true;
    mutateAsync({ messageIds })
      .then(() => setMarked((before) => new Set([...before, ...messageIds])))
      .catch(() => {})
      .finally(() => {
        isMarking.current = false;
      });
  }, [entries, me, isFocused, marked, mutateAsync]);
}
