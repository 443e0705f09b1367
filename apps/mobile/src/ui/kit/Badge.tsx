import { StyleSheet, View } from "react-native";
import { type ColorToken, useTheme } from "../../app/theme";
import { radius } from "../metrics";
import { Text } from "./Text";

const tones = {
  category: { bg: "brandLight", text: "brandPrimary" },
  payout: { bg: "payoutLight", text: "payoutText" },
  success: { bg: "brandLight", text: "success" },
  warning: { bg: "payoutLight", text: "payoutText" },
  info: { bg: "brandLight", text: "info" },
  neutral: { bg: "border", text: "textSecondary" },
} satisfies Record<string, { bg: ColorToken; text: ColorToken }>;

export type BadgeVariant = keyof typeof tones;

type Props = {
  label: string;
  variant?: BadgeVariant;
  /** In place of a tone. Without `bg` the ground is a faint tint of the text. */
  colors?: { text: string; bg?: string };
  testID?: string;
};

/** A short coloured word: a state, a category. Never wider than its text. */
export function Badge({ label, variant = "category", colors: own, testID }: Props) {
  const { colors } = useTheme();
  const text = own?.text ?? colors[tones[variant].text];
  const bg = own ? (own.bg ?? `${own.text}22`) : colors[tones[variant].bg];
  return (
    <View testID={testID} style={[styles.box, { backgroundColor: bg, borderColor: `${text}55` }]}>
      <Text variant="badge" numberOfLines={1} style={{ color: text }}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: "flex-start",
    flexShrink: 1,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.badge,
  },
});
