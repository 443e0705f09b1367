import { StyleSheet, View } from "react-native";
import { Text } from "../../../ui/kit/Text";
import { radius, space } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";

const tones = {
  category: { ground: "brandLight", text: "brandPrimary" },
  payout: { ground: "payoutLight", text: "payoutText" },
  success: { ground: "brandLight", text: "success" },
  warning: { ground: "payoutLight", text: "payoutText" },
  info: { ground: "brandLight", text: "info" },
  neutral: { ground: "border", text: "textSecondary" },
} satisfies Record<string, { ground: ColorToken; text: ColorToken }>;

type Props = { label: string; variant?: keyof typeof tones; testID?: string };

export function Badge({ label, variant = "category", testID }: Props) {
  const { colors } = useTheme();
  const { ground, text } = tones[variant];
  return (
    <View testID={testID} style={[styles.badge, { backgroundColor: colors[ground] }]}>
      <Text variant="badge" color={text}>
        {label}
      </Text>
    </View>
  );
}

/** A badge as a heading: the rule behind it sets off what follows. */
export function BadgeHeading({ label, variant }: Pick<Props, "label" | "variant">) {
  const { colors } = useTheme();
  return (
    <View role="heading" style={styles.heading}>
      <View style={[styles.rule, { backgroundColor: colors.border }]} />
      <View style={{ backgroundColor: colors.card, borderRadius: radius.badge }}>
        <Badge label={label} variant={variant} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignSelf: "flex-start",
    paddingHorizontal: space.item,
    paddingVertical: 4,
    borderRadius: radius.badge,
  },
  heading: { minHeight: 24, flexDirection: "row", alignItems: "center" },
  rule: { position: "absolute", left: 0, right: 0, height: StyleSheet.hairlineWidth },
});
