import {
  PERFORMER_LOCATION_FRESH_WINDOW_MS,
  type PerformerLocationResponse,
} from "@quorvel/contract/task-lists";
import { fill } from "#/i18n/fill";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { GeoPoint } from "#/ui/geo/distance";

type Fix = GeoPoint & { updatedAt: string };

/**
 * A live position stays until the next one, even if the server's answer to a request is newer. The
 * map of a cargo takes the newer one.
 */
export const lastFix = (live: Fix | null, asked: PerformerLocationResponse | undefined) =>
  live ?? (asked?.available ? asked : null);

/** A note on how old the position is, or why there is none. Null for a fresh position. */
export function positionNote(
  fix: Fix | null,
  asked: PerformerLocationResponse | undefined,
  now: number,
): string | null {
  if (fix) {
    const age = now - Date.parse(fix.updatedAt);
    if (!(age >= PERFORMER_LOCATION_FRESH_WINDOW_MS)) return null;
    return fill(accepted.eta_stale_note, { minutes: Math.floor(age / 60_000) });
  }
  // Until the server answers, it isn't known whether the performer refuses to share their position.
  if (!asked || asked.available || asked.reason === "never_shared") {
    return accepted.eta_unavailable_pending;
  }
  return asked.reason === "stale" ? accepted.eta_unavailable_stale : accepted.eta_unavailable;
}
