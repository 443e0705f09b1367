/*
 * Lets help buttons anywhere inside a form open one shared bottom sheet. The provider holds the
 * entry on show and hands its setter down through context; a button calls it with its own entry,
 * and closing the sheet sets the entry back to null.
 */
import { createContext, type ReactNode, useContext, useState } from "react";
import { Keyboard, ScrollView, StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { field_help } from "#/i18n/ru/field_help";
import { space } from "../metrics";
import { useTheme } from "../theme";
import { BottomSheet } from "./BottomSheet";
import { Icon } from "./Icon";
import { Text } from "./Text";
import { Touchable } from "./Touchable";

/** Explains one field of a form. */
export type FieldHelpEntry = { title: string; text: string };

/**
 * Null outside a provider: a help button there still draws, but its press only dismisses the
 * keyboard.
 */
const ShowHelp = createContext<((entry: FieldHelpEntry) => void) | null>(null);

/** Wraps a form and shows the explanations that its help buttons ask for. */
export function FieldHelpProvider({ children }: { children: ReactNode }) {
  // Null means closed. The sheet's content is built even then, hence the optional access to title
  // and text. The setter keeps its identity between renders, so opening the sheet doesn't redraw
  // the buttons through the context.
  const [entry, setEntry] = useState<FieldHelpEntry | null>(null);
  return (
    <ShowHelp value={setEntry}>
      <View style={styles.whole}>
        {children}
        <BottomSheet
          visible={entry !== null}
          onClose={() => setEntry(null)}
          closeAccessibilityLabel={field_help.close}
          testID="field-help-sheet"
        >
          <Text role="heading" variant="heading" style={styles.title}>
            {entry?.title}
          </Text>
          <ScrollView nestedScrollEnabled style={styles.text}>
            <Text variant="secondary" color="textSecondary" style={styles.paragraph}>
              {entry?.text}
            </Text>
          </ScrollView>
        </BottomSheet>
      </View>
    </ShowHelp>
  );
}

/**
 * The button is 24 wide and high, and `hitSlop` adds 10 on each side, so it takes touches over 44
 * by 44.
 */
export function FieldHelpButton({ entry }: { entry: FieldHelpEntry }) {
  const { colors } = useTheme();
  const show = useContext(ShowHelp);
  return (
    <Touchable
      aria-label={fill(field_help.button, { title: entry.title })}
      hitSlop={10}
      onPress={() => {
        // Dismissed first, so the keyboard doesn't compete with the sheet for the bottom of the
        // screen.
        Keyboard.dismiss();
        show?.(entry);
      }}
      style={styles.button}
    >
      <Icon name="help-circle" size={18} color={colors.textSecondary} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  title: { fontWeight: "500", marginBottom: space.item },
  text: { flexGrow: 0, maxHeight: 320 },
  paragraph: { lineHeight: 21 },
  button: { width: 24, height: 24, alignItems: "center", justifyContent: "center" },
});
