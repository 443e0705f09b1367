import { StyleSheet, View } from "react-native";
import { space } from "../metrics";
import type { ColorToken } from "../theme";
import { Text } from "./Text";

/** One of several things that are listed in a text. */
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
