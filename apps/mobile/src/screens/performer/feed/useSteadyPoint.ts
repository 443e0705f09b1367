import { useState } from "react";
import { type GeoPoint, haversineMeters } from "#/ui/geo/distance";

/** Distances in the feed are no more exact than this, in metres. */
const samePlace = 100;

/**
 * A device that lies still tells a slightly different position every time. Each would begin a new
 * search, in which the performer loses their place in the list.
 */
export function useSteadyPoint(position: GeoPoint | null): GeoPoint | null {
  const [steady, setSteady] = useState(position);
  const isThere = position && steady && haversineMeters(position, steady) < samePlace;
  if (position === steady || isThere) return steady;
  setSteady(position);
  return position;
}
