import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../metrics";
import { useTheme } from "../theme";

/** Holds a screen's main buttons below what scrolls. */
export function BottomBar({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        {
          backgroundColor: colors.card,
          borderTopColor: colors.border,
          paddingBottom: bottom + space.row,
        },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    gap: space.item,
    paddingTop: space.row,
    paddingHorizontal: space.screen,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
