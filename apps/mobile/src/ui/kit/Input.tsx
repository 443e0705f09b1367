/*
 * Builds a form field from a label, a themed text input, a hint and an error. The caller's
 * remaining props are spread first, so whatever this component sets after them wins. The hint
 * stays visible when an error appears below it.
 */
import type { Ref } from "react";
import { Keyboard, StyleSheet, type TextInput, type TextInputProps, View } from "react-native";
import { size, space } from "../metrics";
import type { FieldHelpEntry } from "./FieldHelp";
import { type FieldCount, FieldLabel } from "./FieldLabel";
import { Text } from "./Text";
import { ThemedTextInput } from "./ThemedTextInput";

/**
 * The native props a caller may set. Others, such as `style`, are type errors, which keeps the
 * field's look in one place.
 */
type PassedOn =
  | "autoCapitalize"
  | "autoComplete"
  | "autoCorrect"
  | "autoFocus"
  | "editable"
  | "keyboardType"
  | "maxFontSizeMultiplier"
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
  /**
   * The text has no line breaks of its own but wraps when it is long. The Enter key ends typing.
   */
  wraps?: boolean;
  label?: string;
  /** Any text, even an empty one, turns the border red. */
  error?: string | null;
  hint?: string;
  /**
   * Shown by the label, so without `label` neither this nor `count` appears.
   */
  help?: FieldHelpEntry;
  /** Beside the label. */
  count?: FieldCount;
  /**
   * Read out in place of the label. Without either, the placeholder is read.
   */
  accessibilityLabel?: string;
  onBlur?: () => void;
  ref?: Ref<TextInput>;
};

/**
 * A default can read only the parameters before it, so their order matters: `wraps` sets
 * `multiline`, which sets the vertical alignment. With `wraps`, the caller's `onSubmitEditing` is
 * replaced by closing the keyboard.
 */
export function Input({
  label,
  error,
  hint,
  help,
  count,
  accessibilityLabel,
  onBlur,
  keyboardType = "default",
  autoCorrect = keyboardType === "phone-pad" || keyboardType === "number-pad" ? false : undefined,
  autoComplete = "off",
  wraps = false,
  multiline = wraps,
  numberOfLines,
  textAlignVertical = multiline ? "top" : "center",
  ...rest
}: Props) {
  // The message itself is tested for truth instead, so an empty string adds no blank line.
  const invalid = error !== undefined && error !== null;
  // Phones never let a field grow beyond `numberOfLines`, so it becomes a minimum height instead.
  const minHeight = multiline && numberOfLines ? 20 * numberOfLines + 20 : size.control;
  // Three lines give a multiline field a minimum height of 20 * 3 + 20 = 80. A single-line field
  // ignores `numberOfLines`.
  return (
    <View style={styles.column}>
      {label !== undefined && <FieldLabel label={label} entry={help} count={count} />}
      <ThemedTextInput
        {...rest}
        invalid={invalid}
        keyboardType={keyboardType}
        autoCorrect={autoCorrect}
        autoComplete={autoComplete}
        multiline={multiline}
        textAlignVertical={textAlignVertical}
        aria-label={accessibilityLabel ?? label ?? rest.placeholder}
        onBlur={onBlur && (() => onBlur())}
        {...(wraps && {
          blurOnSubmit: true,
          onSubmitEditing: Keyboard.dismiss,
          // Pasted text may still contain line breaks.
          onChangeText: (text: string) => rest.onChangeText?.(text.replace(/\s*\n\s*/g, " ")),
        })}
        style={[
          styles.field,
          multiline && styles.multiline,
          wraps && styles.wrapping,
          { minHeight },
        ]}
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

/**
 * `wrapping` is applied after `multiline`, so its padding of 14 replaces the 10.
 */
const styles = StyleSheet.create({
  column: { gap: space.line },
  field: { paddingHorizontal: space.row },
  multiline: { paddingVertical: 10 },
  wrapping: { paddingVertical: 14 },
});
