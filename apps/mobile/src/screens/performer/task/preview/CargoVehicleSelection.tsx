/*
 * Draws the card on which a performer picks a vehicle and then confirms that it fits the cargo.
 * The choice, the confirmation and the query behind them live in `useVehicleChoice`; the card only
 * shows them and passes presses back. Pending, failed and empty results each add their own text or
 * notice above the list. The confirmation box appears only once a vehicle is selected.
 */
import { CARGO_FIT_CONFIRMATION, type CargoVehicleChoice } from "@quorvel/contract/vehicle";
import { StyleSheet, View } from "react-native";
import { common } from "#/i18n/ru/common";
import { CargoVehicleData } from "#/screens/shared/task/CargoVehicleData";
import { CargoVehicleIcon } from "#/screens/shared/task/CargoVehicleIcon";
import { Card } from "#/ui/kit/Card";
import { CheckboxRow } from "#/ui/kit/CheckboxRow";
import { InfoRow } from "#/ui/kit/InfoRow";
import { radioProps } from "#/ui/kit/radioProps";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { radius, space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { useTheme } from "#/ui/theme";
import type { useVehicleChoice } from "./useVehicleChoice";

/**
 * Typed from the hook's return value, so whatever the hook stops returning fails to compile here.
 */
type Props = { choice: ReturnType<typeof useVehicleChoice> };

/** Lets the performer choose the vehicle for the cargo. */
export function CargoVehicleSelection({ choice }: Props) {
  // `selected` is compared with the list's items by identity, so it has to be the very object from
  // `vehicles`. An equal copy, such as one from an earlier response, would leave every row
  // unmarked while the confirmation box still showed. `registrationDocumentId` serves as the row's
  // key and as part of its test id, so it has to be unique within the list.
  const { route, vehicles, hasNone, selected, isConfirmed } = choice;
  return (
    <Card style={styles.card}>
      <Text role="heading" variant="cardTitle">
        Машина
      </Text>
      <InfoRow icon="info">{CARGO_FIT_CONFIRMATION}</InfoRow>
      {route.data?.craneRequired && <Text variant="secondaryStrong">Нужна погрузка краном</Text>}
      {route.isPending && <Text color="textSecondary">Проверяем машины…</Text>}
      {route.isError && (
        <InlineNotice
          title="Не удалось проверить машины"
          actionLabel={common.retry}
          onAction={() => void route.refetch()}
          loading={route.isFetching}
          testID="cargo-vehicle-error"
        />
      )}
      {hasNone && (
        <Text color="textSecondary">Нет одобренной машины, подходящей для этого груза.</Text>
      )}
      <View role="radiogroup" aria-label="Машина">
        {vehicles.map((vehicle, index) => (
          <VehicleRow
            key={vehicle.registrationDocumentId}
            vehicle={vehicle}
            isFirst={index === 0}
            isSelected={vehicle === selected}
            onPress={() => choice.select(vehicle)}
          />
        ))}
      </View>
      {selected && (
        <CheckboxRow
          label="Подтверждаю, что машина подходит для этого груза"
          checked={isConfirmed}
          onPress={choice.toggleConfirmed}
          testID="cargo-vehicle-confirm"
        />
      )}
    </Card>
  );
}

/**
 * `isFirst` exists for the divider: each row but the first draws a line above itself, so three
 * vehicles get two lines and none at the card's edge.
 */
type RowProps = {
  vehicle: CargoVehicleChoice;
  isFirst: boolean;
  isSelected: boolean;
  onPress: () => void;
};

/**
 * The whole row acts as the radio button, with make and plate as its spoken name. The round mark
 * at the end is only a picture of `isSelected` and takes no press of its own.
 */
function VehicleRow({ vehicle, isFirst, isSelected, onPress }: RowProps) {
  const { colors } = useTheme();
  return (
    <Touchable
      {...radioProps(isSelected)}
      aria-label={`${vehicle.make}, ${vehicle.plate}`}
      onPress={onPress}
      testID={`cargo-vehicle-${vehicle.registrationDocumentId}`}
      style={[styles.row, !isFirst && { borderTopWidth: 1, borderTopColor: colors.border }]}
    >
      <CargoVehicleIcon vehicle={vehicle} />
      <View style={styles.data}>
        <CargoVehicleData vehicle={vehicle} />
      </View>
      <View
        style={[
          styles.mark,
          { borderColor: isSelected ? colors.brandPrimary : colors.inputBorder },
        ]}
      >
        {isSelected && <View style={[styles.dot, { backgroundColor: colors.brandPrimary }]} />}
      </View>
    </Touchable>
  );
}

/**
 * The mark is 22 wide with a border of 2 on each side, which leaves 18 inside; the dot of 12 is
 * centred there with 3 around it. The border changes colour but not width, so selecting a row
 * doesn't shift its contents.
 */
const styles = StyleSheet.create({
  card: { gap: space.item },
  row: { flexDirection: "row", alignItems: "center", gap: space.row, paddingVertical: space.row },
  data: { flex: 1 },
  mark: {
    width: 22,
    height: 22,
    borderWidth: 2,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  dot: { width: 12, height: 12, borderRadius: radius.full },
});
