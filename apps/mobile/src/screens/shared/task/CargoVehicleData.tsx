import type { CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { StyleSheet, View } from "react-native";
import { formatDecimal } from "#/i18n/decimal";
import { Text } from "#/ui/kit/Text";

/** The server sends figures as text. Text that is no number is shown unchanged. */
function figure(text: string, unit: string): string {
  const value = Number(text);
  return `${text.trim() === "" || Number.isNaN(value) ? text : formatDecimal(value)}\u00A0${unit}`;
}

export function CargoVehicleData({ vehicle }: { vehicle: CargoVehicleChoice }) {
  const { make, plate, bodyType, capacityTonnes, volumeM3 } = vehicle;
  const details = [bodyType, figure(capacityTonnes, "т"), figure(volumeM3, "м³")];
  return (
    <View style={styles.lines}>
      <Text style={styles.make}>{make}</Text>
      <Text>{plate}</Text>
      <Text variant="label" color="textSecondary">
        {details.filter(Boolean).join(" · ")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { flexShrink: 1, gap: 2 },
  make: { fontWeight: "500" },
});
