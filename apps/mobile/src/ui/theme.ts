import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import { kvStorage } from "#/platform/storage/kvStorage";
import { useColorScheme } from "#/platform/system/colorScheme";

export type ThemePreference = "system" | "light" | "dark";
export type Scheme = "light" | "dark";

export const lightTokens = {
  brandPrimary: "#1B5E3B",
  brandAccent: "#2E8B57",
  brandLight: "#E8F5E9",
  payout: "#EF9F27",
  payoutLight: "#FAEEDA",
  payoutText: "#854F0B",
  info: "#378ADD",
  infoLight: "#E1ECF7",
  success: "#1D9E75",
  warning: "#C2410C",
  warningLight: "#FDEEE6",
  danger: "#E24B4A",
  dangerLight: "#FCEAEA",
  textPrimary: "#1E1E1C",
  textSecondary: "#888780",
  textTertiary: "#B4B2A9",
  surface: "#F7F6F3",
  formSection: "#EEEDE9",
  neutralLight: "#EEEDE9",
  border: "#E0DDD6",
  card: "#FFFFFF",
  inputBg: "#FFFFFF",
  inputBorder: "#C9C5BB",
  inputBorderFocus: "#1B5E3B",
  inputPlaceholder: "#B4B2A9",
  /** The green under white words: in the dark scheme `brandPrimary` is too light for them. */
  brandGround: "#1B5E3B",
  /** The red under white words, for the same reason. */
  dangerGround: "#BE3534",
  /** Words on `brandGround` and `dangerGround`. */
  white: "#FFFFFF",
  /** Words on the amber ground, which is light in both schemes. */
  onPayout: "#1E1E1C",
  /** Words in the brand's colour: on dark grounds the green of buttons is too dark to be read. */
  brandText: "#1B5E3B",
};
export type ColorTokens = typeof lightTokens;
export type ColorToken = keyof ColorTokens;

export const darkTokens: ColorTokens = {
  brandPrimary: "#2E8B57",
  brandAccent: "#54A56F",
  brandLight: "#1F3B2A",
  payout: "#F5B547",
  payoutLight: "#3A2A0E",
  payoutText: "#F5C76A",
  info: "#5BA0F0",
  infoLight: "#24313E",
  success: "#4FBA8E",
  warning: "#F97316",
  warningLight: "#3A2210",
  danger: "#F26A6A",
  dangerLight: "#3B1F1F",
  textPrimary: "#F0EFE8",
  textSecondary: "#A09F95",
  textTertiary: "#6B6A63",
  surface: "#1E1E1C",
  formSection: "#232321",
  neutralLight: "#3A3A36",
  border: "#3A3A36",
  card: "#2C2C2A",
  inputBg: "#33332F",
  inputBorder: "#5A5953",
  inputBorderFocus: "#2E8B57",
  inputPlaceholder: "#7A7972",
  brandGround: "#2B8552",
  dangerGround: "#D43D3C",
  white: "#FFFFFF",
  onPayout: "#1E1E1C",
  brandText: "#4FBA8E",
};

/** The tokens for words. Colours that are too faint to be read have a stronger shade here. */
export const wordTokens: Record<Scheme, ColorTokens> = {
  light: {
    ...lightTokens,
    textSecondary: "#6B6A63",
    textTertiary: "#6B6A63",
    info: "#2468AB",
    success: "#116C4E",
    danger: "#BE3534",
    inputPlaceholder: "#75746C",
  },
  dark: {
    ...darkTokens,
    brandPrimary: darkTokens.brandText,
    textSecondary: "#A8A79D",
    textTertiary: "#A8A79D",
    inputPlaceholder: "#A09F95",
    info: "#70ADF3",
    success: "#52BD91",
    danger: "#F78B8B",
    warning: "#FB8534",
  },
};

type ThemeStore = {
  preference: ThemePreference;
  setPreference: (preference: ThemePreference) => void;
};

export const useThemeStore = create<ThemeStore>()(
  persist(
    (set) => ({
      preference: "system",
      setPreference: (preference) => set({ preference }),
    }),
    {
      name: "theme-store",
      storage: createJSONStorage(() => kvStorage("theme")),
      partialize: ({ preference }) => ({ preference }),
    },
  ),
);

export function tokensFor(scheme: string): ColorTokens {
  return scheme === "dark" ? darkTokens : lightTokens;
}

export function useTheme(): { scheme: Scheme; colors: ColorTokens; words: ColorTokens } {
  const preference = useThemeStore((state) => state.preference);
  const system = useColorScheme();
  // Another version may have stored a choice that this one doesn't offer.
  const isOwn = preference === "light" || preference === "dark";
  const scheme: Scheme = isOwn ? preference : system === "dark" ? "dark" : "light";
  return { scheme, colors: tokensFor(scheme), words: wordTokens[scheme] };
}
