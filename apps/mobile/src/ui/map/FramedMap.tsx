import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import type { GeoPoint } from "../geo/distance";
import { radius } from "../metrics";
import { useTheme } from "../theme";
import ConfiguredMap from "./ConfiguredMap";
import { MapButtonRow, MapZoomButtons } from "./MapControls";
import { mapPoint } from "./mapPoint";
import type { useMapCamera } from "./useMapCamera";
import { userLocationLook } from "./userLocation";

type Props = {
  camera: ReturnType<typeof useMapCamera>;
  /** Where the camera stands until it is moved. */
  start: GeoPoint & { zoom: number };
  height: number;
  showUserPosition: boolean;
  followUser?: boolean;
  onMapLoaded: () => void;
  /** For the lower left corner. The zoom buttons are always there. */
  buttons: ReactNode;
  testPrefix: string;
  style?: StyleProp<ViewStyle>;
  /** What lies on the map. */
  children: ReactNode;
};

/** A map within a screen, with its buttons on it. */
export function FramedMap(props: Props) {
  const { camera, start, height, buttons, testPrefix, style, ...map } = props;
  const { scheme, colors } = useTheme();
  return (
    <View style={[styles.frame, { height, borderColor: colors.border }, style]}>
      <ConfiguredMap
        {...map}
        {...userLocationLook(colors)}
        ref={camera.ref}
        style={styles.map}
        nightMode={scheme === "dark"}
        initialRegion={{ ...mapPoint(start), zoom: start.zoom }}
        onCameraPositionChangeEnd={camera.onCameraPositionChangeEnd}
      />
      <MapZoomButtons onZoom={camera.zoomBy} testPrefix={testPrefix} />
      <MapButtonRow>{buttons}</MapButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    overflow: "hidden",
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.card,
  },
  map: { flex: 1 },
});
