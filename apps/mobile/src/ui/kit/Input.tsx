import type { Ref } from "react";
import { StyleSheet, type TextInput, type TextInputProps, View } from "react-native";
import { size, space } from "../metrics";
import type { FieldHelpEntry } from "./FieldHelp";
import { FieldLabel } from "./FieldLabel";
import { Text } from "./Text";
import { ThemedTextInput } from "./ThemedTextInput";

type PassedOn =
  | "autoCapitalize"
  | "autoComplete"
  | "autoCorrect"
  | "autoFocus"
  | "editable"
  | "keyboardType"
  | "maxLength"
  | "multiline"
  | "numberOfLines"
  | "onChangeText"
  | "onSubmitEditing"
  | "placeholder"
  | "secureTextEntry"
  | "spellCheck"
  | "submitBehavior"
  | "testID"
  | "textAlignVertical";

type Props = Pick<TextInputProps, PassedOn> & {
  value: string;
  label?: string;
  /** Given at all, even empty, it turns the border red. */
  error?: string | null;
  hint?: string;
  help?: FieldHelpEntry;
  accessibilityLabel?: string;
  onBlur?: () => void;
  ref?: Ref<TextInput>;
};

export function Input({
  label,
  error,
  hint,
  help,
  accessibilityLabel,
  onBlur,
  keyboardType = "default",
  autoCorrect = keyboardType === "phone-pad" || keyboardType === "number-pad" ? false : undefined,
  autoComplete = "off",
  multiline = false,
  numberOfLines,
  textAlignVertical = multiline ? "top" : "center",
  ...rest
}: Props) {
  const invalid = error !== undefined && error !== null;
  const minHeight = multiline && numberOfLines ? 20 * numberOfLines + 20 : size.control;
  return (
    <View style={styles.column}>
      {label !== undefined && <FieldLabel label={label} entry={help} />}
      <ThemedTextInput
        {...rest}
        invalid={invalid}
        keyboardType={keyboardType}
        autoCorrect={autoCorrect}
        autoComplete={autoComplete}
        multiline={multiline}
        numberOfLines={numberOfLines}
        textAlignVertical={textAlignVertical}
        aria-label={accessibilityLabel ?? label ?? rest.placeholder}
        onBlur={onBlur && (() => onBlur())}
        style={[styles.field, multiline && styles.multiline, { minHeight }]}
      />
      {hint !== undefined && (
        <Text variant="label" color="textTertiary">
          {hint}
        </Text>
      )}
      {error ? (
        <Text variant="label" color="danger" aria-live="polite">
          {error}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.line },
  field: { paddingHorizontal: space.row },
  multiline: { paddingVertical: 10 },
});
