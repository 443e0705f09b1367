import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { useTheme } from "../../app/theme";
import { pressKey } from "../../platform/pressKey";
import { Text } from "../kit/Text";
import { radius } from "../metrics";

type Props = {
  text: string;
  linkLabel?: string;
  onLinkPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** The link's own is this one with "-link". */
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
        <Pressable
          role="link"
          {...pressKey("Enter", onLinkPress)}
          hitSlop={8}
          onPress={onLinkPress}
          testID={testID && `${testID}-link`}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
        >
          <Text variant="small" color="info" style={styles.underlined}>
            {linkLabel}
          </Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    paddingVertical: 10,
    paddingHorizontal: 12,
    gap: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderLeftWidth: 3,
    borderTopRightRadius: radius.badge,
    borderBottomRightRadius: radius.badge,
  },
  link: { alignSelf: "flex-start" },
  pressed: { opacity: 0.6 },
  underlined: { textDecorationLine: "underline" },
});
