import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Circle, Marker } from "../../../../platform/map/mapView";
import { Pulse } from "../../../../platform/window/pulse";
import { PULSE } from "../../../../platform/window/pulse.types";
import type { GeoPoint } from "../../../../ui/geo/distance";
import { CategoryPin } from "../../../../ui/map/CategoryPin";
import ConfiguredMap from "../../../../ui/map/ConfiguredMap";
import { mapPoint } from "../../../../ui/map/mapPoint";
import { radius } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { areaZoom, SHARE } from "./search";

type Props = {
  place: GeoPoint;
  radiusM: number;
  category: string;
  subcategoryCode: string | null;
};

/** Where the search runs. The map itself can't be moved. */
export function WaitingMap({ place, radiusM, category, subcategoryCode }: Props) {
  const { scheme, colors } = useTheme();
  const [width, setWidth] = useState(0);
  return (
    <View style={styles.area} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {width > 0 && (
        <ConfiguredMap
          // A map takes its camera only once; a wider search begins a new one.
          key={`${radiusM} ${width}`}
          style={styles.map}
          nightMode={scheme === "dark"}
          initialRegion={{ ...mapPoint(place), zoom: areaZoom(radiusM, place, width) }}
          showUserPosition={false}
          scrollGesturesEnabled={false}
          zoomGesturesEnabled={false}
          rotateGesturesEnabled={false}
          tiltGesturesEnabled={false}
        >
          <Circle
            center={mapPoint(place)}
            radius={radiusM}
            fillColor={`${colors.info}1F`}
            strokeColor={colors.info}
            strokeWidth={1.5}
          />
          <Marker point={mapPoint(place)}>
            <CategoryPin category={category} subcategoryCode={subcategoryCode} size={40} />
          </Marker>
        </ConfiguredMap>
      )}
      <View style={styles.over}>
        <PulseRing color={colors.info} mapWidth={width} />
      </View>
    </View>
  );
}

/** At its largest it reaches the edge of the search area. */
function PulseRing({ color, mapWidth }: { color: string; mapWidth: number }) {
  const side = (SHARE * mapWidth) / PULSE.scale[1];
  return <Pulse style={[styles.ring, { width: side, height: side, borderColor: color }]} />;
}

const styles = StyleSheet.create({
  area: { height: 340, overflow: "hidden" },
  map: { flex: 1 },
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
  },
  ring: { borderWidth: 2, borderRadius: radius.full },
});
