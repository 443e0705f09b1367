import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Icon, type IconName } from "../../../../ui/kit/Icon";
import { Text } from "../../../../ui/kit/Text";
import { radius, space } from "../../../../ui/metrics";
import { type ColorTokens, useTheme } from "../../../../ui/theme";

type Look = { ground: string; disc: string; icon: string; title: string; body: string };

/* Each state has a ground of its own, to be told from the others at a glance. */
const looks = {
  /** The customer has to pay first. */
  unpaid: (c) => ({
    ground: c.payoutLight,
    disc: c.payout,
    icon: darkText,
    title: c.payoutText,
    body: c.textPrimary,
  }),
  searching: (c) => ({
    ground: `${c.info}1F`,
    disc: c.info,
    icon: c.white,
    title: c.textPrimary,
    body: c.textPrimary,
  }),
  onTheWay: (c) => ({
    ground: c.brandLight,
    disc: c.brandPrimary,
    icon: c.white,
    title: c.textPrimary,
    body: c.textPrimary,
  }),
  atWork: (c) => ({
    ground: c.brandPrimary,
    disc: c.white,
    icon: c.brandPrimary,
    title: c.white,
    body: c.white,
  }),
  /** The work is done and waits for the customer's word. */
  toReview: (c) => ({
    ground: c.payout,
    disc: darkText,
    icon: c.payout,
    title: darkText,
    body: darkText,
  }),
  success: (c) => ({
    ground: `${c.success}26`,
    disc: c.success,
    icon: c.white,
    title: c.textPrimary,
    body: c.textPrimary,
  }),
  trouble: (c) => ({
    ground: c.dangerLight,
    disc: c.danger,
    icon: c.white,
    title: c.textPrimary,
    body: c.textPrimary,
  }),
  over: (c) => ({
    ground: c.formSection,
    disc: c.textSecondary,
    icon: c.white,
    title: c.textPrimary,
    body: c.textPrimary,
  }),
} satisfies Record<string, (colors: ColorTokens) => Look>;

/** On the amber ground, which is light in both schemes. */
const darkText = "#1E1E1C";

type Props = {
  tone: keyof typeof looks;
  icon: IconName;
  title: string;
  /** The title counts minutes: a screen reader needn't tell each of them. */
  ticks?: boolean;
  body?: string | undefined;
  children?: ReactNode;
};

/** What state the task is in: the first thing on its screen, readable from afar. */
export function StageHead({ tone, icon, title, ticks = false, body, children }: Props) {
  const { colors } = useTheme();
  const look = looks[tone](colors);
  return (
    <View style={[styles.band, { backgroundColor: look.ground }]}>
      <View style={styles.state}>
        <View style={[styles.disc, { backgroundColor: look.disc }]}>
          <Icon name={icon} size={24} color={look.icon} />
        </View>
        <View style={styles.texts}>
          <Text
            role="heading"
            aria-live={ticks ? "off" : "polite"}
            variant="textTitle"
            maxFontSizeMultiplier={1.4}
            style={{ color: look.title }}
          >
            {title}
          </Text>
          {body ? <Text style={{ color: look.body }}>{body}</Text> : null}
        </View>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { gap: space.row, paddingVertical: space.block, paddingHorizontal: space.screen },
  state: { flexDirection: "row", alignItems: "flex-start", gap: space.row },
  disc: {
    width: 48,
    height: 48,
    borderRadius: radius.full,
    alignItems: "center",
    justifyContent: "center",
  },
  texts: { flex: 1, gap: 2, minHeight: 48, justifyContent: "center" },
});
