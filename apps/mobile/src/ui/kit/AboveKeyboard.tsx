import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { KeyboardFollower } from "#/platform/window/keyboard";

/**
 * A column that ends above the keyboard, such as a chat with its input. The column's last part
 * already has a padding for the phone's lower edge, and the keyboard may cover that padding.
 */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardFollower
      layout={(keyboard) => {
        "worklet";
        return { paddingBottom: Math.max(0, keyboard - bottom) };
      }}
      style={styles.column}
    >
      {children}
    </KeyboardFollower>
  );
}

const styles = StyleSheet.create({ column: { flex: 1 } });
