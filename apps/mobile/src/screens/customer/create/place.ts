import type { GeoPoint } from "../../../ui/geo/distance";
import { COORD_LINE_PREFIX } from "../../shared/task/address";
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
export function isLocationVague(draft: CustCreateDraft): boolean {
  const { pinnedPoint, selectedAddress, isPinOfAddress, addressInput } = draft;
  if (selectedAddress) return selectedAddress.components.qcGeo >= 2;
  return pinnedPoint !== null && !(isPinOfAddress && hasHouse(addressInput));
}

const hasHouse = (address: string): boolean =>
  !address.startsWith(COORD_LINE_PREFIX) && /\d[^,]*$/.test(address);

/** Too far from the house to be sent as it is. */
export const isTooVague = ({ selectedAddress }: Place): boolean =>
  selectedAddress !== null && selectedAddress.components.qcGeo >= 3;
