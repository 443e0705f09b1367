import { map_addr } from "#/i18n/ru/mode/customer/map_addr";
import { useParams } from "#/navigation/useParams";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { useGoBack } from "#/ui/kit/useGoBack";
import { mapPoint } from "#/ui/map/mapPoint";
import { FoundAddress } from "#/ui/map/pin/FoundAddress";
import { PinMap } from "#/ui/map/pin/PinMap";
import { HOUSE_ZOOM, usePinMap } from "#/ui/map/pin/usePinMap";
import { usePlaceLookup } from "#/ui/map/pin/usePlaceLookup";
import { TVER_CENTER } from "#/ui/map/yandexMap";
import { confirmPin } from "./map/confirmPin";
import { MapAddressSearch } from "./map/MapAddressSearch";
import { openingPoint } from "./map/openingPoint";
import { ADDRESS_RADIUS_M } from "./place";

/** Sets a point of the draft on the map: the task's place, a point of its route or where to meet. */
export function MapAddrPickerScreen() {
  const goBack = useGoBack();
  const params = useParams("MapAddrPicker");
  const lookup = usePlaceLookup({
    radiusMeters: ADDRESS_RADIUS_M,
    enabled: params?.target !== "meeting",
  });
  const opening = openingPoint(params);
  const pin = usePinMap(
    { ...(opening ? mapPoint(opening) : TVER_CENTER), zoom: HOUSE_ZOOM },
    { lookup, device: opening ? "ignored" : "followed" },
  );

  const confirm = () => {
    const point = pin.centre();
    confirmPin(params ?? {}, point, lookup.addressAt(point));
    goBack();
  };

  return (
    <InnerScreen title={map_addr.title} backTestID="map-addr-back">
      <PinMap pin={pin} onMove={lookup.leave} testPrefix="map-addr">
        <MapAddressSearch onSelect={pin.showFound} />
      </PinMap>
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
