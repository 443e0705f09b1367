/** A page can't find out which applications there are; opening their links in vain shows an empty one. */
export const canOpenLink = async (address: string): Promise<boolean> => /^https?:/.test(address);
