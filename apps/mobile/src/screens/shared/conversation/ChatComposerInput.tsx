import type { Ref } from "react";
import { StyleSheet, type TextInput } from "react-native";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { inputFontSize, size } from "#/ui/metrics";

const padding = 11;
const lineHeight = 20;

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
  <ThemedTextInput {...props} multiline aria-label={props.placeholder} style={styles.field} />
);

const styles = StyleSheet.create({
  field: {
    flex: 1,
    minHeight: size.touch,
    maxHeight: 6 * lineHeight + 2 * padding,
    fontSize: inputFontSize,
    lineHeight,
    borderRadius: 22,
    paddingHorizontal: 14,
    paddingVertical: padding,
    textAlignVertical: "top",
  },
});
