import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useTheme } from "../../theme";
import ConfiguredMap from "../ConfiguredMap";
import { MapButton } from "../MapButton";
import { MapButtonRow, MapZoomButtons } from "../MapControls";
import { CentrePin } from "./CentrePin";
import type { PinMapState } from "./usePinMap";

type Props = {
  pin: PinMapState;
  /** Called repeatedly while the map moves. */
  onMove?: () => void;
  /** The buttons' test identifiers begin with it. */
  testPrefix: string;
  /** What else lies on the map. */
  children?: ReactNode;
};

/** The map under its pin, with the buttons that move it. */
export function PinMap({ pin, onMove, testPrefix, children }: Props) {
  const { scheme } = useTheme();
  return (
    <View style={styles.map}>
      <ConfiguredMap
        ref={pin.map}
        style={styles.map}
        nightMode={scheme === "dark"}
        initialRegion={pin.opening}
        showUserPosition={false}
        onMapLoaded={pin.onMapLoaded}
        onCameraMove={onMove}
        onCameraPositionChangeEnd={pin.onCameraStop}
      />
      <CentrePin />
      <MapZoomButtons onZoom={pin.zoomBy} testPrefix={testPrefix} />
      {pin.locate && (
        <MapButtonRow>
          <MapButton
            icon="target"
            label="Где я"
            onPress={pin.locate}
            testID={`${testPrefix}-locate`}
          />
        </MapButtonRow>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ map: { flex: 1 } });
