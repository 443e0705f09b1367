/*
 * Builds a card with a tinted header bar above a body, on top of `Card`. The tone picks the bar's
 * two colours, and a narrow layout moves the action below the title. Collapsing hides the body
 * with `display: "none"` but keeps it mounted, so state inside the children survives, and the
 * summary appears in the bar instead.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { space } from "../metrics";
import { type ColorTokens, useTheme } from "../theme";
import { Card } from "./Card";
import { Text } from "./Text";
import { useIsNarrow } from "./useIsNarrow";

type CardTone = "brand" | "neutral" | "danger";

/**
 * The tint of `danger` comes from appending two hex digits of opacity to the colour: 22 is 34 of
 * 255, about 13%. This needs a token written as # and six digits; another notation would give an
 * invalid colour.
 */
const bars: Record<CardTone, (colors: ColorTokens) => { ground: string; title: string }> = {
  brand: (colors) => ({ ground: colors.brandLight, title: colors.brandText }),
  neutral: (colors) => ({ ground: colors.formSection, title: colors.textPrimary }),
  danger: (colors) => ({ ground: `${colors.danger}22`, title: colors.danger }),
};

type Props = {
  title: string;
  children?: ReactNode;
  tone?: CardTone;
  /** At the end of the header bar. */
  action?: ReactNode;
  /** Right after the title. */
  titleAccessory?: ReactNode;
  /** Hides the body. */
  collapsed?: boolean;
  /** A second line of the header bar, shown while the body is hidden. */
  summary?: ReactNode;
  bodyStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

export function CardWithHeader({
  title,
  children,
  tone = "brand",
  action,
  titleAccessory,
  collapsed = false,
  summary,
  bodyStyle,
  style,
}: Props) {
  const { colors, words } = useTheme();
  const bar = bars[tone](words);
  // The hook stands first in the condition so that it runs on every render, with or without an
  // action.
  const isStacked = useIsNarrow() && Boolean(action);
  // Alone, the title fills the row and pushes the action to the end. With an accessory it only
  // shrinks, so the accessory stays next to the words. When stacked, the title or its row takes
  // the full width, which wraps the action onto a second line.
  const heading = (
    <Text
      role="heading"
      variant="secondaryStrong"
      style={[
        titleAccessory ? styles.shrinking : styles.filling,
        isStacked && !titleAccessory && styles.wide,
        { color: bar.title },
      ]}
    >
      {title}
    </Text>
  );
  return (
    <Card style={[styles.card, style]}>
      <View
        style={[
          styles.bar,
          { backgroundColor: bar.ground, borderBottomColor: colors.border },
          collapsed && styles.borderless,
        ]}
      >
        <View style={[styles.row, isStacked && styles.stacked]}>
          {titleAccessory ? (
            <View style={[styles.titleRow, isStacked && styles.wide]}>
              {heading}
              {titleAccessory}
            </View>
          ) : (
            heading
          )}
          {action}
        </View>
        {collapsed && summary}
      </View>
      <View aria-hidden={collapsed} style={[styles.body, bodyStyle, collapsed && styles.hidden]}>
        {children}
      </View>
    </Card>
  );
}

/**
 * `card` drops the padding so that the bar reaches the edges, and clips the bar to the rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: { padding: 0, overflow: "hidden" },
  bar: {
    gap: space.line,
    paddingHorizontal: space.card,
    paddingVertical: space.item,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  row: { flexDirection: "row", alignItems: "center", gap: space.row },
  stacked: { flexWrap: "wrap", justifyContent: "flex-end" },
  wide: { flexBasis: "100%" },
  borderless: { borderBottomWidth: 0 },
  filling: { flex: 1 },
  shrinking: { flexShrink: 1 },
  titleRow: {
    flex: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.item,
    rowGap: 4,
  },
  body: { padding: space.card, gap: space.line },
  hidden: { display: "none" },
});
