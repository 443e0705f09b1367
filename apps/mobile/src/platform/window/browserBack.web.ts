import { pressBackKey } from "./backKey";

/** The state of the application's own history entry. It changes once another entry follows. */
const lastEntry = () => `application ${history.length}`;

/**
 * Puts an entry of the application's own on top of the browser's history. Otherwise each entry that
 * a page in a frame has left there would swallow a press of the back button.
 */
export function coverHistory(): void {
  if (history.state === lastEntry()) return;
  history.pushState(null, "");
  history.replaceState(lastEntry(), "");
}

/**
 * Makes the browser's back button what the back key is on a phone: it closes what lies on top, then
 * goes back a screen, and leaves the page once nothing is left. For that, an entry of the
 * application's own stands above the page's in the browser's history and is returned to.
 */
export function onBrowserBack(goBack: () => boolean): () => void {
  const hear = () => {
    // Not a step back: `history.forward()` below, or a link in the page's address.
    if (history.state === lastEntry() || location.hash !== "") return;
    if (pressBackKey() || goBack()) history.forward();
    else history.back();
  };
  // Browsers skip history entries that a page adds before the user has touched it.
  const touches = ["pointerup", "keydown"] as const;
  for (const touch of touches) document.addEventListener(touch, coverHistory, true);
  window.addEventListener("popstate", hear);
  return () => {
    for (const touch of touches) document.removeEventListener(touch, coverHistory, true);
    window.removeEventListener("popstate", hear);
  };
}
