import type { Links } from "./links.types";

/**
 * In a browser a link is the part of the page's address after "#": /#quorvel://tasks/… . It is
 * removed when it is read, so that a reload doesn't open it again and the same link works twice.
 */
function take(): string | null {
  const link = location.hash.slice(1);
  if (!link.includes("://")) return null;
  history.replaceState(history.state, "", location.pathname + location.search);
  return link;
}

const initial = take();

export const links: Links = {
  // Another link may have come while the application started.
  getInitial: async () => take() ?? initial,
  onLink(listener) {
    const tell = () => {
      const link = take();
      if (link !== null) listener(link);
    };
    window.addEventListener("hashchange", tell);
    return () => window.removeEventListener("hashchange", tell);
  },
};
