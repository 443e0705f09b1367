/*
 * Centres a heading, a text and an optional hint on the theme's surface colour. Unlike
 * `GateScreen`, it has no icon, no buttons and no scrolling, and it doesn't read the safe-area
 * insets.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "../../ui/kit/Text";
import { space } from "../../ui/metrics";
import { useTheme } from "../../ui/theme";

type Props = { title: string; text: string; hint?: string };

/** A screen with nothing but words, for when the application can't go on. */
export function Plaque({ title, text, hint }: Props) {
  const { colors } = useTheme();
  return (
    <View role="alert" style={[styles.screen, { backgroundColor: colors.surface }]}>
      <Text role="heading" variant="heading" style={styles.text}>
        {title}
      </Text>
      <Text variant="secondary" color="textSecondary" style={styles.text}>
        {text}
      </Text>
      {hint && (
        <Text variant="secondary" color="textTertiary" style={styles.text}>
          {hint}
        </Text>
      )}
    </View>
  );
}

/**
 * `flex: 1` fills the parent, so the words are centred in whatever height the parent gives.
 */
const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    padding: 2 * space.screen,
    gap: space.row,
  },
  text: { textAlign: "center" },
});
