import { COORD_LINE_PREFIX } from "#/screens/shared/task/address";
import type { GeoPoint } from "#/ui/geo/distance";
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
 * What becomes of the pin when the address is edited. If the pin had a house number, another
 * address means another place, and the pin is dropped. Otherwise it is more exact than any text,
 * and stays.
 */
export function pinUnder(text: string, { pinnedPoint, pinAddress }: Pin): Pin {
  const isSamePlace = text.startsWith(pinAddress) && !GOES_ON.test(text.slice(pinAddress.length));
  if (isSamePlace) return { pinnedPoint, pinAddress };
  return { pinnedPoint: hasHouse(pinAddress) ? null : pinnedPoint, pinAddress: "" };
}

/**
 * What is added to a house number may be a flat. Another digit or a letter makes it another house:
 * "1", "12", "1а".
 */
const GOES_ON = /^[\dа-яё]/i;

/** The address is too inexact to be sent. */
export const isTooVague = ({ selectedAddress }: Place): boolean =>
  selectedAddress !== null && selectedAddress.components.qcGeo >= 3;
