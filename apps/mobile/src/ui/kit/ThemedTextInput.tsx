import { type Ref, useState } from "react";
import { StyleSheet, TextInput, type TextInputProps } from "react-native";
import { inputFontSize, radius } from "../metrics";
import { useTheme } from "../theme";

type Props = TextInputProps & { invalid?: boolean; ref?: Ref<TextInput> };

/** A text field alone; `Input` adds the label, the hint and the error. */
export function ThemedTextInput({
  invalid = false,
  editable = true,
  onFocus,
  onBlur,
  style,
  ...rest
}: Props) {
  const { colors, words } = useTheme();
  const [focused, setFocused] = useState(rest.autoFocus ?? false);
  const idleBorder = focused ? colors.inputBorderFocus : colors.inputBorder;
  return (
    <TextInput
      placeholderTextColor={words.inputPlaceholder}
      selectionColor={colors.brandAccent}
      {...rest}
      editable={editable}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      style={[
        styles.field,
        rest.multiline && growing,
        {
          color: editable ? colors.textPrimary : words.textTertiary,
          backgroundColor: editable ? colors.inputBg : colors.surface,
          borderColor: invalid ? colors.danger : idleBorder,
          borderWidth: focused ? 2 : 1,
        },
        style,
        focused && thinner(style),
      ]}
    />
  );
}

/** The focused border is thicker. The padding shrinks by as much, so the text doesn't move. */
function thinner(style: TextInputProps["style"]): TextInputProps["style"] {
  const look = StyleSheet.flatten(style) ?? {};
  const { paddingHorizontal = look.padding, paddingVertical = look.padding } = look;
  return {
    ...(typeof paddingHorizontal === "number" && {
      paddingHorizontal: Math.max(0, paddingHorizontal - 1),
    }),
    ...(typeof paddingVertical === "number" && {
      paddingVertical: Math.max(0, paddingVertical - 1),
    }),
  };
}

/** On phones a field grows with its text by itself; a browser needs this style. */
const growing: object = { fieldSizing: "content" };

const styles = StyleSheet.create({
  // The border shows the focus; the browser's outline would double it.
  field: {
    fontSize: inputFontSize,
    borderRadius: radius.control,
    outlineStyle: "solid",
    outlineWidth: 0,
  },
});
