import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Text } from "../kit/Text";
import { radius } from "../metrics";
import { useTheme } from "../theme";

type Props = {
  /** Nothing is drawn for 0 and for a count that isn't loaded yet. */
  count: number | undefined;
  /** Above it the badge says "9+" or "99+". */
  largest?: 9 | 99;
  /** What a screen reader says in place of the digits. */
  accessibilityLabel?: string;
  /** Where it stands on its button. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** How much waits behind a button. It takes no touches, so the button's corner stays pressable. */
export function CountBadge({ count = 0, largest = 99, accessibilityLabel, style, testID }: Props) {
  const { colors } = useTheme();
  if (count <= 0) return null;
  return (
    <View
      pointerEvents="none"
      testID={testID}
      style={[styles.pill, { backgroundColor: colors.dangerGround }, style]}
    >
      <Text
        variant="badge"
        color="white"
        maxFontSizeMultiplier={1.4}
        aria-label={accessibilityLabel}
      >
        {count > largest ? `${largest}+` : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: "absolute",
    minWidth: 20,
    minHeight: 20,
    paddingHorizontal: 5,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
});
