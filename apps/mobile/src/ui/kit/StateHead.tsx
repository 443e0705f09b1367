import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ICON_CONTRAST, inkOn } from "../contrast";
import { space } from "../metrics";
import { type ColorTokens, useTheme } from "../theme";
import type { IconName } from "./Icon";
import { IconDisc } from "./IconDisc";
import type { State } from "./StateMark";
import { Text } from "./Text";
import { useIsNarrow } from "./useIsNarrow";

type Look = { ground: string; disc: string; icon: string; title: string; body: string };

type Tone =
  | State
  /** The stages of a task, each in colours of its own. */
  | "moving"
  | "working"
  | "toReview"
  | "completed"
  /** Ended, neither well nor badly. */
  | "over";

const looks: Record<Tone, (colors: ColorTokens) => Look> = {
  done: (c) => onPale(c, c.brandLight, c.brandPrimary),
  wait: (c) => onPale(c, c.infoLight, c.info),
  todo: (c) => ({ ...onPale(c, c.payoutLight, c.payout), title: c.payoutText }),
  stop: (c) => onPale(c, c.dangerLight, c.danger),
  none: (c) => ({ ...onPale(c, "transparent", c.brandLight), icon: c.brandText }),
  moving: (c) => onPale(c, c.brandLight, c.brandPrimary),
  working: (c) => ({
    ground: c.brandGround,
    disc: c.white,
    icon: c.brandPrimary,
    title: c.white,
    body: c.white,
  }),
  toReview: (c) => ({
    ground: c.payout,
    disc: c.onPayout,
    icon: c.payout,
    title: c.onPayout,
    body: c.onPayout,
  }),
  completed: (c) => onPale(c, `${c.success}26`, c.success),
  over: (c) => onPale(c, c.formSection, c.textSecondary),
};

const onPale = (c: ColorTokens, ground: string, disc: string): Look => ({
  ground,
  disc,
  icon: inkOn(disc, ICON_CONTRAST),
  title: c.textPrimary,
  body: c.textPrimary,
});

type Props = {
  tone: Tone;
  icon?: IconName;
  /** In the place of the icon. */
  picture?: ReactNode;
  title: string;
  /** The title counts minutes, so screen readers don't announce every change. */
  ticks?: boolean;
  body?: string | undefined;
  /** The screen's most important number. The state above it is then smaller. */
  figure?: string;
  figureLabel?: string;
  children?: ReactNode;
};

/** The coloured band at the top of a screen, which tells the screen's state. */
export function StateHead(props: Props) {
  const { tone, icon, picture, title, ticks = false, body, figure, figureLabel, children } = props;
  const { colors } = useTheme();
  const isNarrow = useIsNarrow();
  const look = looks[tone](colors);
  const isSmall = figure !== undefined;
  const disc = icon && (
    <IconDisc icon={icon} size={isSmall ? 40 : 48} ground={look.disc} color={look.icon} />
  );
  return (
    <View style={[styles.band, { backgroundColor: look.ground }]}>
      <View style={isNarrow ? styles.stacked : [styles.state, isSmall && styles.small]}>
        {picture ?? disc}
        <View style={!isNarrow && [styles.texts, !isSmall && styles.tall]}>
          <Text
            role="heading"
            aria-live={ticks ? "off" : "polite"}
            variant={isSmall ? "cardTitle" : "textTitle"}
            style={{ color: look.title }}
          >
            {title}
          </Text>
          {body ? (
            <Text variant={isSmall ? "secondary" : "body"} style={{ color: look.body }}>
              {body}
            </Text>
          ) : null}
        </View>
      </View>
      {isSmall && (
        <View>
          <Text variant="figure" style={{ color: look.body }}>
            {figure}
          </Text>
          {figureLabel ? (
            <Text variant="secondary" style={{ color: look.body }}>
              {figureLabel}
            </Text>
          ) : null}
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { gap: space.row, paddingVertical: space.block, paddingHorizontal: space.screen },
  state: { flexDirection: "row", alignItems: "flex-start", gap: space.row },
  small: { alignItems: "center" },
  stacked: { gap: space.item },
  texts: { flex: 1, gap: 2, justifyContent: "center" },
  tall: { minHeight: 48 },
});
