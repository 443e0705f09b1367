import { Pressable, StyleSheet } from "react-native";
import { useTheme } from "../../app/theme";
import { radius, size } from "../metrics";
import { Icon } from "./Icon";
import { radioProps } from "./radioProps";
import { Text } from "./Text";

type Props = {
  label: string;
  selected: boolean;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
};

/** One of several answers below each other, such as the reason of a cancellation. */
export function ChoiceRow({ label, selected, onPress, disabled, testID }: Props) {
  const { colors, scheme } = useTheme();
  const look = selected
    ? { backgroundColor: colors.brandLight, borderColor: colors.brandPrimary }
    : { backgroundColor: colors.card, borderColor: colors.border };
  return (
    <Pressable
      {...radioProps(selected, onPress, disabled)}
      aria-label={label}
      testID={testID}
      style={({ pressed }) => [styles.row, look, (pressed || disabled) && styles.faded]}
    >
      <Text
        // The dark scheme's two greens are too close for a text.
        color={selected && scheme === "light" ? "brandPrimary" : "textPrimary"}
        style={styles.label}
      >
        {label}
      </Text>
      {selected && <Icon name="check-circle" size={18} color={colors.brandPrimary} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: size.control,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  label: { flex: 1 },
  faded: { opacity: 0.6 },
});
