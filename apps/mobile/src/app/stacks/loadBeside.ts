type Load = (() => Promise<unknown>) | undefined;

/**
 * Loads the code of further screens while the user looks at the first one. They then open at once,
 * and in a browser also without a network.
 */
export function loadBeside(flows: readonly Load[]): void {
  setTimeout(() => {
    for (const load of flows) load?.().catch(() => {});
  }, 1_000);
}
