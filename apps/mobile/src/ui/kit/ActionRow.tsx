import { Children, type ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { useTheme } from "../theme";
import { Card } from "./Card";
import { Icon, type IconName } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

/** Rows that belong together, in one card with lines between them. */
export function ActionRows({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  return (
    <Card style={styles.card}>
      {Children.toArray(children).map((row, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows bring their own keys.
        <View key={at}>
          {at > 0 && <View style={[styles.line, { backgroundColor: colors.border }]} />}
          {row}
        </View>
      ))}
    </Card>
  );
}

type Props = {
  icon: IconName;
  title: string;
  onPress: () => void;
  /** What is grave or waits for the user is said in red. */
  isDanger?: boolean;
  /** Acts at once and leads nowhere, so it has no arrow. */
  isAction?: boolean;
  disabled?: boolean;
  loading?: boolean;
  /** Before the arrow, such as a count. */
  mark?: ReactNode;
  testID?: string;
};

export function ActionRow(props: Props) {
  const { icon, title, onPress, isDanger = false, isAction = false } = props;
  const { disabled = false, loading = false } = props;
  const { colors } = useTheme();
  const color = isDanger ? "danger" : "textPrimary";
  return (
    <Touchable
      onPress={onPress}
      disabled={disabled || loading}
      // Without a label Android reads out the state alone, and keeps to it.
      {...(props.loading !== undefined && { "aria-label": title, "aria-busy": loading })}
      testID={props.testID}
      style={[styles.row, disabled && styles.off]}
    >
      <Icon name={icon} color={isDanger ? colors.danger : colors.textSecondary} />
      <Text color={color} style={styles.title}>
        {title}
      </Text>
      {props.mark}
      {loading && <ActivityIndicator size="small" color={colors[color]} />}
      {!isAction && <Icon name="chevron-right" size={18} color={colors.textTertiary} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, overflow: "hidden" },
  // Begins below the words, not below the icon.
  line: { height: StyleSheet.hairlineWidth, marginLeft: space.card + size.icon + space.row },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    minHeight: size.button,
    paddingHorizontal: space.card,
    paddingVertical: space.item,
  },
  off: { opacity: 0.5 },
  title: { flex: 1 },
});
