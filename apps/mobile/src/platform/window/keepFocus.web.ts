import { stops } from "./stops.web";

/** The element that had the focus last, all that could take it then, and those before it. */
let place: HTMLElement | undefined;
let known: HTMLElement[] = [];
let before: HTMLElement[] = [];

/** Gives the focus to this element as soon as it can take it. */
export function keepFocus(element: HTMLElement): void {
  place = element;
  known = stops(document.body);
  before = known.filter(
    (stop) => stop.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING,
  );
}

const isLost = () => !document.activeElement || document.activeElement === document.body;

/**
 * A button that its own press disables or removes loses the focus. This gives the focus back to it,
 * or to the element that has taken its place.
 */
function findPlace() {
  if (!place || !isLost()) return;
  const isCovered = place.isConnected && place.getClientRects().length === 0;
  if (isCovered) return;
  const now = stops(document.body);
  const last = before.findLast((stop) => now.includes(stop));
  const next = now[last ? now.indexOf(last) + 1 : 0];
  if (next === place || !place.isConnected || (next && !known.includes(next))) next?.focus();
}

let timer: ReturnType<typeof setTimeout> | undefined;
const changes = new MutationObserver(() => {
  if (!isLost()) return;
  clearTimeout(timer);
  // Waits a moment, because a new screen or a closing dialog moves the focus itself.
  timer = setTimeout(findPlace, 100);
});

const hearFocus = ({ target }: FocusEvent) => keepFocus(target as HTMLElement);

/** Starts with the first press of Tab. */
export const watchFocus = () => document.addEventListener("keydown", begin, true);

function begin({ key }: KeyboardEvent) {
  if (key !== "Tab") return;
  document.removeEventListener("keydown", begin, true);
  document.addEventListener("focusin", hearFocus);
  document.addEventListener("pointerdown", end, true);
  changes.observe(document.body, {
    subtree: true,
    childList: true,
    attributeFilter: ["disabled", "style"],
  });
}

/** Mouse and touch don't need it, and focusing a field would open a phone's keyboard. */
function end() {
  place = undefined;
  changes.disconnect();
  document.removeEventListener("focusin", hearFocus);
  document.removeEventListener("pointerdown", end, true);
  watchFocus();
}
