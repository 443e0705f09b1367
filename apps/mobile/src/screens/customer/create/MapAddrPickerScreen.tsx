import { StyleSheet, View } from "react-native";
import { map_addr } from "../../../i18n/ru/mode/customer/map_addr";
import { useParams } from "../../../navigation/useParams";
import { BottomBar } from "../../../ui/kit/BottomBar";
import { Button } from "../../../ui/kit/Button";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { Text } from "../../../ui/kit/Text";
import { useGoBack } from "../../../ui/kit/useGoBack";
import ConfiguredMap from "../../../ui/map/ConfiguredMap";
import { MapButton } from "../../../ui/map/MapButton";
import { MapButtonRow, MapZoomButtons } from "../../../ui/map/MapControls";
import { mapPoint } from "../../../ui/map/mapPoint";
import { useTheme } from "../../../ui/theme";
import { CentrePin } from "./map/CentrePin";
import { confirmPin } from "./map/confirmPin";
import { MapAddressSearch } from "./map/MapAddressSearch";
import { openingPoint } from "./map/openingPoint";
import { houseZoom, usePinMap } from "./map/usePinMap";
import { usePlaceLookup } from "./map/usePlaceLookup";

/** Sets a point of the draft on the map: the task's place, a point of its route or where to meet. */
export function MapAddrPickerScreen() {
  const goBack = useGoBack();
  const { scheme } = useTheme();
  const params = useParams("MapAddrPicker");
  const lookup = usePlaceLookup({ enabled: params?.target !== "meeting" });
  const pin = usePinMap(openingPoint(params), lookup);

  const confirm = () => {
    const point = pin.centre();
    confirmPin(params ?? {}, point, lookup.addressAt(point));
    goBack();
  };

  return (
    <InnerScreen title={map_addr.title} backTestID="map-addr-back">
      <View style={styles.map}>
        <ConfiguredMap
          ref={pin.map}
          style={styles.map}
          nightMode={scheme === "dark"}
          initialRegion={{ ...mapPoint(pin.start), zoom: houseZoom }}
          showUserPosition={false}
          onMapLoaded={pin.onMapLoaded}
          onCameraMove={lookup.leave}
          onCameraPositionChangeEnd={pin.onCameraStop}
        />
        <CentrePin />
        <MapZoomButtons onZoom={pin.zoomBy} testPrefix="map-addr" />
        {pin.locate && (
          <MapButtonRow>
            <MapButton icon="target" label="Где я" onPress={pin.locate} testID="map-addr-locate" />
          </MapButtonRow>
        )}
        <MapAddressSearch onSelect={pin.showFound} />
      </View>
      <BottomBar>
        <FoundAddress isKnown={lookup.isReady} address={lookup.address?.value} />
        <Button
          label={lookup.address ? map_addr.confirm : map_addr.confirm_point}
          loading={!lookup.isReady}
          onPress={confirm}
          testID="map-addr-confirm"
        />
      </BottomBar>
    </InnerScreen>
  );
}

type FoundProps = { isKnown: boolean; address: string | undefined };

/** Always two lines high, so that the map doesn't jump at every answer. */
function FoundAddress({ isKnown, address }: FoundProps) {
  return (
    <View style={styles.found} aria-live="polite">
      {address !== undefined ? (
        <Text numberOfLines={2}>{address}</Text>
      ) : (
        <Text variant="secondary" color="textSecondary">
          {isKnown ? map_addr.unresolved : map_addr.resolving}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  map: { flex: 1 },
  found: { minHeight: 42, justifyContent: "center" },
});
