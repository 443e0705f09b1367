import { lightTokens } from "./theme";

/** How much light a colour gives, as accessibility guidelines measure it. */
function lightOf(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(colour.slice(at, at + 2), 16) / 255;
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

/** From 1 to 21. Words need 4.5 to be read, icons need 3. */
export function contrast(one: string, other: string): number {
  const lights = [one, other].map(lightOf);
  return (Math.max(...lights) + 0.05) / (Math.min(...lights) + 0.05);
}

export const ICON_CONTRAST = 3;

/** White for words or icons on this ground ("#RRGGBB"), or near black where white is too faint. */
export function inkOn(ground: string, least = 4.5): string {
  const { white, onPayout: black } = lightTokens;
  const ofWhite = contrast(white, ground);
  return ofWhite >= least || ofWhite >= contrast(black, ground) ? white : black;
}
