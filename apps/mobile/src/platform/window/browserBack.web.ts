import { pressBackKey } from "./backKey";

/** Marks an entry of the application's own as long as it is the last one. */
const lastEntry = () => `application ${history.length}`;

/**
 * Puts an entry of the application's own on top of the browser's history. What a page in a frame has
 * left there would swallow a press of the back button each.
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
    // The way forward again, or a link behind the address.
    if (history.state === lastEntry() || location.hash !== "") return;
    if (pressBackKey() || goBack()) history.forward();
    else history.back();
  };
  // Browsers pass over entries that a page adds before anybody has touched it.
  const touches = ["pointerup", "keydown"] as const;
  for (const touch of touches) document.addEventListener(touch, coverHistory, true);
  window.addEventListener("popstate", hear);
  return () => {
    for (const touch of touches) document.removeEventListener(touch, coverHistory, true);
    window.removeEventListener("popstate", hear);
  };
}
