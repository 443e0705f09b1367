import { ScrollView, StyleSheet } from "react-native";
import { Chip, chipReach } from "./Chip";

type Props<Key extends string> = {
  options: readonly { key: Key; label: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** A chip's test identifier is this, a hyphen and its key. */
  testPrefix: string;
  /** Space before the first and after the last chip of a row that runs to the screen's sides. */
  edgePadding?: number;
};

export function FilterChips<Key extends string>({
  options,
  value,
  onChange,
  testPrefix,
  edgePadding = 0,
}: Props<Key>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={[styles.chips, { paddingHorizontal: edgePadding }]}
    >
      {options.map(({ key, label }) => (
        <Chip
          key={key}
          role="button"
          aria-selected={key === value}
          label={label}
          selected={key === value}
          onPress={() => onChange(key)}
          testID={`${testPrefix}-${key}`}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  // The scrolling area is as high as a finger needs, and takes no more room than the chips.
  row: { flexGrow: 0, flexShrink: 0, marginVertical: -chipReach },
  chips: { gap: 6, paddingVertical: chipReach },
});
