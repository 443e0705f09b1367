import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { KeyboardFollower } from "#/platform/window/keyboard";

/**
 * A column whose end rises with the keyboard: a chat over its composer, a form over its button. The
 * end keeps clear of the screen's lower edge by itself; that space then lies behind the keyboard.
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
