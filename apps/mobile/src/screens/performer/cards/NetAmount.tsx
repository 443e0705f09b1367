import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

type Props = {
  label: string;
  amount: string;
  /** The task brought no money. */
  isLost?: boolean;
  /** The label stands above the amount: for a place beside other text. */
  stacked?: boolean;
};

/** What a task brings the performer: the largest thing on its card. */
export function NetAmount({ label, amount, isLost = false, stacked = false }: Props) {
  const { colors } = useTheme();
  const color = isLost ? "textSecondary" : "payoutText";
  return (
    <View
      style={[
        styles.ground,
        stacked ? styles.stack : styles.row,
        { backgroundColor: isLost ? colors.formSection : colors.payoutLight },
      ]}
    >
      <Text variant="label" color={color} style={!stacked && styles.label}>
        {label}
      </Text>
      <Text variant="title" color={color} maxFontSizeMultiplier={1.6}>
        {amount}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { paddingHorizontal: space.row, borderRadius: radius.badge },
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.row,
    paddingVertical: space.item,
  },
  stack: { alignItems: "flex-end", paddingVertical: 4 },
  label: { flexGrow: 1 },
});
