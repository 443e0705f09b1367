/*
 * Shows a label and an approximate net amount, given in kopecks, in one row. Both texts stop
 * growing at 1.4 times their size, which limits the room they take from the button.
 */
import { StyleSheet, View } from "react-native";
import { formatAboutPrice } from "#/i18n/money";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";

/** What the task brings, beside the button that takes it. */
export const NetLine = ({ kopecks }: { kopecks: number }) => (
  <View style={styles.net}>
    <Text variant="label" color="textSecondary" maxFontSizeMultiplier={1.4}>
      {task_detail.net_label}
    </Text>
    <Text variant="heading" color="payoutText" maxFontSizeMultiplier={1.4}>
      {formatAboutPrice(kopecks)}
    </Text>
  </View>
);

/**
 * When label and amount don't fit side by side, the amount wraps below.
 */
const styles = StyleSheet.create({
  net: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    columnGap: space.row,
  },
});
