import { type RefObject, useEffect } from "react";
import type { View } from "react-native";

const reachable =
  "a[href], button:not([disabled]), input:not([disabled]), textarea:not([disabled]), iframe, [tabindex='0']";

// One ring for everything that the keyboard can reach. It has no weight, so a field that shows its
// focus otherwise can turn it off.
const ring = document.createElement("style");
ring.textContent = ":where(:focus-visible) { outline: 2px solid #2e8b57; outline-offset: 2px; }";
document.head.append(ring);

/** Open scopes; the last one holds the focus. */
const scopes: HTMLElement[] = [];

/** What the keyboard reaches inside, in its order. */
export function stops(scope: HTMLElement): HTMLElement[] {
  return [...scope.querySelectorAll<HTMLElement>(reachable)].filter(
    (element) => element.tabIndex >= 0 && element.getClientRects().length > 0,
  );
}

/** Tab leads from the last stop to the first, and back. Heard in the capture, before text fields. */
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
    // A sheet's own heading names it.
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
      if (before instanceof HTMLElement && before.isConnected) before.focus();
    };
  }, [ref]);
}
