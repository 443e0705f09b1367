import { StyleSheet, View } from "react-native";
import type { TypeVariant } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { Icon } from "./Icon";
import { Text } from "./Text";

type Props = { text: string; variant?: TypeVariant; color?: ColorToken };

/** A person's rating and record, after a star. */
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

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  text: { flexShrink: 1 },
});
