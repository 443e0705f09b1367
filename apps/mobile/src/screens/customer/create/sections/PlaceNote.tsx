import { StyleSheet, View } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type ColorToken, useTheme } from "#/ui/theme";
import type { CustCreateDraft } from "../draft";

type Place = Pick<CustCreateDraft, "selectedAddress" | "pinnedPoint" | "pinAddress">;

/** How exactly the task's place is known. */
export function PlaceNote(place: Place) {
  const { selectedAddress, pinnedPoint, pinAddress } = place;
  if (pinnedPoint) {
    const text =
      selectedAddress || pinAddress ? create.address_pinned : create.address_pinned_no_address;
    return <Note icon="map-pin" color="textSecondary" text={text} />;
  }
  if (!selectedAddress) return null;
  const { qcGeo } = selectedAddress.components;
  if (qcGeo <= 1) return <Note icon="check" color="success" text={create.address_qc_exact} />;
  if (qcGeo === 2) return <WarningNote text={create.address_qc_street} />;
  return <Note icon="alert-triangle" color="danger" text={create.address_too_vague} />;
}

export const WarningNote = ({ text }: { text: string }) => (
  <Note icon="alert-triangle" color="warning" text={text} />
);

type Props = { icon: IconName; color: ColorToken; text: string };

export function Note({ icon, color, text }: Props) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name={icon} size={16} color={colors[color]} style={styles.icon} />
      <Text variant="label" color={color} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.line },
  icon: { marginTop: 1 },
  text: { flex: 1 },
});
