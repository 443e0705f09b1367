import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

export const checkboxSide = 22;

type Props = {
  label: string;
  /** Between the box and the label, such as a badge. */
  lead?: ReactNode;
  checked: boolean;
  /** The caller changes `checked`. */
  onPress: () => void;
  /** The colour of the ticked box. Red warns of what the user agrees to. */
  tone?: "brandPrimary" | "danger";
  disabled?: boolean;
  testID?: string;
};

/** A checkbox with its text. A press on either of them ticks it. */
export function CheckboxRow(props: Props) {
  const { label, lead, checked, onPress, tone = "brandPrimary", disabled, testID } = props;
  const { colors } = useTheme();
  const box = checked
    ? { backgroundColor: colors[tone], borderColor: colors[tone] }
    : { borderColor: colors.inputBorder };
  return (
    <Touchable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={styles.target}
    >
      {/* The box stays beside the first line of a long label. */}
      <View style={[styles.row, { alignItems: lead ? "center" : "flex-start" }]}>
        <View style={[styles.box, box]}>
          {checked && <Icon name="check" size={16} color={colors.white} strokeWidth={3} />}
        </View>
        {lead}
        <Text style={styles.label}>{label}</Text>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  target: { justifyContent: "center", minHeight: size.touch },
  row: { flexDirection: "row", gap: space.row, paddingVertical: space.line },
  box: {
    width: checkboxSide,
    height: checkboxSide,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1.5,
    borderRadius: 6,
  },
  label: { flex: 1 },
});
