import type { Theme } from "@react-navigation/native";
import { useTheme } from "#/ui/theme";

const fontFamily = "System";

const fonts: Theme["fonts"] = {
  regular: { fontFamily, fontWeight: "400" },
  medium: { fontFamily, fontWeight: "500" },
  bold: { fontFamily, fontWeight: "700" },
  heavy: { fontFamily, fontWeight: "900" },
};

/** The application's colours for what the navigation library draws itself. */
export function useNavigationTheme(): Theme {
  const { scheme, colors } = useTheme();
  return {
    dark: scheme === "dark",
    colors: {
      primary: colors.brandPrimary,
      background: colors.surface,
      card: colors.card,
      text: colors.textPrimary,
      border: colors.border,
      notification: colors.danger,
    },
    fonts,
  };
}
