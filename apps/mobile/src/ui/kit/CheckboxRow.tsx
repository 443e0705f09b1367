import { Pressable, StyleSheet, View } from "react-native";
import { useTheme } from "../../app/theme";
import { pressKey } from "../../platform/pressKey";
import { size, space } from "../metrics";
import { Icon } from "./Icon";
import { Text } from "./Text";

type Props = {
  label: string;
  checked: boolean;
  /** The caller turns `checked` over. */
  onPress: () => void;
  /** The colour of the ticked box; red warns of what is agreed to. */
  tone?: "brandPrimary" | "danger";
  testID?: string;
};

/** A box to tick, with its text: both take the press. */
export function CheckboxRow(props: Props) {
  const { label, checked, onPress, tone = "brandPrimary", testID } = props;
  const { colors } = useTheme();
  const box = checked
    ? { backgroundColor: colors[tone], borderColor: colors[tone] }
    : { borderColor: colors.inputBorder };
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      {...pressKey(" ", onPress)}
      onPress={onPress}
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

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: size.touch },
  pressed: { opacity: 0.7 },
  box: {
    width: 22,
    height: 22,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderRadius: 6,
  },
  label: { flex: 1, paddingVertical: space.line },
});
