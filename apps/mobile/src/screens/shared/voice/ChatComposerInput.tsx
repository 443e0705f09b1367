import type { Ref } from "react";
import { StyleSheet, type TextInput, type TextStyle } from "react-native";
import { ThemedTextInput } from "../../../ui/kit/ThemedTextInput";
import { inputFontSize } from "../../../ui/metrics";

const lineHeight = 20;
const tallest = 6 * lineHeight;
const padding = 11;

type Props = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  maxLength: number;
  testID: string;
  ref?: Ref<TextInput>;
};

/** A chat's field: it grows with its text up to six lines, and then scrolls. */
export const ChatComposerInput = (props: Props) => (
  <ThemedTextInput multiline aria-label={props.placeholder} {...props} style={styles.field} />
);

/** Phones let a field grow by themselves. */
const growsInBrowser = { fieldSizing: "content" } as TextStyle;

const styles = StyleSheet.create({
  field: {
    ...growsInBrowser,
    flex: 1,
    minHeight: lineHeight + 2 * padding,
    maxHeight: tallest + 2 * padding,
    fontSize: inputFontSize,
    lineHeight,
    borderRadius: 22,
    paddingHorizontal: 14,
    paddingVertical: padding,
    textAlignVertical: "top",
  },
});
