import { formatSeconds } from "../../../i18n/clock";
import { fill } from "../../../i18n/fill";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";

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
export const formatLeft = (leftMs: number): string =>
  formatSeconds(Math.max(0, Math.floor(leftMs / 1000)));

/** "740 м", "1.5 км" */
export const formatDistance = (metres: number): string =>
  metres < 1000
    ? fill(accepted.eta_distance_m, { m: Math.round(metres / 10) * 10 })
    : fill(accepted.eta_distance_km, { km: (metres / 1000).toFixed(1) });
