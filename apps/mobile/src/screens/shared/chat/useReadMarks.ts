import type { GetMessagesResponse } from "@quorvel/contract/chat";
import { useIsFocused } from "@react-navigation/native";
import { useEffect, useRef, useState } from "react";
import { useMarkRead } from "#/api/chat";

/** The most that the server takes in one request. */
const idsEach = 200;

/** Marks messages that the user has seen. A mark that failed is sent after the next refresh. */
export function useReadMarks(
  taskId: string,
  me: string,
  pages: GetMessagesResponse[] | undefined,
  readAt: number,
): void {
  const { mutateAsync } = useMarkRead(taskId);
  const isFocused = useIsFocused();
  const [marked, setMarked] = useState<ReadonlySet<string>>(new Set());
  const isMarking = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies(readAt): a refresh may bring nothing new.
  useEffect(() => {
    if (!pages || !isFocused || isMarking.current) return;
    const messageIds = pages
      .flatMap(({ items }) => items)
      .filter(({ id, isRead, senderId }) => !isRead && senderId !== me && !marked.has(id))
      .slice(0, idsEach)
      .map(({ id }) => id);
    if (messageIds.length === 0) return;
    isMarking.current = true;
    mutateAsync({ messageIds })
      .then(() => setMarked((before) => new Set([...before, ...messageIds])))
      .catch(() => {})
      .finally(() => {
        isMarking.current = false;
      });
  }, [pages, readAt, me, isFocused, marked, mutateAsync]);
}
