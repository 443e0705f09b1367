/** How far the marketplace's clock is ahead of this phone's, as its answers told. */
let ahead = 0;
/**
 * The phone's time at which `performance.now()` was 0. It changes when the clock is set, or when
 * the phone has slept.
 */
let began = Number.NaN;
let keep = (_: number): void => {};

/** Begins with the difference that was stored last time; `onChange` stores a new one. */
export function startServerClock(known: number, onChange: (ahead: number) => void): void {
  ahead = known;
  keep = onChange;
}

/**
 * `date` is the header "Date" of an answer. It has whole seconds, and is older than now by the time
 * on the way or in a cache. So of several answers the largest difference is the best, as long as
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
 * The marketplace's time at the given time of the phone, or now. The clocks of phones are off by
 * minutes, some by whole hours.
 */
export const serverNow = (byPhone = Date.now()): Date => new Date(byPhone + correction());

const BY_PHONE_MS = 60_000;

/**
 * The marketplace's time of a position that the system has just found. The system takes it from the
 * phone's clock, which needs the correction, or from the satellites, whose time is right.
 */
export const serverTimeOf = (noted: number): Date =>
  new Date(noted + (Math.abs(noted - Date.now()) < BY_PHONE_MS ? correction() : 0));
