/*
 * Draws a card's actions as a right-aligned row of text buttons that wraps when they don't fit.
 * The component holds no state; each press goes straight to the action's own callback.
 */
import { Pressable, StyleSheet, View } from "react-native";
import type { ColorToken } from "../../../app/theme";
import { Text } from "../../../ui/kit/Text";
import { size } from "../../../ui/metrics";

/**
 * `testID` doubles as the React key, so it must be unique within a card. Without a `color` the
 * label gets "brandPrimary".
 */
type Action = { label: string; color?: ColorToken; onPress: () => void; testID: string };

/** Quiet buttons at the end of a card. */
export const CardActions = ({ actions }: { actions: readonly Action[] }) => (
  <View style={styles.row}>
    {actions.map(({ label, color = "brandPrimary", onPress, testID }) => (
      <Pressable
        key={testID}
        role="button"
        onPress={onPress}
        testID={testID}
        style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      >
        <Text variant="bodyStrong" color={color}>
          {label}
        </Text>
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    columnGap: 20,
    // The press targets reach into the card's own space below.
    marginBottom: -10,
  },
  action: { flexShrink: 1, minHeight: size.touch, justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
