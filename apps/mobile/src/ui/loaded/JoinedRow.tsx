import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";

type Props = { isFirst: boolean; isLast: boolean; children: ReactNode };

/**
 * A list draws only its visible rows, so each row draws its own piece of the card around them all.
 */
export function JoinedRow({ isFirst, isLast, children }: Props) {
  const { colors } = useTheme();
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: colors.card, borderColor: colors.border },
        isFirst && styles.first,
        isLast && styles.last,
      ]}
    >
      {!isFirst && <View style={[styles.line, { backgroundColor: colors.border }]} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    overflow: "hidden",
    borderLeftWidth: StyleSheet.hairlineWidth,
    borderRightWidth: StyleSheet.hairlineWidth,
  },
  first: {
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
  },
  last: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomLeftRadius: radius.card,
    borderBottomRightRadius: radius.card,
  },
  line: { height: StyleSheet.hairlineWidth, marginLeft: space.card },
});
