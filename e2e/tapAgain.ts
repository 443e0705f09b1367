import type { Locator } from "@playwright/test";

/**
 * Taps a button that goes away with its form, and gives what a quick second tap would press: the words
 * of the first button that takes taps where it lay.
 */
export async function tapAgain(button: Locator): Promise<string | null | undefined> {
  await button.scrollIntoViewIfNeeded();
  return button.evaluate(async (element: HTMLElement) => {
    const { left, top, width, height } = element.getBoundingClientRect();
    const gone = new Promise<void>((resolve) => {
      const watch = new MutationObserver(() => !element.isConnected && resolve());
      watch.observe(document, { childList: true, subtree: true });
    });
    element.click();
    await gone;
    // A busy machine draws late: what comes after this time is no quick tap.
    for (const end = performance.now() + 200; performance.now() < end; ) {
      const under = document.elementFromPoint(left + width / 2, top + height / 2);
      const pressed = under?.closest("[role=button]");
      if (pressed) return pressed.textContent;
      await new Promise(requestAnimationFrame);
    }
    return undefined;
  });
}
