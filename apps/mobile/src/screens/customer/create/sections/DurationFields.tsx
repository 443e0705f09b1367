/*
 * Offers a set of durations as chips and stores the chosen one in the draft. The hourly flag picks
 * the list of durations as well as the label and hint, so the same draft field serves as planned
 * or as estimated hours.
 */
import { StyleSheet, View } from "react-native";
import { create } from "#/i18n/ru/mode/customer/create";
import { formatHoursPretty } from "#/i18n/schedule";
import { ChipGroup } from "#/ui/kit/ChipGroup";
import { SelectionChip } from "#/ui/kit/SelectionChip";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { durations } from "../price";

export function DurationFields({ hourly }: { hourly: boolean }) {
  const set = useCustCreateDraft((draft) => draft.set);
  // Held as text, so the chips compare and store String(hours): 1.5 matches "1.5" but not "1.50".
  // A stored value that the current list lacks leaves no chip selected.
  const estimatedHours = useCustCreateDraft((draft) => draft.estimatedHours);
  const label = hourly ? create.planned_hours_label : create.estimated_hours_label;
  return (
    <View style={styles.section}>
      <ChipGroup label={label} testID="cust-create-hours">
        {durations(hourly).map((hours) => (
          <SelectionChip
            key={hours}
            label={formatHoursPretty(hours)}
            selected={estimatedHours === String(hours)}
            onPress={() => set("estimatedHours", String(hours))}
            testID={`cust-create-hours-${hours}`}
          />
        ))}
      </ChipGroup>
      <Text variant="label" color="textSecondary">
        {hourly ? create.planned_hours_hint : create.estimated_hours_hint}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ section: { gap: space.item } });
