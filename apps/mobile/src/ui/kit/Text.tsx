import { Text as NativeText, type TextProps } from "react-native";
import { unbrokenUnits } from "#/i18n/unbrokenUnits";
import { useAnnouncement } from "#/platform/window/announcement";
import { type TypeVariant, typography } from "../metrics";
import { type ColorToken, useTheme } from "../theme";

type Props = TextProps & { variant?: TypeVariant; color?: ColorToken };

/** A large heading that grew like the text below it would break inside its words. */
const LARGEST: Partial<Record<TypeVariant, number>> = {
  hero: 1.3,
  figure: 1.3,
  title: 1.4,
  textTitle: 1.4,
  textHeading: 1.6,
};

export function Text({ variant = "body", color = "textPrimary", style, ...rest }: Props) {
  const { words } = useTheme();
  // On phones a text knows no `aria-live`, and an alert isn't read out by itself.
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
