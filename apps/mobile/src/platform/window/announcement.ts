/** Android and browsers read out changes in a live region by themselves. */
export function useAnnouncement(_text: unknown): void {}
