import type { Page } from "@playwright/test";
import { isOnPhone } from "./fixtures";

/** Doubles what is written on the screen now, as a phone set to large type does. */
export async function enlargeType(page: Page) {
  // It only changes the layout, which the phone of these scenarios has none of.
  if (isOnPhone) return;
  await page.evaluate(() => {
    const texts = [...document.querySelectorAll<HTMLElement>('[dir="auto"], input, textarea')];
    const sizes = texts.map((text) => {
      const { fontSize, lineHeight } = getComputedStyle(text);
      return {
        text,
        fontSize: Number.parseFloat(fontSize),
        lineHeight: Number.parseFloat(lineHeight),
      };
    });
    for (const { text, fontSize, lineHeight } of sizes) {
      text.style.fontSize = `${2 * fontSize}px`;
      if (lineHeight) text.style.lineHeight = `${2 * lineHeight}px`;
    }
  });
}
