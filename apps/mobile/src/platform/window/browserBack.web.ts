import { pressBackKey } from "./backKey";

const OWN_ENTRY = "application";

/**
 * Makes the browser's back button what the back key is on a phone: it closes what lies on top, then
 * goes back a screen, and leaves the page once nothing is left. For that, an entry of the
 * application's own stands above the page's in the browser's history and is returned to.
 */
export function onBrowserBack(goBack: () => boolean): () => void {
  const addEntry = () => {
    if (history.state !== OWN_ENTRY) history.pushState(OWN_ENTRY, "");
  };
  const hear = () => {
    // The way forward again, or a link behind the address.
    if (history.state === OWN_ENTRY || location.hash !== "") return;
    if (pressBackKey() || goBack()) history.forward();
    else history.back();
  };
  // Browsers pass over entries that a page adds before anybody has touched it.
  const touches = ["pointerup", "keydown"] as const;
  for (const touch of touches) document.addEventListener(touch, addEntry, true);
  window.addEventListener("popstate", hear);
  return () => {
    for (const touch of touches) document.removeEventListener(touch, addEntry, true);
    window.removeEventListener("popstate", hear);
  };
}
