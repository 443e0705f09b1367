import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "../../../ui/kit/Icon";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

type Props = {
  text: string;
  icon?: IconName;
  tone?: "brand" | "danger";
  lines?: number;
  testID?: string;
};

/** What a ticket is about, in a tinted strip. */
export function TicketBanner({ text, icon = "info", tone = "brand", lines, testID }: Props) {
  const { colors } = useTheme();
  const [color, ground] =
    tone === "brand"
      ? ([colors.brandPrimary, colors.brandLight] as const)
      : ([colors.danger, colors.dangerLight] as const);
  return (
    <View testID={testID} style={[styles.strip, { backgroundColor: ground }]}>
      <Icon name={icon} size={18} color={color} />
      <Text variant="secondaryStrong" numberOfLines={lines} style={[styles.text, { color }]}>
        {text}
      </Text>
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
