type Handler = () => boolean;
const handlers: Handler[] = [];

function hear(event: KeyboardEvent) {
  if (event.key !== "Escape" || event.defaultPrevented || event.isComposing) return;
  if (pressBackKey()) event.preventDefault();
}

/** Whether somebody took the press. */
export const pressBackKey = (): boolean => handlers.toReversed().some((handle) => handle());

/** The browser's back key is Escape. Text fields keep their keys to themselves, hence the capture. */
export function onBackKey(handle: Handler): () => void {
  if (handlers.length === 0) document.addEventListener("keydown", hear, true);
  handlers.push(handle);
  return () => {
    const at = handlers.lastIndexOf(handle);
    if (at >= 0) handlers.splice(at, 1);
    if (handlers.length === 0) document.removeEventListener("keydown", hear, true);
  };
}
