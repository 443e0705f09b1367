import type { Ref } from "react";
import { type ScrollView, type ScrollViewProps, StyleSheet } from "react-native";
import { KeyboardScrollView } from "#/platform/window/keyboard";

type Props = ScrollViewProps & { ref?: Ref<ScrollView> };

/** Scrolls a form and keeps the field in use above the keyboard. */
export function FormScrollView({ style, ...rest }: Props) {
  return (
    <KeyboardScrollView
      keyboardShouldPersistTaps="handled"
      {...rest}
      bottomOffset={20}
      style={[styles.whole, style]}
    />
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
