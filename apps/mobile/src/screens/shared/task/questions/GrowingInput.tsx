import { StyleSheet } from "react-native";
import { ThemedTextInput } from "#/ui/kit/ThemedTextInput";
import { size, space } from "#/ui/metrics";

const lineHeight = 20;
const padding = 12;

type Props = {
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  testID: string;
};

/** A field that grows with its text up to seven lines, and scrolls beyond them. */
export const GrowingInput = (props: Props) => (
  <ThemedTextInput
    {...props}
    multiline
    maxLength={500}
    aria-label={props.placeholder}
    textAlignVertical="top"
    style={styles.field}
  />
);

const styles = StyleSheet.create({
  field: {
    minHeight: size.touch,
    maxHeight: 7 * lineHeight + 2 * padding,
    lineHeight,
    paddingHorizontal: space.row,
    paddingVertical: padding,
  },
});
