type Handler = () => boolean;
const handlers: Handler[] = [];

function hear(event: KeyboardEvent) {
  if (event.key !== "Escape" || event.defaultPrevented || event.isComposing) return;
  if (pressBackKey()) event.preventDefault();
}

/** Plays a press of the back key; true when a subscriber has handled it. */
export const pressBackKey = (): boolean => handlers.toReversed().some((handle) => handle());

/**
 * In a browser, Escape is the back key. Text fields don't pass their keys on, so it is heard in the
 * capture phase.
 */
export function onBackKey(handle: Handler): () => void {
  if (handlers.length === 0) document.addEventListener("keydown", hear, true);
  handlers.push(handle);
  return () => {
    const at = handlers.lastIndexOf(handle);
    if (at >= 0) handlers.splice(at, 1);
    if (handlers.length === 0) document.removeEventListener("keydown", hear, true);
  };
}
