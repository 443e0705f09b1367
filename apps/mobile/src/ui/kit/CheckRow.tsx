/*
 * Draws a tick box with its label as one pressable row that holds no state of its own. A press
 * reports the wanted value through `onChange`, and the box changes only when the caller passes the
 * new `checked` back.
 */
import { Pressable, StyleSheet, View } from "react-native";
import { useTheme } from "../../app/theme";
import { pressKey } from "../../platform/pressKey";
import { size, space } from "../metrics";
import { Icon } from "./Icon";
import { Text } from "./Text";

type Props = {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** The colour of the ticked box; red warns of what is agreed to. */
  tone?: "brandPrimary" | "danger";
  testID?: string;
};

/** A box to tick, with its text: the whole row takes the press. */
export function CheckRow({ label, checked, onChange, tone = "brandPrimary", testID }: Props) {
  const { colors } = useTheme();
  // Computed from the `checked` of the last render: a ticked row reports false, an unticked one
  // true. The press and the space character given to `pressKey` share it, so both ways report the
  // same value.
  const toggle = () => onChange(!checked);
  const box = checked
    ? { backgroundColor: colors[tone], borderColor: colors[tone] }
    : { backgroundColor: colors.inputBg, borderColor: colors.inputBorder };
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      {...pressKey(" ", toggle)}
      onPress={toggle}
      testID={testID}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.box, box]}>
        {checked && <Icon name="check" size={16} color="#FFFFFF" strokeWidth={3} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
}

/**
 * The label's vertical padding keeps a long text off the row's edges once it outgrows the minimum
 * height.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: size.touch },
  pressed: { opacity: 0.7 },
  box: {
    width: 24,
    height: 24,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderRadius: 6,
  },
  label: { flex: 1, paddingVertical: space.line },
});
