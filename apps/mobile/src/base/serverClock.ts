/** How far the marketplace's clock is ahead of this phone's, as its answers told. */
let ahead = 0;
/** By the phone's clock, when it began to tick. Another moment: the clock was set, or has slept. */
let began = Number.NaN;
let keep = (_: number): void => {};

/** With what was known when the application ended. `onChange` hears of anything else. */
export function startServerClock(known: number, onChange: (ahead: number) => void): void {
  ahead = known;
  keep = onChange;
}

/**
 * `date` is an answer's own line "Date". It leaves out parts of a second and is old by the way it
 * came, or by the time that it was kept somewhere, so the largest of several is the best, as long as
 * nobody sets the phone's clock.
 */
export function noteServerTime(date: string | null): void {
  const now = Date.now();
  const found = Date.parse(date ?? "") - now;
  if (Number.isNaN(found)) return;
  const beginning = now - performance.now();
  const best = Math.abs(beginning - began) < 2_000 ? Math.max(found, ahead) : found;
  if (Math.abs(best - ahead) > 2_000) keep(best);
  ahead = best;
  began = beginning;
}

const SLACK_MS = 5_000;

const correction = (): number => (Math.abs(ahead) > SLACK_MS ? ahead : 0);

/**
 * The moment by the marketplace's clock, now or at another time by the phone's: phones are off by
 * minutes, and by whole hours.
 */
export const serverNow = (byPhone = Date.now()): Date => new Date(byPhone + correction());

const BY_PHONE_MS = 60_000;

/**
 * The same for a moment that the system has just noted. Satellites bring a time of their own, which is
 * right whatever the phone's clock says.
 */
export const serverTimeOf = (noted: number): Date =>
  new Date(noted + (Math.abs(noted - Date.now()) < BY_PHONE_MS ? correction() : 0));
