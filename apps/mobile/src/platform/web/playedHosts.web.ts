/**
 * The bank's pages and the marketplace's papers have https addresses, which the sandbox can only
 * have on hosts that don't exist. It serves them itself, beside this page, in folders of these names.
 */
const played = /^https:\/\/(bank|documents)\.quorvel\.example\//;

/** Where a browser finds what such an address names; any other address as it is. */
export const reachable = (address: string): string => address.replace(played, "/$1/");
