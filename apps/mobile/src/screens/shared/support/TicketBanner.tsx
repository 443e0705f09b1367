import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Icon, type IconName } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

type Props = {
  text: string;
  icon?: IconName;
  tone?: "brand" | "danger";
  lines?: number;
  /** It stands on a button that opens more. */
  leads?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** What a ticket is about, in a tinted strip. */
export function TicketBanner(props: Props) {
  const { text, icon = "info", tone = "brand", lines, leads = false, style, testID } = props;
  const { colors } = useTheme();
  const [color, ground] =
    tone === "brand"
      ? [colors.brandPrimary, colors.brandLight]
      : [colors.danger, colors.dangerLight];
  return (
    <View testID={testID} style={[styles.strip, { backgroundColor: ground }, style]}>
      <Icon name={icon} size={18} color={color} />
      <Text variant="secondaryStrong" numberOfLines={lines} style={[styles.text, { color }]}>
        {text}
      </Text>
      {leads && <Icon name="chevron-right" size={18} color={color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.item,
    paddingVertical: 10,
    paddingHorizontal: space.row,
    borderRadius: radius.control,
  },
  text: { flex: 1 },
});
