/**
 * The bank's pages and the marketplace's papers have https addresses. In the sandbox these name
 * hosts that don't exist, and it serves their pages itself, beside this page, in folders of these
 * names.
 */
const played = /^https:\/\/(bank|documents)\.quorvel\.example\//;

/** Turns such an address into one that the browser can load, and leaves any other as it is. */
export const reachable = (address: string): string => address.replace(played, "/$1/");
