/*
 * Gives the title all the free width on one line, so the children end up at the far end of the row
 * and a long title is cut short.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { size, space } from "../metrics";
import { Text } from "./Text";

/** The header of a mode's first screens: a strong title, then its buttons. */
export function HomeHeader({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text
        role="heading"
        variant="title"
        numberOfLines={1}
        maxFontSizeMultiplier={1.4}
        style={styles.title}
      >
        {title}
      </Text>
      {children}
    </View>
  );
}

/**
 * The gap is the touch size less the icon size, so it follows when either metric changes.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: size.touch - size.icon,
    minHeight: size.header,
    paddingHorizontal: space.screen,
  },
  title: { flex: 1 },
});
