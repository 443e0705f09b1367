import { Text, type TextProps } from "react-native";
import { pressKey } from "#/platform/window/pressKey";
import { useTheme } from "../theme";

type Props = Omit<TextProps, "onPress"> & { onPress: () => void };

/** A link within a text, in the text's own size. */
export function TextLink({ onPress, style, ...rest }: Props) {
  const { colors } = useTheme();
  return (
    <Text
      role="link"
      {...rest}
      {...pressKey("Enter", onPress)}
      onPress={onPress}
      style={[{ color: colors.brandText }, style]}
    />
  );
}
