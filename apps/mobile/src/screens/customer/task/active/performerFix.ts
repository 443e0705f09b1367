import {
  PERFORMER_LOCATION_FRESH_WINDOW_MS,
  type PerformerLocationResponse,
} from "@quorvel/contract/task-lists";
import { fill } from "#/i18n/fill";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { GeoPoint } from "#/ui/geo/distance";

type Fix = GeoPoint & { updatedAt: string };

/** What came live holds until the next, also over a newer answer; a cargo's map takes the newer one. */
export const lastFix = (live: Fix | null, asked: PerformerLocationResponse | undefined) =>
  live ?? (asked?.available ? asked : null);

/** How far the position can be trusted, or why there is none; nothing for a fresh one. */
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
  // Nobody is said to refuse before the marketplace has answered.
  if (!asked || asked.available || asked.reason === "never_shared") {
    return accepted.eta_unavailable_pending;
  }
  return asked.reason === "stale" ? accepted.eta_unavailable_stale : accepted.eta_unavailable;
}
