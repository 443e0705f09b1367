import type { GeoPoint } from "#/ui/geo/distance";

/** The address line of a place that was only chosen on the map begins with this. */
export const COORD_LINE_PREFIX = "Точка на карте: ";

type Place = {
  selectedAddressValue?: string | null;
  typedAddress: string;
  point: GeoPoint | null;
};

/** The address that a task is sent with: the chosen one, what was typed, or the coordinates. */
export function addressLineForSubmit({ selectedAddressValue, typedAddress, point }: Place): string {
  const written = selectedAddressValue?.trim() || typedAddress.trim();
  if (written || !point) return written;
  return `${COORD_LINE_PREFIX}${point.lat.toFixed(5)}, ${point.lng.toFixed(5)}`;
}

/** Leaves bare coordinates of a place that was only chosen on the map. */
export const addressLineForDisplay = (line: string): string =>
  line.startsWith(COORD_LINE_PREFIX) ? line.slice(COORD_LINE_PREFIX.length) : line;

type TaskPlace = { addressText: string; addressDetails: string | null };

/** The address with its details, such as the entrance and the floor. */
export const placeLine = ({ addressText, addressDetails }: TaskPlace): string =>
  [addressLineForDisplay(addressText), addressDetails].filter(Boolean).join(", ");
