import { StyleSheet } from "react-native";
import { Icon, type IconName } from "../kit/Icon";
import { Text } from "../kit/Text";
import { Touchable } from "../kit/Touchable";
import { size, space } from "../metrics";
import { useTheme } from "../theme";

type Props = {
  /** The first thing that is missing. */
  message: string;
  /** Says that something else is missing, too. */
  more?: string | undefined;
  arrow?: IconName;
  /** Tells the next step instead of a fault. */
  isCalm?: boolean;
  /** Where a press leads, for screen readers. */
  hint: string;
  onPress: () => void;
  testID: string;
};

/** Stands above a form's disabled button: says why it is disabled, and leads to what is missing. */
export function GateRow(props: Props) {
  const { message, more, arrow = "arrow-up", isCalm = false, hint, onPress, testID } = props;
  const { colors } = useTheme();
  const color = isCalm ? "textPrimary" : "warning";
  return (
    <Touchable accessibilityHint={hint} onPress={onPress} testID={testID} style={styles.row}>
      {!isCalm && <Icon name="alert-triangle" size={16} color={colors.warning} />}
      <Text variant="label" color={color} style={styles.message}>
        {message}
        {more && (
          <Text variant="label" color="textSecondary">
            {` · ${more}`}
          </Text>
        )}
      </Text>
      <Icon name={arrow} size={16} color={colors[color]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    minHeight: size.touch,
    marginVertical: -space.line,
  },
  message: { flex: 1 },
});
