/** Only encrypted pages are allowed: the bank's first one, and all that follow. */
export const isAllowedPaymentUrl = (url: string): boolean => /^https:\/\//i.test(url);
