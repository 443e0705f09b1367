import { StyleSheet, View } from "react-native";
import { SHORTEST_ADDRESS_SEARCH } from "#/api/addresses";
import { create } from "#/i18n/ru/mode/customer/create";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { space } from "#/ui/metrics";
import { AddressSuggestions } from "../AddressSuggestions";
import { Note } from "../sections/PlaceNote";
import { useRestedText } from "../useRestedText";
import { useRoomBelow } from "../useRoomBelow";
import { patchPoint } from "./editRoute";
import { useRoutePoint } from "./useRoutePoint";

type Props = { pointKey: string; testID: string };

/** The address of a point after the first. Only a suggestion or the map gives it a place. */
export function CargoPointAddress({ pointKey, testID }: Props) {
  const point = useRoutePoint(pointKey, ({ address, location, mapPinAddressResolved }) => ({
    address,
    isPlaced: location !== null,
    isAddressFound: mapPinAddressResolved,
  }));
  const text = point?.address.trim() ?? "";
  const isRested = useRestedText(text) === text;
  const isOffering = isRested && text.length >= SHORTEST_ADDRESS_SEARCH && !point?.isPlaced;
  const { field, input } = useRoomBelow(isOffering);
  if (!point) return null;

  const { address, isPlaced, isAddressFound } = point;
  return (
    <View ref={field} style={styles.column}>
      <Input
        ref={input}
        label={create.address_label}
        value={address}
        onChangeText={(typed) =>
          patchPoint(pointKey, {
            address: typed,
            location: null,
            mapPinAddressResolved: undefined,
          })
        }
        placeholder={create.address_placeholder}
        wraps
        maxLength={300}
        testID={testID}
      />
      {isPlaced && isAddressFound !== undefined && (
        <Note
          icon="map-pin"
          color="info"
          text={isAddressFound ? create.address_pinned : create.address_pinned_no_address}
        />
      )}
      {isOffering && (
        <Card style={styles.list}>
          <AddressSuggestions
            text={text}
            onSelect={({ value, components }) =>
              patchPoint(pointKey, {
                address: value,
                location: { lat: components.geoLat, lng: components.geoLon },
                mapPinAddressResolved: undefined,
              })
            }
            testPrefix={`${testID}-suggest-`}
          />
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.item },
  list: { padding: 0, overflow: "hidden" },
});
