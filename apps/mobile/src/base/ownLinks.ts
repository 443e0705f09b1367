import { ENV } from "./env";

/** Links made inside the application begin like this, in production and elsewhere. */
export const INSIDE_PREFIX = "quorvel://";

/** What our own links begin with; the rest is a path. */
export const ownPrefixes = [INSIDE_PREFIX, `${ENV.webOrigin}/`];

export const isOwnLink = (link: string): boolean =>
  ownPrefixes.some((start) => link.startsWith(start));
