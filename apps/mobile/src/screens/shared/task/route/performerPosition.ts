import {
  PERFORMER_LOCATION_FRESH_WINDOW_MS,
  PERFORMER_LOCATION_MAX_AGE_MS,
  type PerformerLocationResponse,
} from "@quorvel/contract/task-lists";
import { fill } from "#/i18n/fill";
import { accepted } from "#/i18n/ru/mode/customer/accepted";
import type { PerformerPosition } from "#/realtime/taskEvents";

type Answer = PerformerLocationResponse | undefined;
type Fix = Pick<PerformerPosition, "lat" | "lng" | "updatedAt">;

/** For these two reasons a live position mustn't be shown, either. */
const isWithheld = (answer: Answer): boolean =>
  answer?.available === false &&
  (answer.reason === "consent_denied" || answer.reason === "not_accepted");

/** Where to draw the performer: the newer of the server's answer and the live position. */
export function performerMapPosition(
  answer: Answer,
  live: PerformerPosition | null,
  now: number,
): Fix | null {
  if (isWithheld(answer)) return null;
  const asked = answer?.available ? answer : null;
  const latest = live && !(asked && asked.updatedAt >= live.updatedAt) ? live : asked;
  if (!latest || now - Date.parse(latest.updatedAt) > PERFORMER_LOCATION_MAX_AGE_MS) return null;
  return latest;
}

/** Why there is no position, or how old it is. Null while it is fresh. */
export function positionNote(answer: Answer, fix: Fix | null, now: number): string | null {
  if (!fix) {
    return isWithheld(answer) ? accepted.eta_unavailable : accepted.eta_unavailable_pending;
  }
  const age = now - Date.parse(fix.updatedAt);
  if (!(age >= PERFORMER_LOCATION_FRESH_WINDOW_MS)) return null;
  return fill(accepted.eta_stale_note, { minutes: Math.floor(age / 60_000) });
}
