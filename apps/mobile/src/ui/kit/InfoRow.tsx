/*
 * Sets an icon beside text that wraps within the remaining width.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import { type ColorToken, useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";
import { Text } from "./Text";

/**
 * `satisfies` checks that each value is a token and still keeps the three keys for the `tone`
 * prop.
 */
const tones = {
  primary: "textPrimary",
  secondary: "textSecondary",
  tertiary: "textTertiary",
} satisfies Record<string, ColorToken>;

type Props = { icon: IconName; tone?: keyof typeof tones; children: ReactNode };

/** A fact about a task, with its icon. */
export function InfoRow({ icon, tone = "secondary", children }: Props) {
  const { colors } = useTheme();
  // Still a token: Text takes it as it is, but Icon needs the value from `colors`.
  const color = tones[tone];
  return (
    <View style={styles.row}>
      <Icon name={icon} size={14} color={colors[color]} style={styles.icon} />
      <Text variant="label" color={color} style={styles.text}>
        {children}
      </Text>
    </View>
  );
}

/**
 * Nothing centres the row's children, so the icon stays at the first line when the text wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.item, marginTop: space.line },
  icon: { marginTop: 2 },
  text: { flex: 1 },
});
