/*
 * Draws a bordered box with small text and, below it, a link that is there only when both its
 * label and its press handler are given. Colours are taken from the current theme on each render,
 * the layout from the fixed styles. The caller's `style` comes last in the list, so it can
 * override both.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Text } from "../kit/Text";
import { Touchable } from "../kit/Touchable";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";

type Props = {
  text: string;
  /**
   * An empty label counts as none: the box then holds the text alone, even if `onLinkPress` is
   * set.
   */
  linkLabel?: string;
  onLinkPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The link gets it with "-link". */
  testID?: string;
};

/** A small note, with a link to more when there is more. */
export function InfoBanner({ text, linkLabel, onLinkPress, style, testID }: Props) {
  const { colors } = useTheme();
  return (
    <View
      testID={testID}
      style={[
        styles.box,
        {
          backgroundColor: colors.surface,
          borderColor: colors.border,
          borderLeftColor: colors.info,
        },
        style,
      ]}
    >
      <Text variant="small" color="textSecondary">
        {text}
      </Text>
      {linkLabel && onLinkPress ? (
        <Touchable
          role="link"
          hitSlop={14}
          onPress={onLinkPress}
          testID={testID && `${testID}-link`}
          style={styles.link}
        >
          <Text variant="small" color="info" style={styles.underlined}>
            {linkLabel}
          </Text>
        </Touchable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingVertical: 10,
    paddingHorizontal: space.row,
    gap: space.line,
    borderWidth: StyleSheet.hairlineWidth,
    borderLeftWidth: 3,
    borderTopRightRadius: radius.badge,
    borderBottomRightRadius: radius.badge,
  },
  link: { alignSelf: "flex-start" },
  underlined: { textDecorationLine: "underline" },
});
