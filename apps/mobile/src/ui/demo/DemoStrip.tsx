/*
 * Draws a short text in a bordered strip in the theme's payout colours. The limits on lines and
 * type size go on to the text, while `testID` marks the view around it.
 */
import { StyleSheet, type TextProps, View } from "react-native";
import { Text } from "../kit/Text";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";

type Props = { text: string; testID: string } & Pick<
  TextProps,
  "numberOfLines" | "maxFontSizeMultiplier"
>;

/**
 * `lines` is spread first on the text, so the strip's own variant, colour and style win.
 */
export function DemoStrip({ text, testID, ...lines }: Props) {
  const { colors } = useTheme();
  return (
    <View
      testID={testID}
      style={[styles.strip, { backgroundColor: colors.payoutLight, borderColor: colors.payout }]}
    >
      <Text {...lines} variant="badge" color="payoutText" style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    marginBottom: space.row,
    paddingVertical: space.item,
    paddingHorizontal: space.row,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.badge,
  },
  text: { textAlign: "center", fontWeight: "500" },
});
