import type { Locator } from "@playwright/test";
import { expect } from "./fixtures";

/** Both taps come before the first has shown on the screen, as on a busy phone. */
export async function tapTwice(button: Locator) {
  await expect(button).toBeEnabled();
  await button.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });
}
