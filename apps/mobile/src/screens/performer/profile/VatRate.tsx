import type { CargoVatRate } from "@quorvel/contract/shared";
import { WORK_MODE_COPY } from "@quorvel/contract/tax-status";
import { StyleSheet, View } from "react-native";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

const rates: readonly CargoVatRate[] = ["none", "5", "7", "22"];

type Props = {
  rate: CargoVatRate | null;
  isSaving: boolean;
  onChoose: (rate: CargoVatRate) => void;
};

/** For an entrepreneur who doesn't pay the professional-income tax. */
export const VatRate = ({ rate, isSaving, onChoose }: Props) => (
  <View style={styles.column}>
    <ChipGroup label="Ставка НДС">
      {rates.map((each) => (
        <SelectionChip
          key={each}
          label={each === "none" ? "Не облагается" : `${each} %`}
          selected={each === rate}
          disabled={isSaving}
          onPress={() => onChoose(each)}
          testID={`work-mode-vat-${each}`}
        />
      ))}
    </ChipGroup>
    {rate === null && <Text variant="secondary">{WORK_MODE_COPY.vatRequired}</Text>}
    {rate !== null && rate !== "none" && (
      <Text variant="label">
        Перевозчиков с НДС подключим позже — сейчас принимать задачи в этой категории не получится
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({ column: { gap: space.item } });
