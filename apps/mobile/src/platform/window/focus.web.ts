import { useEffect, useRef } from "react";
import type { View } from "react-native";
import { keepFocus, watchFocus } from "./keepFocus.web";
import { isSeen, stops } from "./stops.web";

watchFocus();

// In the browser a view's reference is its element.
export function moveFocus(view: View): void {
  const element = view as unknown as HTMLElement;
  focusQuietly(stops(element)[0] ?? element);
}

function focusQuietly(element: HTMLElement): void {
  if (element.tabIndex < 0) {
    element.tabIndex = -1;
    // It only marks where the keyboard goes on from: there is nothing to press, so no ring is drawn.
    element.style.outline = "none";
  }
  element.focus({ preventScroll: true });
}

/**
 * A screen that covers another one, or leaves, takes the focus with it, and the browser would begin at
 * the top of the page. So it goes to the new screen's heading, and on the way back to where it was.
 */
export function useScreenFocus(isShown: boolean): void {
  const last = useRef<Element | null>(null);
  useEffect(() => {
    if (!isShown) return undefined;
    // The other screen is hidden only now.
    const frame = requestAnimationFrame(() => {
      const { activeElement, body } = document;
      if (activeElement && activeElement !== body && isSeen(activeElement)) return;
      const heading = [...document.querySelectorAll("[role=heading], h1")].find(isSeen);
      // A camera has no heading.
      const next = last.current?.isConnected ? last.current : (heading ?? stops(body)[0]);
      if (!(next instanceof HTMLElement)) return;
      // What rests for a moment is waited for.
      if (next.matches(":disabled")) keepFocus(next);
      else focusQuietly(next);
    });
    return () => {
      cancelAnimationFrame(frame);
      last.current = document.activeElement;
    };
  }, [isShown]);
}
