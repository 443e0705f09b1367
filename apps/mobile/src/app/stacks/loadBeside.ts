type Load = (() => Promise<unknown>) | undefined;

/**
 * Brings flows while people look at their stack's first screen: what they open next is there at once,
 * and in a browser also without a network.
 */
export function loadBeside(flows: readonly Load[]): void {
  setTimeout(() => {
    for (const load of flows) load?.().catch(() => {});
  }, 1_000);
}
