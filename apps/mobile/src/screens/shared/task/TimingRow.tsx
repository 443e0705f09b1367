import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { size, space } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";

type Props = {
  icon: IconName;
  label: string;
  value: string;
  valueColor?: ColorToken;
  iconColor?: ColorToken;
};

export function TimingRow(props: Props) {
  const { icon, label, value, valueColor = "textPrimary", iconColor = "textSecondary" } = props;
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name={icon} size={16} color={colors[iconColor]} />
      <View style={styles.texts}>
        <Text variant="secondary" color="textSecondary" style={styles.label}>
          {label}
        </Text>
        <Text variant="secondaryStrong" color={valueColor}>
          {value}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.item, minHeight: size.chip },
  // In large type the value goes below its label.
  texts: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.item,
  },
  label: { flexGrow: 1 },
});
