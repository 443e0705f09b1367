/*
 * Collects the task's place from the shared draft: the address input, a note on the chosen place,
 * a button that opens the map and, if asked for, the details field. AddressInput and DraftInput
 * write to the draft themselves, while this component reads the result, derives one point from it
 * and asks whether that point lies in the service area. The map is a separate screen, told by
 * returnTo where to come back to.
 */
import type { Ref } from "react";
import { StyleSheet, View } from "react-native";
import { useServiceArea } from "#/api/addresses";
import { create } from "#/i18n/ru/mode/customer/create";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useCustCreateDraft } from "../draft";
import { isLocationVague, taskPoint } from "../place";
import { AddressInput } from "./AddressInput";
import { DraftInput } from "./DraftInput";
import { PlaceNote, WarningNote } from "./PlaceNote";

type Props = {
  /** For the field on how to find the place, which a cargo route leaves out. */
  detailsRef?: Ref<View>;
};

/** Where the task is: an address, a point on the map, or both. */
export function AddressFields({ detailsRef }: Props) {
  const navigation = useStack<CustomerStackParams>();
  const selectedAddress = useCustCreateDraft((draft) => draft.selectedAddress);
  const pinnedPoint = useCustCreateDraft((draft) => draft.pinnedPoint);
  const pinAddress = useCustCreateDraft((draft) => draft.pinAddress);
  // Decides whether the details are required: it changes their label and turns on the warning
  // under a blank field.
  const isVague = useCustCreateDraft(isLocationVague);
  const point = taskPoint({ selectedAddress, pinnedPoint });
  // Compared with false on purpose: with no answer the value is undefined, and the notice must not
  // appear before the area is known to exclude the point.
  const outside = useServiceArea(point).data?.inServiceArea === false;

  // Without a point the spread adds nothing, so the map opens with no initial position. The test
  // is on the object, so a coordinate of 0 is still passed.
  const openMap = () =>
    navigation.navigate("MapAddrPicker", {
      returnTo: "CustCreate",
      ...(point && { initialLat: point.lat, initialLng: point.lng }),
    });

  return (
    <View style={styles.column}>
      <AddressInput />
      <PlaceNote
        selectedAddress={selectedAddress}
        pinnedPoint={pinnedPoint}
        pinAddress={pinAddress}
      />
      {outside && (
        <InlineNotice title={create.address_outside_zone} body={create.address_outside_zone_hint} />
      )}
      <Button
        label={create.address_use_pin}
        variant="secondaryOutlined"
        onPress={openMap}
        testID="cust-create-use-pin"
      />
      {detailsRef && <DetailsInput ref={detailsRef} isNeeded={isVague} />}
    </View>
  );
}

function DetailsInput({ ref, isNeeded }: { ref: Ref<View>; isNeeded: boolean }) {
  // The trim makes a text of spaces count as missing. isNeeded is tested after the hook, not
  // before it, since a hook has to run on every render.
  const isMissing = useCustCreateDraft((draft) => draft.addressDetails.trim() === "") && isNeeded;
  return (
    <View ref={ref} style={styles.column}>
      <DraftInput
        field="addressDetails"
        label={isNeeded ? create.address_details_label : create.address_details_label_optional}
        placeholder={create.address_details_placeholder}
        multiline
        numberOfLines={2}
        maxLength={200}
        testID="cust-create-address-details"
      />
      {isMissing && <WarningNote text={create.address_details_hint_required} />}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.row } });
