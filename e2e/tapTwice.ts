import type { Locator } from "@playwright/test";
import { expect } from "./fixtures";

/** Taps twice before the screen can react, as on a busy phone. */
export async function tapTwice(button: Locator) {
  await expect(button).toBeEnabled();
  await button.evaluate((element: HTMLElement) => {
    element.click();
    element.click();
  });
}
