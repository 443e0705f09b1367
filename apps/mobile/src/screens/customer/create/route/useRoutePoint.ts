import { useShallow } from "zustand/react/shallow";
import { useCustCreateDraft } from "../draft";
import type { RoutePointDraft } from "./routePoints";

/**
 * What a part of a point's card shows. It is drawn anew when this changes, and not at every letter
 * typed elsewhere. Undefined in the moment in which the point goes.
 */
export const useRoutePoint = <Value>(
  key: string,
  select: (point: RoutePointDraft) => Value,
): Value | undefined =>
  useCustCreateDraft(
    useShallow(({ routePoints }) => {
      const point = routePoints.find((each) => each.key === key);
      return point && select(point);
    }),
  );
