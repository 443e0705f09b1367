import type { GeoPoint } from "../../../ui/geo/distance";
import { COORD_LINE_PREFIX } from "../../shared/task/address";
import type { CustCreateDraft } from "./draft";

type Place = Pick<CustCreateDraft, "selectedAddress" | "pinnedPoint">;
type Pin = Pick<CustCreateDraft, "pinnedPoint" | "pinAddress">;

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
export function isLocationVague(draft: CustCreateDraft): boolean {
  const { pinnedPoint, selectedAddress, pinAddress } = draft;
  if (selectedAddress) return selectedAddress.components.qcGeo >= 2;
  return pinnedPoint !== null && !hasHouse(pinAddress);
}

const hasHouse = (address: string): boolean =>
  !address.startsWith(COORD_LINE_PREFIX) && /\d[^,]*$/.test(address);

/**
 * What is left of the pin under another text. Who writes something else over a house means another
 * place; where there is none, the pin says more than any name.
 */
export function pinUnder(text: string, { pinnedPoint, pinAddress }: Pin): Pin {
  const isSamePlace = text.startsWith(pinAddress) && !GOES_ON.test(text.slice(pinAddress.length));
  if (isSamePlace) return { pinnedPoint, pinAddress };
  return { pinnedPoint: hasHouse(pinAddress) ? null : pinnedPoint, pinAddress: "" };
}

/** A flat may be added to a house, but with another digit it is the next one. */
const GOES_ON = /^[\dа-яё]/i;

/** Too far from the house to be sent as it is. */
export const isTooVague = ({ selectedAddress }: Place): boolean =>
  selectedAddress !== null && selectedAddress.components.qcGeo >= 3;
