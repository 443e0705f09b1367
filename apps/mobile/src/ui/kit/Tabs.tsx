import { Pressable, StyleSheet, View } from "react-native";
import { useTheme } from "../../app/theme";
import { pressKey } from "../../platform/pressKey";
import { size, space } from "../metrics";
import { Text } from "./Text";

type Props<Key extends string> = {
  options: readonly { key: Key; label: string }[];
  value: Key;
  onChange: (key: Key) => void;
  /** A tab's test identifier is this, a hyphen and its key. */
  testPrefix: string;
};

/** Switches between the lists of one screen; stands under its header. */
export function Tabs<Key extends string>({ options, value, onChange, testPrefix }: Props<Key>) {
  const { colors } = useTheme();
  return (
    <View role="tablist" style={[styles.row, { borderBottomColor: colors.border }]}>
      {options.map(({ key, label }) => {
        const selected = key === value;
        const choose = () => onChange(key);
        return (
          <Pressable
            key={key}
            role="tab"
            aria-selected={selected}
            {...pressKey(" ", choose)}
            onPress={choose}
            testID={`${testPrefix}-${key}`}
            style={({ pressed }) => [
              styles.tab,
              { borderBottomColor: selected ? colors.brandPrimary : "transparent" },
              pressed && styles.pressed,
            ]}
          >
            <Text
              color={selected ? "brandPrimary" : "textSecondary"}
              style={selected && styles.selected}
            >
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    gap: 24,
    paddingHorizontal: space.screen,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  tab: { minHeight: size.touch, justifyContent: "center", borderBottomWidth: 2 },
  selected: { fontWeight: "500" },
  pressed: { opacity: 0.6 },
});
