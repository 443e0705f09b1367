/** The bank's pages come over an encrypted line only, the first as well as those it leads to. */
export const isAllowedPaymentUrl = (url: string): boolean => /^https:\/\//i.test(url);
