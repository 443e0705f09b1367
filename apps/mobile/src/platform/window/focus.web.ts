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
    // The element isn't a control: it only marks where the keyboard goes on, so no ring is drawn.
    element.style.outline = "none";
  }
  element.focus({ preventScroll: true });
}

/**
 * When the screen changes, the focused element disappears, and the browser would start at the top
 * of the page. So the focus goes to the new screen's heading, or back to where it was before.
 */
export function useScreenFocus(isShown: boolean): void {
  const last = useRef<Element | null>(null);
  useEffect(() => {
    if (!isShown) return undefined;
    // The previous screen is hidden only in the next frame.
    const frame = requestAnimationFrame(() => {
      const { activeElement, body } = document;
      if (activeElement && activeElement !== body && isSeen(activeElement)) return;
      const heading = [...document.querySelectorAll("[role=heading], h1")].find(isSeen);
      // A camera has no heading.
      const next = last.current?.isConnected ? last.current : (heading ?? stops(body)[0]);
      if (!(next instanceof HTMLElement)) return;
      // The button is disabled for a moment: it gets the focus once it is enabled.
      if (next.matches(":disabled")) keepFocus(next);
      else focusQuietly(next);
    });
    return () => {
      cancelAnimationFrame(frame);
      last.current = document.activeElement;
    };
  }, [isShown]);
}
