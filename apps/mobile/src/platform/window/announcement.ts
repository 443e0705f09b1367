/** Android and browsers read out by themselves what changes in a live region. */
export function useAnnouncement(_text: unknown): void {}
