import type { Locator } from "@playwright/test";

/**
 * Taps a button that disappears with its form. Gives the text of the button that a quick second tap
 * at the same place would press, if any.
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
    // Buttons that appear later than this are out of reach of a quick second tap.
    for (const end = performance.now() + 200; performance.now() < end; ) {
      const under = document.elementFromPoint(left + width / 2, top + height / 2);
      const pressed = under?.closest("[role=button]");
      if (pressed) return pressed.textContent;
      await new Promise(requestAnimationFrame);
    }
    return undefined;
  });
}
