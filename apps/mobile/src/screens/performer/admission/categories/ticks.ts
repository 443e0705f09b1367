/**
 * The categories that were ticked (true) or unticked since the last save, the latest last. They
 * stay when the saved choice is read again or changes on another device.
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
