import { isLoading } from "@quorvel/contract/route-operation";
import { useShallow } from "zustand/react/shallow";
import { useCustCreateDraft } from "../draft";
import { operationAt, type RoutePointDraft } from "./routePoints";

type Batch = { key: string; n: number; title: string };

/** What was loaded before a point, with the number of each loading point. */
export function useLoadedBatches(key: string): Batch[] {
  // `useShallow` can compare lists of strings, so typing into other fields redraws nothing here.
  const keys = useCustCreateDraft(
    useShallow(({ routePoints }) => before(key, routePoints).map((point) => point.key)),
  );
  const titles = useCustCreateDraft(
    useShallow(({ routePoints }) =>
      before(key, routePoints).map((point, index) =>
        isLoading(operationAt(point, index)) ? point.title : null,
      ),
    ),
  );
  return keys.flatMap((batch, index) => {
    const title = titles[index];
    return typeof title === "string" ? { key: batch, n: index + 1, title } : [];
  });
}

function before(key: string, points: RoutePointDraft[]): RoutePointDraft[] {
  const index = points.findIndex((point) => point.key === key);
  return points.slice(0, Math.max(0, index));
}
