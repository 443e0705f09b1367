import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type ColorToken, useTheme } from "#/ui/theme";

type Props = {
  icon: IconName;
  label: string;
  value: string;
  valueColor?: ColorToken;
  iconColor?: ColorToken;
};

/** A fact of a task's schedule. In large type the value moves under its label. */
export function TimingRow({
  icon,
  label,
  value,
  valueColor = "textPrimary",
  iconColor = "textSecondary",
}: Props) {
  const { colors } = useTheme();
  return (
    <View style={[styles.row, { borderTopColor: colors.border }]}>
      <Icon name={icon} size={18} color={colors[iconColor]} />
      <View style={styles.texts}>
        <Text variant="secondary" color="textSecondary" style={styles.label}>
          {label}
        </Text>
        <Text variant="secondaryStrong" color={valueColor} style={styles.value}>
          {value}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.row,
    paddingVertical: space.row,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1, flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  label: { flexGrow: 1 },
  value: { fontVariant: ["tabular-nums"] },
});
