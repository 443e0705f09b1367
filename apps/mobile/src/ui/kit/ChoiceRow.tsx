/*
 * Draws one answer as a bordered row that the caller marks as chosen; the row keeps no state.
 * `radioProps` supplies the props that depend on the choice, while colours and the icon at the end
 * show it to the eye.
 */
import { StyleSheet } from "react-native";
import { radius, size, space } from "../metrics";
import { useTheme } from "../theme";
import { Icon } from "./Icon";
import { radioProps } from "./radioProps";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

type Props = {
  label: string;
  chosen: boolean;
  disabled?: boolean;
  /** The choice is being saved. */
  waiting?: boolean;
  /**
   * Still called while `waiting` is set, because that flag only swaps the icon of a chosen row
   * from a tick to a clock. To block presses during saving, pass `disabled` as well.
   */
  onPress: () => void;
  testID?: string;
};

/** One of several answers, large enough for a hand in a glove. */
export function ChoiceRow(props: Props) {
  const { label, chosen, disabled = false, waiting = false, onPress, testID } = props;
  const { colors } = useTheme();
  // Both looks set only colours. The border keeps its width of 1, so choosing a row doesn't resize
  // its frame.
  const look = chosen
    ? { borderColor: colors.brandPrimary, backgroundColor: colors.brandLight }
    : { borderColor: colors.border, backgroundColor: colors.card };
  return (
    <Touchable
      {...radioProps(chosen)}
      aria-label={label}
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      testID={testID}
      style={[styles.row, look]}
    >
      <Text color={chosen ? "brandPrimary" : "textPrimary"} style={styles.label}>
        {label}
      </Text>
      {chosen && (
        <Icon name={waiting ? "clock" : "check-circle"} size={18} color={colors.brandPrimary} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.control,
    paddingHorizontal: space.row,
    paddingVertical: space.item,
    borderWidth: 1,
    borderRadius: radius.control,
  },
  label: { flex: 1 },
});
