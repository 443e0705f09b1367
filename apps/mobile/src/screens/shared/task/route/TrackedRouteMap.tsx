import type { ComponentProps } from "react";
import { usePerformerLocation } from "#/api/tasks";
import { RouteMap } from "#/ui/map/RouteMap";
import { useNow } from "#/ui/useNow";
import { useLivePosition } from "../useLivePosition";
import { performerMapPosition, positionNote } from "./performerPosition";

type Props = ComponentProps<typeof RouteMap> & { taskId: string };

/** The route with the performer on it. A new position redraws the map alone. */
export function TrackedRouteMap({ taskId, ...map }: Props) {
  const answer = usePerformerLocation(taskId).data;
  const live = useLivePosition(taskId);
  const now = useNow(30_000);
  const fix = performerMapPosition(answer, live, now);
  return <RouteMap {...map} livePoint={fix} liveNote={positionNote(answer, fix, now)} />;
}
