import { Text as NativeText, type TextProps } from "react-native";
import { unbrokenUnits } from "#/i18n/unbrokenUnits";
import { useAnnouncement } from "#/platform/window/announcement";
import { type TypeVariant, typography } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

type Props = TextProps & { variant?: TypeVariant; color?: ColorToken };

/** How far headings grow in large type: beyond this they would break inside their words. */
const LARGEST: Partial<Record<TypeVariant, number>> = {
  hero: 1.3,
  figure: 1.3,
  title: 1.4,
  textTitle: 1.4,
  textHeading: 1.6,
};

export function Text({ variant = "body", color = "textPrimary", style, ...rest }: Props) {
  const { words } = useTheme();
  // Phones ignore a text's `aria-live`, and don't read out an alert by themselves.
  const { children, role, "aria-live": live = role === "alert" ? "assertive" : undefined } = rest;
  useAnnouncement(live && live !== "off" ? children : undefined);
  return (
    <NativeText
      maxFontSizeMultiplier={LARGEST[variant]}
      accessibilityLiveRegion={live === "off" ? "none" : live}
      {...rest}
      style={[typography[variant], { color: words[color] }, style]}
    >
      {typeof children === "string" ? unbrokenUnits(children) : children}
    </NativeText>
  );
}
