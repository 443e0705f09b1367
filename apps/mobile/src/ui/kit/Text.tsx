import { Text as NativeText, type TextProps } from "react-native";
import { type TypeVariant, typography } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

type Props = TextProps & { variant?: TypeVariant; color?: ColorToken };

export function Text({ variant = "body", color = "textPrimary", style, ...rest }: Props) {
  const { colors } = useTheme();
  return <NativeText {...rest} style={[typography[variant], { color: colors[color] }, style]} />;
}
