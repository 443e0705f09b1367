/*
 * Draws a single text button that dims while pressed and passes each press to its caller.
 */
import { Pressable, StyleSheet } from "react-native";
import type { ColorToken } from "../../../app/theme";
import { Text } from "../../../ui/kit/Text";
import { size } from "../../../ui/metrics";

type Props = { label: string; color?: ColorToken; onPress: () => void; testID: string };

/** A quiet button at the end of a card. */
export function TextAction({ label, color = "brandPrimary", onPress, testID }: Props) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.action, pressed && styles.pressed]}
    >
      <Text variant="bodyStrong" color={color}>
        {label}
      </Text>
    </Pressable>
  );
}

/**
 * `minHeight` keeps the target at touch size even though the label is a single line of text, and
 * `justifyContent` centres the label in it.
 */
const styles = StyleSheet.create({
  action: { minHeight: size.touch, justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
