import type { Links } from "./links.types";

/**
 * In the browser a link stands behind the page's address, at the start and later alike:
 * /#quorvel://tasks/… . It is taken off when read, so a reload does not open it again and the same
 * link works twice.
 */
function take(): string | null {
  const link = location.hash.slice(1);
  if (!link.includes("://")) return null;
  history.replaceState(history.state, "", location.pathname + location.search);
  return link;
}

const initial = take();

export const links: Links = {
  // Another may have come while the application started.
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
