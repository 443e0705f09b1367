import type { GeoPoint } from "../../../ui/geo/distance";
import type { CustCreateDraft } from "./draft";

type Place = Pick<CustCreateDraft, "selectedAddress" | "pinnedPoint">;

/** How far around a point its address is looked for. */
export const ADDRESS_RADIUS_M = 500;

/** Where the task is: the point on the map, or that of the chosen address. */
export function taskPoint({ pinnedPoint, selectedAddress }: Place): GeoPoint | null {
  if (pinnedPoint) return pinnedPoint;
  if (!selectedAddress) return null;
  const { geoLat: lat, geoLon: lng } = selectedAddress.components;
  return { lat, lng };
}

/** Whether the performer needs more than the place on the map to find it. */
export function isLocationVague({ pinnedPoint, selectedAddress }: Place): boolean {
  if (!selectedAddress) return pinnedPoint !== null;
  return selectedAddress.components.qcGeo >= 2;
}

/** Too far from the house to be sent as it is. */
export const isTooVague = ({ selectedAddress }: Place): boolean =>
  selectedAddress !== null && selectedAddress.components.qcGeo >= 3;
