import { formatDuration } from "#/i18n/clock";

/** How long before the start a performer may already mark the arrival, in milliseconds. */
export const arrivalWindowMs = 30 * 60_000;

type CountdownPhase = "pre-active" | "pre-start" | "overdue";

/** "pre-start" is the arrival window. */
export function computeCountdown(now: number, target: Date): CountdownPhase {
  const left = target.getTime() - now;
  if (left <= 0) return "overdue";
  return left <= arrivalWindowMs ? "pre-start" : "pre-active";
}

/** Minutes and seconds to a deadline: "1:05", and "0:00" after it. */
export const formatLeft = (leftMs: number): string => formatDuration(Math.max(0, leftMs));
