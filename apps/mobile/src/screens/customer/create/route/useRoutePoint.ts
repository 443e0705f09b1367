import { useShallow } from "zustand/react/shallow";
import { useCustCreateDraft } from "../draft";
import type { RoutePointDraft } from "./routePoints";

/**
 * Selects what a part of a point's card shows, which is then redrawn only when this changes.
 * Undefined while the point is being removed.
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
