/*
 * Draws a dot and a text side by side in one colour. The text takes the rest of the row, so its
 * wrapped lines don't run under the dot, which is hidden from screen readers.
 */
import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import type { ColorToken } from "../theme";
import { Text } from "./Text";

/** One item of a list with bullets. */
export const Bullet = ({ children, color }: { children: string; color?: ColorToken }) => (
  <View style={styles.row}>
    <Text variant="secondary" color={color} aria-hidden>
      •
    </Text>
    <Text variant="secondary" color={color} style={styles.text}>
      {children}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.item },
  text: { flex: 1 },
});
