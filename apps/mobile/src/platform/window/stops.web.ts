const reachable =
  "a[href], button:not([disabled]), input:not([disabled]), textarea:not([disabled]), iframe, [tabindex='0']";

// One focus ring for everything that the keyboard can reach. `:where` adds no specificity, so a
// field that shows its focus otherwise can turn the ring off.
const ring = document.createElement("style");
ring.textContent = ":where(:focus-visible) { outline: 2px solid #2e8b57; outline-offset: 2px; }";
document.head.append(ring);

export const isSeen = (element: Element): boolean =>
  element.getClientRects().length > 0 && !element.closest("[aria-hidden=true]");

/** The elements inside `scope` that the Tab key reaches, in its order. */
export function stops(scope: HTMLElement): HTMLElement[] {
  return [...scope.querySelectorAll<HTMLElement>(reachable)].filter(
    (element) => element.tabIndex >= 0 && isSeen(element),
  );
}
