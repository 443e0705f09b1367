/* How far around a performer tasks are searched, in metres. */

/** Used while the performer's own radius isn't known. */
export const DEFAULT_SEARCH_RADIUS_M = 5_000;
export const MIN_SEARCH_RADIUS_M = 500;
/** The largest that can be saved; a map may look farther. */
export const MAX_SEARCH_RADIUS_M = 30_000;
export const SEARCH_RADIUS_PRESETS_M: readonly number[] = [3_000, 5_000, 10_000, 15_000, 30_000];

/** "500 м", "5 км" */
export const formatRadiusKm = (metres: number): string =>
  metres < 1000 ? `${metres} м` : `${Math.round(metres / 1000)} км`;

/** The radii to choose from; the current one is always among them. */
export const searchRadiusOptions = (current: number): { key: string; label: string }[] =>
  [...new Set([...SEARCH_RADIUS_PRESETS_M, current])]
    .sort((a, b) => a - b)
    .map((metres) => ({ key: String(metres), label: formatRadiusKm(metres) }));
