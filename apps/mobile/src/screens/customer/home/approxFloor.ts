/** A count rounded down to a round number: 50 for 57, 1200 for 1299. Below 20 it stays exact. */
export function approxFloor(count: number): number {
  if (!Number.isFinite(count) || count <= 0) return 0;
  const whole = Math.floor(count);
  if (whole < 20) return whole;
  const step = whole < 1000 ? 10 : 100;
  return Math.floor(whole / step) * step;
}
