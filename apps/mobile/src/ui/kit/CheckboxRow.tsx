import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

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
    <Touchable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      onPress={onPress}
      testID={testID}
      style={styles.row}
    >
      <View style={[styles.box, box]}>
        {checked && <Icon name="check" size={16} color={colors.white} strokeWidth={3} />}
      </View>
      <Text style={styles.label}>{label}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.row, minHeight: size.touch },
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
