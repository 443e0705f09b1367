import { fill } from "../../../i18n/fill";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { complete } from "../../../i18n/ru/mode/performer/complete";

const minuteMs = 60_000;

/** How long before the start a performer may already mark the arrival, in milliseconds. */
export const arrivalWindowMs = 30 * minuteMs;

export type CountdownPhase = "pre-active" | "pre-start" | "overdue";

/** "pre-start" is the arrival window. */
export function computeCountdown(now: number, target: Date): CountdownPhase {
  const left = target.getTime() - now;
  if (left <= 0) return "overdue";
  return left <= arrivalWindowMs ? "pre-start" : "pre-active";
}

/** "27 ч 5 мин", for the time to an instant and since it. */
export function formatCountdown(durationMs: number): string {
  const minutes = Math.floor(Math.abs(durationMs) / minuteMs);
  const hours = Math.floor(minutes / 60);
  return hours > 0
    ? fill(accepted.countdown_hours, { h: hours, m: minutes % 60 })
    : fill(accepted.countdown_minutes, { m: minutes });
}

/** What a task is planned to take; in contrast to a countdown whole hours stand alone: "2 ч". */
export function formatEstimatedHours(estimate: number): string {
  const minutes = Math.max(0, Math.round(estimate * 60));
  const h = Math.floor(minutes / 60);
  const m = minutes % 60;
  if (m === 0) return fill(complete.estimated_hours_value, { h });
  return fill(h === 0 ? complete.estimated_hours_minutes_only : complete.estimated_hours_h_m, {
    h,
    m,
  });
}

/** Minutes and seconds to a deadline: "1:05", and "0:00" after it. */
export function formatLeft(leftMs: number): string {
  const seconds = Math.max(0, Math.floor(leftMs / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, "0")}`;
}

/** "740 м", "1.5 км" */
export const formatDistance = (metres: number): string =>
  metres < 1000
    ? fill(accepted.eta_distance_m, { m: Math.round(metres / 10) * 10 })
    : fill(accepted.eta_distance_km, { km: (metres / 1000).toFixed(1) });
