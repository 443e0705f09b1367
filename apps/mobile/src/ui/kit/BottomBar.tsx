import type { ReactNode } from "react";
import { ScrollView, StyleSheet, useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../metrics";
import { useTheme } from "../theme";

/** A share of the window's height. In large type the bar would otherwise fill a small phone. */
const MOST = 0.4;

type Props = {
  /** The share of the window's height that the bar may take. */
  most?: number;
  children: ReactNode;
};

/** Holds a screen's main buttons below its content. It scrolls where it would get too high. */
export function BottomBar({ most = MOST, children }: Props) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  return (
    <ScrollView
      alwaysBounceVertical={false}
      overScrollMode="never"
      keyboardShouldPersistTaps="handled"
      style={[
        styles.bar,
        {
          backgroundColor: colors.card,
          borderTopColor: colors.border,
          maxHeight: most * height + bottom,
        },
      ]}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + space.row }]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  bar: { flexGrow: 0, flexShrink: 0, borderTopWidth: StyleSheet.hairlineWidth },
  content: { gap: space.item, paddingTop: space.row, paddingHorizontal: space.screen },
});
