const reachable =
  "a[href], button:not([disabled]), input:not([disabled]), textarea:not([disabled]), iframe, [tabindex='0']";

// One ring for everything that the keyboard can reach. It has no weight, so a field that shows its
// focus otherwise can turn it off.
const ring = document.createElement("style");
ring.textContent = ":where(:focus-visible) { outline: 2px solid #2e8b57; outline-offset: 2px; }";
document.head.append(ring);

export const isSeen = (element: Element): boolean =>
  element.getClientRects().length > 0 && !element.closest("[aria-hidden=true]");

/** What the keyboard reaches inside, in its order. */
export function stops(scope: HTMLElement): HTMLElement[] {
  return [...scope.querySelectorAll<HTMLElement>(reachable)].filter(
    (element) => element.tabIndex >= 0 && isSeen(element),
  );
}
