/*
 * Draws a short text behind a small star.
 */
import { StyleSheet, View } from "react-native";
import { Icon } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import type { TypeVariant } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";

/**
 * `variant` and `color` apply to the text alone. The star keeps its own size and its color from
 * the theme.
 */
type Props = { text: string; variant?: TypeVariant; color?: ColorToken };

/** What others think of a person, behind a star. */
export function StarLine({ text, variant, color }: Props) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name="star" size={13} color={colors.payout} />
      <Text variant={variant} color={color} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

/**
 * `flexShrink` lets a long text wrap inside the row instead of running past its edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  text: { flexShrink: 1 },
});
