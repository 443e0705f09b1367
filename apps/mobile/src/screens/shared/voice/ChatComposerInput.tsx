import { type Ref, useState } from "react";
import { StyleSheet, type TextInput } from "react-native";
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
export function ChatComposerInput({ value, onChangeText, ...rest }: Props) {
  const [contentHeight, setContentHeight] = useState(lineHeight);
  const textHeight = value === "" ? lineHeight : Math.max(lineHeight, contentHeight);
  return (
    <ThemedTextInput
      {...rest}
      value={value}
      onChangeText={onChangeText}
      multiline
      aria-label={rest.placeholder}
      onContentSizeChange={({ nativeEvent: { contentSize } }) =>
        setContentHeight(contentSize.height)
      }
      style={[styles.field, { height: Math.min(textHeight, tallest) + 2 * padding }]}
    />
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    fontSize: inputFontSize,
    lineHeight,
    borderRadius: 22,
    paddingHorizontal: 14,
    paddingVertical: padding,
    textAlignVertical: "top",
  },
});
