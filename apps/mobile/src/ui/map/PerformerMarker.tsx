import { Marker } from "#/platform/map/mapView";
import type { GeoPoint } from "../geo/distance";
import { Icon } from "../kit/Icon";
import { useTheme } from "../theme";
import { CategoryIcon } from "./CategoryIcon";
import { Disc } from "./Disc";
import { mapPoint } from "./mapPoint";
import { useGlide } from "./useGlide";

type Props = {
  place: GeoPoint;
  /** The performer comes by van. */
  isCarrier?: boolean;
};

/**
 * The performer's live position, in white to stand out from the pins. A component of its own, so
 * that only the marker is redrawn as it moves.
 */
export function PerformerMarker({ place, isCarrier = false }: Props) {
  const { colors } = useTheme();
  const look = { size: 20, color: GREEN };
  return (
    <Marker point={mapPoint(useGlide(place))} zIndex={1}>
      <Disc size={36} color={colors.white} ring={GREEN}>
        {isCarrier ? <CategoryIcon category="CARGO" {...look} /> : <Icon name="user" {...look} />}
      </Disc>
    </Marker>
  );
}

/** The same in both schemes, because the disc is white in both. */
const GREEN = "#1B5E3B";
