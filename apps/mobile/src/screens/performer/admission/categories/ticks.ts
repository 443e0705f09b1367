/**
 * What was ticked (true) and unticked here and not saved yet, the latest last. Kept apart from the
 * saved choice: that one may be read again, or change on another device, and the ticks stay.
 */
export type Ticks = ReadonlyMap<string, boolean>;

/** The saved ones first, then those that were ticked, in the order of the ticks. */
export const chosenWith = (saved: readonly string[], ticks: Ticks): string[] => [
  ...saved.filter((code) => !ticks.has(code)),
  ...[...ticks].flatMap(([code, isTicked]) => (isTicked ? [code] : [])),
];

export function withTick(ticks: Ticks, code: string, isTicked: boolean): Ticks {
  const next = new Map(ticks);
  next.delete(code);
  return next.set(code, isTicked);
}

export const isSameChoice = (saved: readonly string[], chosen: readonly string[]): boolean =>
  saved.length === chosen.length && saved.every((code) => chosen.includes(code));
