import { stops } from "./stops.web";

/** Where the keyboard stood last, what it could reach then, and which of that came before. */
let place: HTMLElement | undefined;
let known: HTMLElement[] = [];
let before: HTMLElement[] = [];

/** The keyboard goes on here, as soon as it can. */
export function keepFocus(element: HTMLElement): void {
  place = element;
  known = stops(document.body);
  before = known.filter(
    (stop) => stop.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING,
  );
}

const isLost = () => !document.activeElement || document.activeElement === document.body;

/**
 * A button that gets disabled or removed by its own press loses the keyboard's focus. It gets it
 * back, or what has taken its place does.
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
  // A new screen, or a dialog that closes, says itself where the keyboard goes on.
  timer = setTimeout(findPlace, 100);
});

const hearFocus = ({ target }: FocusEvent) => keepFocus(target as HTMLElement);

/** From the first press of Tab on. */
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
