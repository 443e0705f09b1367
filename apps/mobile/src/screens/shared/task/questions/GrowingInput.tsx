import { useState } from "react";
import { StyleSheet } from "react-native";
import { ThemedTextInput } from "../../../../ui/kit/ThemedTextInput";
import { space } from "../../../../ui/metrics";

const LINE = 20;
const HIGHEST = 140;

type Props = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  testID: string;
};

/** A field that grows with its text up to seven lines, and scrolls beyond them. */
export function GrowingInput({ value, onChangeText, placeholder, testID }: Props) {
  const [measured, setMeasured] = useState(0);
  const estimate = LINE * value.split("\n").length;
  // Long lines wrap, which only the field itself knows.
  const content = value !== "" && measured > estimate + LINE ? measured : estimate;
  return (
    <ThemedTextInput
      multiline
      maxLength={500}
      value={value}
      onChangeText={onChangeText}
      onContentSizeChange={({ nativeEvent }) => setMeasured(nativeEvent.contentSize.height)}
      placeholder={placeholder}
      aria-label={placeholder}
      textAlignVertical="top"
      testID={testID}
      style={[styles.field, { height: Math.min(content, HIGHEST) + 2 * PADDING }]}
    />
  );
}

const PADDING = 12;

const styles = StyleSheet.create({
  field: { paddingHorizontal: space.row, paddingVertical: PADDING },
});
