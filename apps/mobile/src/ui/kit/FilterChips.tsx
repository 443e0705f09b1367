import type { ReactNode } from "react";
import { Pressable, ScrollView, StyleSheet, useWindowDimensions } from "react-native";
import { inkOn } from "../contrast";
import { radius, size, space } from "../metrics";
import { useTheme } from "../theme";
import { Text } from "./Text";

type Option<Key> = {
  key: Key;
  label: string;
  /** Before the label, in its colour. */
  icon?: (color: string) => ReactNode;
  /** The ground of the selected chip. */
  selectedColor?: string;
};

type Props<Key extends string> = {
  options: readonly Option<Key>[];
  value: Key;
  onChange: (key: Key) => void;
  /** A chip's test identifier is this, a hyphen and its key. */
  testPrefix: string;
  /** Space before the first and after the last chip of a row that runs to the screen's sides. */
  edgePadding?: number;
  /** Colours only the chosen chip: for a screen whose content has colours of its own. */
  quiet?: boolean;
  /** Makes short chips equally wide, as long as their words fit. */
  even?: boolean;
};

export function FilterChips<Key extends string>({
  options,
  value,
  onChange,
  testPrefix,
  edgePadding = 0,
  quiet = false,
  even = false,
}: Props<Key>) {
  const { colors, words } = useTheme();
  const { fontScale } = useWindowDimensions();
  const idle = quiet
    ? { ground: colors.card, ink: words.textSecondary }
    : { ground: colors.brandLight, ink: words.brandPrimary };
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.row}
      contentContainerStyle={[
        styles.chips,
        { paddingHorizontal: edgePadding },
        even && styles.evenRow,
      ]}
    >
      {options.map(({ key, label, icon, selectedColor = colors.brandGround }) => {
        const selected = key === value;
        const ink = selected ? inkOn(selectedColor) : idle.ink;
        return (
          <Pressable
            key={key}
            role="button"
            aria-selected={selected}
            // Browsers ignore `aria-selected` on a button.
            aria-pressed={selected}
            hitSlop={{ top: reach, bottom: reach }}
            onPress={() => onChange(key)}
            testID={`${testPrefix}-${key}`}
            style={({ pressed }) => [
              styles.chip,
              even && [styles.even, { minWidth: least * fontScale }],
              {
                borderColor: colors.border,
                backgroundColor: selected ? selectedColor : idle.ground,
                opacity: pressed ? 0.85 : 1,
              },
            ]}
          >
            {icon?.(ink)}
            <Text variant="secondaryStrong" style={{ color: ink }}>
              {label}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/** The least width of such a chip, in normal type: it fits a number and its unit. */
const least = 44;

const reach = (size.touch - size.chip) / 2;

const styles = StyleSheet.create({
  // The row is high enough for a finger, but takes no more room than its chips.
  row: { flexGrow: 0, flexShrink: 0, marginVertical: -reach },
  chips: { gap: 6, paddingVertical: reach },
  chip: {
    minHeight: size.chip,
    flexDirection: "row",
    alignItems: "center",
    gap: space.line,
    paddingHorizontal: 14,
    borderRadius: radius.full,
    borderWidth: StyleSheet.hairlineWidth,
  },
  evenRow: { flexGrow: 1, gap: 4 },
  even: { flexGrow: 1, flexBasis: 0, justifyContent: "center", paddingHorizontal: 0 },
});
