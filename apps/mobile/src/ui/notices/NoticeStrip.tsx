import { StyleSheet, View } from "react-native";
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
  /** The text is cut off after so many lines. */
  lines?: number;
  /** Shows an arrow: the strip is part of a button that opens more. */
  leads?: boolean;
  /** From edge to edge of the screen. */
  wide?: boolean;
  /** It has just happened, so screen readers read it out. */
  isNews?: boolean;
  testID?: string;
};

/** One thing to know, in a tinted strip. */
export function NoticeStrip(props: Props) {
  const { text, icon = "info", tone = "brand", lines, leads = false, wide = false } = props;
  const { colors } = useTheme();
  const { text: color, ground } = tones[tone];
  return (
    <View
      testID={props.testID}
      style={[styles.strip, wide && styles.wide, { backgroundColor: colors[ground] }]}
    >
      <Icon name={icon} size={18} color={colors[color]} />
      <Text
        role={props.isNews ? "alert" : undefined}
        variant="secondaryStrong"
        color={color}
        numberOfLines={lines}
        style={styles.text}
      >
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
  wide: { paddingHorizontal: space.screen, borderRadius: 0 },
  text: { flex: 1 },
});
