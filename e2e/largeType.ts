import type { Page } from "@playwright/test";
import { expect, isOnPhone } from "./fixtures";

/**
 * Makes all type twice as large, as a phone's setting does, also on later screens. Fails when words
 * stand beyond the window's edge.
 */
export async function enlargeType(page: Page) {
  // Large type only changes the layout, and the played phone has none.
  if (isOnPhone) return;
  await page.evaluate(enlarge, 2);
  await expect.poll(() => page.evaluate(wordsOutside), "words beyond the edge").toEqual([]);
}

function wordsOutside(): string[] {
  const { left, right } = document.body.getBoundingClientRect();
  const canBeScrolledTo = (text: Element) => {
    for (let place = text.parentElement; place; place = place.parentElement) {
      const isWider = place.scrollWidth > place.clientWidth;
      if (isWider && /auto|scroll/.test(getComputedStyle(place).overflowX)) return true;
    }
    return false;
  };
  return [...document.querySelectorAll('[dir="auto"]')]
    .filter((text) => {
      const box = text.getBoundingClientRect();
      return box.width > 0 && (box.left < left - 1 || box.right > right + 1);
    })
    .filter((text) => !canBeScrolledTo(text))
    .map(({ textContent }) => textContent);
}

function enlarge(fontScale: number) {
  const { documentElement, body } = document;
  if (documentElement.dataset.fontScale) return;
  // The application's layouts learn of large type as they do on a phone.
  documentElement.dataset.fontScale = `${fontScale}`;
  window.visualViewport?.dispatchEvent(new Event("resize"));

  type Rendered = {
    type: unknown;
    return: Rendered | null;
    memoizedProps: { maxFontSizeMultiplier?: number; allowFontScaling?: boolean };
  };
  /** Some texts limit how much they grow. Only phones heed that limit, so it is read from React. */
  const scaleOf = (text: Element) => {
    const key = Object.keys(text).find((name) => name.startsWith("__reactFiber$"));
    let piece = (Reflect.get(text, key ?? "") as Rendered | undefined)?.return;
    while (piece && typeof piece.type !== "string") {
      const { maxFontSizeMultiplier, allowFontScaling } = piece.memoizedProps ?? {};
      if (allowFontScaling === false) return 1;
      if (maxFontSizeMultiplier) return Math.min(fontScale, maxFontSizeMultiplier);
      piece = piece.return;
    }
    return fontScale;
  };

  const enlarged = new WeakSet<Element>();
  const enlargeNew = () => {
    const texts = [
      ...document.querySelectorAll<HTMLElement>('[dir="auto"], [dir="auto"] *, input, textarea'),
    ].filter((text) => !enlarged.has(text));
    const sizes = texts.map((text) => {
      const { fontSize, lineHeight } = getComputedStyle(text);
      const outer = text.parentElement;
      return {
        text,
        fontSize: Number.parseFloat(fontSize),
        lineHeight: Number.parseFloat(lineHeight),
        // The text was added to one that is already enlarged, and has its size.
        isDone: outer && enlarged.has(outer) && getComputedStyle(outer).fontSize === fontSize,
      };
    });
    for (const { text, fontSize, lineHeight, isDone } of sizes) {
      enlarged.add(text);
      if (isDone) continue;
      const scale = scaleOf(text);
      text.style.fontSize = `${scale * fontSize}px`;
      if (lineHeight) text.style.lineHeight = `${scale * lineHeight}px`;
    }
  };
  enlargeNew();
  new MutationObserver(enlargeNew).observe(body, { childList: true, subtree: true });
}
