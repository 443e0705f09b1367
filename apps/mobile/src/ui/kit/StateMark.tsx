import { StyleSheet, View } from "react-native";
import { ICON_CONTRAST, inkOn } from "../contrast";
import { radius } from "../metrics";
import { type ColorToken, type ColorTokens, useTheme } from "../theme";
import { Icon, type IconName } from "./Icon";

/** How far something is: done · others work on it · the user has to act · refused · not begun. */
export type State = "done" | "wait" | "todo" | "stop" | "none";

type Look = { ground: keyof ColorTokens | null; icon: IconName | null };

const looks: Record<State, Look> = {
  done: { ground: "brandPrimary", icon: "check" },
  wait: { ground: "info", icon: "clock" },
  todo: { ground: "payout", icon: null },
  stop: { ground: "danger", icon: "x" },
  none: { ground: null, icon: null },
};

/** The colour of a word that tells the state. Not every mark's colour can be read as text. */
export const stateWordColor: Record<State, ColorToken> = {
  done: "brandPrimary",
  wait: "textPrimary",
  todo: "payoutText",
  stop: "danger",
  none: "textSecondary",
};

type Props = {
  state: State;
  side?: number;
  /** Draws a ring in this colour. Give the background's where the mark overlaps something else. */
  ring?: string;
};

/** Hidden from screen readers: the words beside it tell the state. */
export function StateMark({ state, side = 20, ring }: Props) {
  const { colors } = useTheme();
  const { ground, icon } = looks[state];
  const color = ground ? colors[ground] : "transparent";
  const border = ring
    ? { borderWidth: 2, borderColor: ring }
    : ground === null && { borderWidth: 1.5, borderColor: colors.inputBorder };
  return (
    <View
      aria-hidden
      style={[styles.disc, { width: side, height: side, backgroundColor: color }, border]}
    >
      {icon && (
        <Icon name={icon} size={side * 0.6} color={inkOn(color, ICON_CONTRAST)} strokeWidth={3} />
      )}
      {state === "todo" && <Exclamation side={side} />}
    </View>
  );
}

/** Drawn from shapes: in large type a letter would outgrow its disc. */
function Exclamation({ side }: { side: number }) {
  const { colors } = useTheme();
  const width = side * 0.13;
  const stroke = { width, borderRadius: width / 2, backgroundColor: colors.onPayout };
  return (
    <View style={{ alignItems: "center", gap: side * 0.07 }}>
      <View style={[stroke, { height: side * 0.34 }]} />
      <View style={[stroke, { height: width }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: radius.full,
  },
});
