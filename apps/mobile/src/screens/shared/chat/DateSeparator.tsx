/*
 * Draws a centred pill around a ready-made label. The caller formats the date, and since the label
 * is a plain string, `memo` skips a redraw from the parent for as long as the text is equal.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "#/ui/kit/Text";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";

export const DateSeparator = memo(function DateSeparator({ label }: { label: string }) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <View style={[styles.pill, { backgroundColor: colors.formSection }]}>
        <Text variant="badge" color="textSecondary">
          {label}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: "center", paddingVertical: space.item },
  pill: { paddingHorizontal: space.row, paddingVertical: 4, borderRadius: radius.full },
});
