import { StyleSheet, View } from "react-native";
import { Tag } from "../../../ui/kit/Tag";
import { radius } from "../../../ui/metrics";
import { type ColorToken, useTheme } from "../../../ui/theme";

const tones = {
  category: { ground: "brandLight", color: "brandPrimary" },
  payout: { ground: "payoutLight", color: "payoutText" },
  success: { ground: "brandLight", color: "success" },
  warning: { ground: "payoutLight", color: "payoutText" },
  info: { ground: "brandLight", color: "info" },
  neutral: { ground: "border", color: "textSecondary" },
} satisfies Record<string, { ground: ColorToken; color: ColorToken }>;

type Props = { label: string; variant?: keyof typeof tones; testID?: string };

export const Badge = ({ label, variant = "category", testID }: Props) => (
  <Tag text={label} {...tones[variant]} testID={testID} />
);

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
  heading: { minHeight: 24, flexDirection: "row", alignItems: "center" },
  rule: { position: "absolute", left: 0, right: 0, height: StyleSheet.hairlineWidth },
});
