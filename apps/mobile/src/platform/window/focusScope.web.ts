import { type RefObject, useEffect } from "react";
import type { View } from "react-native";
import { keepFocus } from "./keepFocus.web";
import { stops } from "./stops.web";

/** Open scopes; the last one holds the focus. */
const scopes: HTMLElement[] = [];

/**
 * Tab leads from the last element to the first, and Shift+Tab back. Heard in the capture phase,
 * because text fields don't pass their keys on.
 */
function hearTab(event: KeyboardEvent) {
  const scope = scopes.at(-1);
  if (event.key !== "Tab" || !scope) return;
  const inside = stops(scope);
  const edge = event.shiftKey ? inside[0] : inside.at(-1);
  const focused = document.activeElement;
  if (focused !== edge && focused !== scope && scope.contains(focused)) return;
  event.preventDefault();
  const next = event.shiftKey ? inside.at(-1) : inside[0];
  (next ?? scope).focus();
}

export function useFocusScope(ref: RefObject<View | null>, _layer?: RefObject<View | null>): void {
  useEffect(() => {
    // In the browser a view's reference is its element.
    const scope = ref.current as unknown as HTMLElement | null;
    if (!scope) return;
    // A sheet is named by its own heading.
    scope.ariaLabel ??= scope.querySelector("[role=heading], h1")?.textContent ?? null;
    const before = document.activeElement;
    if (scopes.length === 0) document.addEventListener("keydown", hearTab, true);
    scopes.push(scope);
    if (!scope.contains(before)) {
      scope.tabIndex = -1;
      scope.focus({ preventScroll: true });
    }
    return () => {
      scopes.splice(scopes.indexOf(scope), 1);
      if (scopes.length === 0) document.removeEventListener("keydown", hearTab, true);
      if (!(before instanceof HTMLElement) || !before.isConnected) return;
      before.focus();
      // The element may be disabled for a moment: it gets the focus once it is enabled.
      if (document.activeElement !== before) keepFocus(before);
    };
  }, [ref]);
}
