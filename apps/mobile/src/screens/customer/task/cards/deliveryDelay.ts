import type { RoutePointView } from "@quorvel/contract/route";

type Stop = Pick<RoutePointView, "seq" | "arrivedAt">;

/**
 * How late the carrier reached the last point, or how late they are now. Without an arrival there
 * is a delay only while the task is in progress.
 */
export function cargoDeliveryDelay(
  deliveryWindowEnd: string | null | undefined,
  points: readonly Stop[] | undefined,
  inProgress: boolean,
  now: number,
): { arrived: boolean; lateMs: number } {
  const [first, ...others] = points ?? [];
  const last = others.reduce(
    (latest, point) => (latest && point.seq > latest.seq ? point : latest),
    first,
  );
  const arrivedAt = last?.arrivedAt;
  const arrived = Boolean(arrivedAt);
  if (!last || !deliveryWindowEnd || !(arrived || inProgress)) return { arrived, lateMs: 0 };
  const late = (arrivedAt ? Date.parse(arrivedAt) : now) - Date.parse(deliveryWindowEnd);
  return { arrived, lateMs: Math.max(late || 0, 0) };
}
