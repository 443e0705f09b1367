/*
 * Checks that words reach a contrast of 4.5 with their grounds, the WCAG AA minimum for text of
 * normal size. It covers the theme's `wordTokens` in both schemes and the colours of the
 * categories.
 */
import { expect, it } from "vitest";
import { contrast } from "./contrast";
import { CATEGORY_STYLES, categoryStyle } from "./map/categoryStyle";
import { type ColorToken, wordTokens } from "./theme";

/**
 * Each text colour with the grounds it is checked on. A pair that isn't listed isn't checked, so a
 * colour used on a new ground needs an entry here.
 */
const GROUNDS: Partial<Record<ColorToken, ColorToken[]>> = {
  textPrimary: ["surface", "card", "formSection", "neutralLight", "inputBg"],
  textSecondary: ["surface", "card", "formSection", "neutralLight", "inputBg"],
  textTertiary: ["surface", "card", "formSection"],
  inputPlaceholder: ["inputBg"],
  brandText: ["surface", "card", "brandLight"],
  brandPrimary: ["surface", "card", "brandLight"],
  danger: ["surface", "card", "dangerLight", "brandLight"],
  warning: ["card", "warningLight", "brandLight"],
  payoutText: ["card", "payoutLight"],
  info: ["card", "infoLight"],
  success: ["card"],
  white: ["brandGround", "dangerGround"],
  onPayout: ["payout"],
};

it.each(["light", "dark"] as const)(
  "words can be read on every ground of the %s scheme",
  (scheme) => {
    const tokens = wordTokens[scheme];
    const faint = Object.entries(GROUNDS).flatMap(([word, grounds]) =>
      grounds.flatMap((ground) => {
        const found = contrast(tokens[word as ColorToken], tokens[ground]);
        // A contrast of 4.2 would be listed as "info on card: 4.20". Pairs that pass add nothing,
        // so one failure names all the faint pairs of a scheme.
        return found < 4.5 ? [`${word} on ${ground}: ${found.toFixed(2)}`] : [];
      }),
    );
    expect(faint).toEqual([]);
  },
);

it.each([...Object.keys(CATEGORY_STYLES), "NEW_ONE"])(
  "words can be read on the colour of category %s",
  (code) => {
    const { bg, fg } = categoryStyle(code);
    expect(contrast(bg, fg)).toBeGreaterThanOrEqual(4.5);
  },
);
