import type { Locator } from "@playwright/test";

/**
 * Taps a button that goes away with its form, and gives what a quick second tap would press: the words
 * of the button that lies there once the page has moved, if it takes taps by then.
 */
export async function tapAgain(button: Locator): Promise<string | null | undefined> {
  await button.scrollIntoViewIfNeeded();
  return button.evaluate(async (element: HTMLElement) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const frame = () => new Promise(requestAnimationFrame);
    element.click();
    while (element.isConnected) await frame();
    await frame();
    await frame();
    const under = document.elementFromPoint(left + width / 2, top + height / 2);
    return under?.closest("[role=button]")?.textContent;
  });
}
