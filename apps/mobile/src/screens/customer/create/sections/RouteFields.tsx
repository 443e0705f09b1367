import type { LegalEntityResponse } from "@quorvel/contract/business";
import { Keyboard, View } from "react-native";
import { extractDigits } from "#/i18n/phone";
import { cargo_form } from "#/i18n/ru/cargo_form";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import type { GeoPoint } from "#/ui/geo/distance";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { FieldHelpButton } from "#/ui/kit/FieldHelp";
import { Input } from "#/ui/kit/Input";
import { useCustCreateDraft } from "../draft";
import { CargoPartiesFields } from "../route/CargoPartiesFields";
import { RouteEditor } from "../route/RouteEditor";
import type { AnchorRef, ScrollTo } from "../useAnchors";
import { AddressFields } from "./AddressFields";

type Props = {
  business: LegalEntityResponse | undefined;
  collapsed: ReadonlySet<string>;
  onCollapse: (keys: ReadonlySet<string>) => void;
  anchor: AnchorRef;
  scrollTo: ScrollTo;
};

/** A cargo task's parties, points and declared value. */
export function RouteFields({ business, collapsed, onCollapse, anchor, scrollTo }: Props) {
  const navigation = useStack<CustomerStackParams>();

  const togglePoint = (key: string) => {
    Keyboard.dismiss();
    const keys = new Set(collapsed);
    if (!keys.delete(key)) keys.add(key);
    onCollapse(keys);
  };
  const pickPoint = (key: string, start: GeoPoint | null) =>
    navigation.navigate("MapAddrPicker", {
      returnTo: "CustCreate",
      target: "route",
      routePointKey: key,
      ...(start && { initialLat: start.lat, initialLng: start.lng }),
    });

  return (
    <>
      <CargoPartiesFields businessParty={business} />
      <RouteEditor
        collapsedPointKeys={collapsed}
        onTogglePoint={togglePoint}
        firstPointAddressFields={
          <View ref={anchor("address")}>
            <AddressFields />
          </View>
        }
        onPickPoint={pickPoint}
        onMoved={(index) => scrollTo({ anchor: "route", place: `point-${index}-work` })}
        anchor={anchor}
      >
        <View ref={anchor("value")}>
          <DeclaredValueCard />
        </View>
      </RouteEditor>
    </>
  );
}

function DeclaredValueCard() {
  const set = useCustCreateDraft((draft) => draft.set);
  const value = useCustCreateDraft((draft) => draft.declaredCargoValue);
  return (
    <CardWithHeader
      title={cargo_form.labels.value}
      titleAccessory={<FieldHelpButton entry={cargo_form.help.value} />}
    >
      <Input
        label={cargo_form.labels.value_amount}
        accessibilityLabel={cargo_form.labels.value_accessibility}
        placeholder={cargo_form.placeholders.value}
        value={value}
        onChangeText={(text) => set("declaredCargoValue", extractDigits(text))}
        keyboardType="number-pad"
        maxLength={9}
        testID="cust-create-cargo-value"
      />
    </CardWithHeader>
  );
}
