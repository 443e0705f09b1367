/*
 * Fills the screen with a map and writes what it reports into a line of JSON at the bottom.
 * Presses on markers go to `pressed` and the end of a camera movement goes to `camera`; both are
 * then printed. The zoom buttons work the other way, through the map's handle, and start from the
 * last reported zoom.
 */
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Marker } from "#/platform/map/mapView";
import type { CameraChange, MapHandle } from "#/platform/map/mapView.types";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import ConfiguredMap from "#/ui/map/ConfiguredMap";
import { MapZoomButtons } from "#/ui/map/MapControls";
import { userLocationLook } from "#/ui/map/userLocation";
import { TVER_CENTER } from "#/ui/map/yandexMap";
import { useTheme } from "#/ui/theme";

const tasks = [
  { id: "a", category: "LOAD", lat: 56.8672, lon: 35.9321 },
  { id: "b", category: "TUTOR", lat: 56.8531, lon: 35.8962 },
  { id: "c", category: "CARGO", lat: 56.8434, lon: 35.9418 },
];

/** A map that fills the screen and tells what it reports. */
export function WholeMap() {
  const { scheme, colors } = useTheme();
  const map = useRef<MapHandle>(null);
  const [pressed, setPressed] = useState("—");
  // Undefined until the map first reports. Spreading undefined adds nothing, so the line then
  // holds `pressed` alone.
  const [camera, setCamera] = useState<CameraChange>();
  // Takes the map off the screen while `WholeMap` itself stays mounted, which lets its removal be
  // tried. The early return comes after the hooks, since React needs the same hooks in each
  // render.
  const [isGone, setGone] = useState(false);
  // Before the first report the starting region stands in. The zoom is rounded before the step is
  // added: from 12.4 a step of 1 leads to 13, so the buttons land on whole levels when the step is
  // whole.
  const zoom = camera?.zoom ?? TVER_CENTER.zoom;
  if (isGone) return null;
  return (
    <View style={styles.whole}>
      <ConfiguredMap
        ref={map}
        style={styles.whole}
        testID="map"
        nightMode={scheme === "dark"}
        initialRegion={TVER_CENTER}
        showUserPosition
        {...userLocationLook(colors)}
        onCameraPositionChangeEnd={setCamera}
      >
        {tasks.map(({ id, category, lat, lon }) => (
          <Marker
            key={id}
            point={{ lat, lon }}
            onPress={() => setPressed(id)}
            accessibilityLabel={`Задача ${id}`}
          >
            <CategoryPin category={category} size={28} />
          </Marker>
        ))}
      </ConfiguredMap>
      <MapZoomButtons
        testPrefix="whole"
        onZoom={(step) => map.current?.setZoom(Math.round(zoom) + step, 0.3)}
      />
      <Button label="Закрыть карту" variant="ghost" onPress={() => setGone(true)} />
      <Text testID="report" variant="small" style={styles.report}>
        {JSON.stringify({ pressed, ...camera })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  report: { height: 60, padding: 8 },
});
