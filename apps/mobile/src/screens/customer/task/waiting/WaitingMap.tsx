import { StyleSheet, View } from "react-native";
import { Marker } from "#/platform/map/mapView";
import { Pulse } from "#/platform/window/pulse";
import type { GeoPoint } from "#/ui/geo/distance";
import { CategoryPin } from "#/ui/map/CategoryPin";
import ConfiguredMap from "#/ui/map/ConfiguredMap";
import { categoryStyle } from "#/ui/map/categoryStyle";
import { mapPoint } from "#/ui/map/mapPoint";
import { radius } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { radiusZoom } from "./search";

type Props = {
  place: GeoPoint;
  radiusM: number;
  category: string;
  subcategoryCode: string | null;
};

/** The area of the search. The map can't be moved. */
export function WaitingMap({ place, radiusM, category, subcategoryCode }: Props) {
  const { scheme } = useTheme();
  const zoom = radiusZoom(radiusM);
  return (
    <View style={styles.area}>
      <ConfiguredMap
        // A map reads `initialRegion` only once, so a wider search needs a new map.
        key={zoom}
        style={styles.map}
        nightMode={scheme === "dark"}
        initialRegion={{ ...mapPoint(place), zoom }}
        showUserPosition={false}
        scrollGesturesEnabled={false}
        zoomGesturesEnabled={false}
        rotateGesturesEnabled={false}
        tiltGesturesEnabled={false}
      >
        <Marker point={mapPoint(place)}>
          <CategoryPin category={category} subcategoryCode={subcategoryCode} />
        </Marker>
      </ConfiguredMap>
      <PulseRing color={categoryStyle(category, subcategoryCode).bg} />
    </View>
  );
}

function PulseRing({ color }: { color: string }) {
  return (
    <View style={styles.over}>
      <Pulse style={[styles.ring, { borderColor: color }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { height: 200, overflow: "hidden" },
  map: { flex: 1 },
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
  ring: { width: 80, height: 80, borderWidth: 3, borderRadius: radius.full },
});
