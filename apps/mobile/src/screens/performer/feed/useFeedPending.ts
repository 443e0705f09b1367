import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { taskFeedRoot } from "#/api/keys";
import { refresh } from "#/api/request/refresh";
import { animateNextLayout } from "#/platform/window/motion";
import { feedEvents } from "#/realtime/feedEvents";

/**
 * Counts the tasks that appeared since the feed was last read; `drainNew` reads it again. Tasks
 * that left it vanish at once.
 */
export function useFeedPending(): { newCount: number; drainNew: () => void } {
  const cache = useQueryClient();
  const [newCount, setNewCount] = useState(0);
  useEffect(
    () =>
      feedEvents.on((event) => {
        if (event === "new") {
          setNewCount((count) => count + 1);
        } else {
          animateNextLayout();
          refresh(cache, [taskFeedRoot]);
        }
      }),
    [cache],
  );
  const drainNew = () => {
    setNewCount(0);
    refresh(cache, [taskFeedRoot]);
  };
  return { newCount, drainNew };
}
