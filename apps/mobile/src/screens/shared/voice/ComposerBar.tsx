import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { space } from "../../../ui/metrics";
import { useTheme } from "../../../ui/theme";

/** The row in which a chat's messages are written. It ends a column of `AboveKeyboard`. */
export function ComposerBar({ children }: { children: ReactNode }) {
  const { colors } = useTheme();
  const { bottom, left, right } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.bar,
        {
          backgroundColor: colors.card,
          borderTopColor: colors.border,
          paddingBottom: bottom + space.item,
          paddingLeft: left + space.item,
          paddingRight: right + space.item,
        },
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: 4,
    paddingTop: space.item,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
});
