import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Icon, type IconName } from "../kit/Icon";
import { Text } from "../kit/Text";
import { radius, space } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

const tones = {
  brand: { text: "brandText", ground: "brandLight" },
  payout: { text: "payoutText", ground: "payoutLight" },
  danger: { text: "danger", ground: "dangerLight" },
} satisfies Record<string, { text: ColorToken; ground: ColorToken }>;

type Props = {
  text: string;
  icon?: IconName;
  tone?: keyof typeof tones;
  /** Cut off after so many. */
  lines?: number;
  /** It stands on a button that opens more. */
  leads?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One thing to know, in a tinted strip. */
export function NoticeStrip(props: Props) {
  const { text, icon = "info", tone = "brand", lines, leads = false, style, testID } = props;
  const { colors } = useTheme();
  const { text: color, ground } = tones[tone];
  return (
    <View testID={testID} style={[styles.strip, { backgroundColor: colors[ground] }, style]}>
      <Icon name={icon} size={18} color={colors[color]} />
      <Text variant="secondaryStrong" color={color} numberOfLines={lines} style={styles.text}>
        {text}
      </Text>
      {leads && <Icon name="chevron-right" size={18} color={colors[color]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    paddingVertical: space.row,
    paddingHorizontal: space.row,
    borderRadius: radius.control,
  },
  text: { flex: 1 },
});
