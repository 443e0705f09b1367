import type { NativeStackNavigationOptions } from "@react-navigation/native-stack";
import { useTheme } from "../theme";

/** What every stack gives its screens: they draw their own headers. */
export function useStackScreenOptions(): NativeStackNavigationOptions {
  const { colors, scheme } = useTheme();
  return {
    headerShown: false,
    // Without this the library prepares a header that is never shown.
    header: () => null,
    contentStyle: { backgroundColor: colors.surface },
    statusBarStyle: scheme === "light" ? "dark" : "light",
    statusBarBackgroundColor: colors.surface,
    navigationBarColor: colors.surface,
  };
}
