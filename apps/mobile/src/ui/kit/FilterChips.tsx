import { Pressable, ScrollView, StyleSheet } from "react-native";
import { radius, size } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";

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
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={[styles.chips, { paddingHorizontal: edgePadding }]}
    >
      {options.map(({ key, label }) => {
        const selected = key === value;
        return (
          <Pressable
            key={key}
            role="button"
            aria-selected={selected}
            hitSlop={{ top: reach, bottom: reach }}
            onPress={() => onChange(key)}
            testID={`${testPrefix}-${key}`}
            style={({ pressed }) => [
              styles.chip,
              {
                borderColor: colors.border,
                backgroundColor: selected ? colors.brandPrimary : colors.brandLight,
                opacity: pressed ? 0.85 : 1,
              },
            ]}
          >
            <Text variant="secondaryStrong" color={selected ? "white" : "brandPrimary"}>
              {label}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const reach = (size.touch - size.chip) / 2;

const styles = StyleSheet.create({
  // The scrolling area is as high as a finger needs, and takes no more room than the chips.
  row: { flexGrow: 0, flexShrink: 0, marginVertical: -reach },
  chips: { gap: 6, paddingVertical: reach },
  chip: {
    minHeight: size.chip,
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: radius.full,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
