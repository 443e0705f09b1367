import { expect, it } from "vitest";
import { type ColorToken, wordTokens } from "./theme";

/** How much light a colour gives, as accessibility guidelines measure it. */
function lightOf(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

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
        const lights = [tokens[word as ColorToken], tokens[ground]].map(lightOf);
        const contrast = (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
        return contrast < 4.5 ? [`${word} on ${ground}: ${contrast.toFixed(2)}`] : [];
      }),
    );
    expect(faint).toEqual([]);
  },
);
