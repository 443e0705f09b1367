import { useEffect, useState } from "react";
import type { PerformerPosition } from "#/realtime/taskEvents";
import { onTaskEvent } from "#/realtime/taskSocket";

/**
 * The latest position that the performer has sent since the caller appeared, or null. Every
 * position redraws the caller: use this hook where the map is drawn, not in the screen.
 */
export function useLivePosition(taskId: string | undefined): PerformerPosition | null {
  const [last, setLast] = useState<{ taskId: string; position: PerformerPosition }>();
  useEffect(() => {
    if (!taskId) return undefined;
    return onTaskEvent(taskId, (event) => {
      if (event.type !== "performer_location") return;
      const { type: _, ...position } = event;
      setLast({ taskId, position });
    });
  }, [taskId]);
  return last && last.taskId === taskId ? last.position : null;
}
