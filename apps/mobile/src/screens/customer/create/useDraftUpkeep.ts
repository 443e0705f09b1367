import { useEffect, useLayoutEffect } from "react";
import { shouldResetStaleDraft, useCustCreateDraft } from "./draft";
import { normalizeRoutePickups, seedRoute } from "./routePoints";
import { formatDay, readDay } from "./schedule";
import type { TaskKind } from "./taskKind";

/** Drops from the draft what time or another choice has made impossible. */
export function useDraftUpkeep({ routeMode, hourly }: TaskKind, hasCredit: boolean): void {
  // Before the first frame: an old draft must not flash up.
  useLayoutEffect(openDraft, []);

  const routePoints = useCustCreateDraft((draft) => draft.routePoints);
  useEffect(() => {
    if (!routeMode) return;
    const kept = routePoints.length > 0 ? normalizeRoutePickups(routePoints) : seedRoute();
    if (kept !== routePoints) useCustCreateDraft.getState().set("routePoints", kept);
  }, [routeMode, routePoints]);

  const estimatedHours = useCustCreateDraft((draft) => draft.estimatedHours);
  useEffect(() => {
    if (hourly && estimatedHours && !Number.isInteger(Number(estimatedHours))) {
      useCustCreateDraft.getState().set("estimatedHours", "");
    }
  }, [hourly, estimatedHours]);

  const useCredit = useCustCreateDraft((draft) => draft.useCredit);
  useEffect(() => {
    if (useCredit && !hasCredit) useCustCreateDraft.getState().set("useCredit", false);
  }, [useCredit, hasCredit]);
}

function openDraft() {
  const { reset, set, ...draft } = useCustCreateDraft.getState();
  const now = new Date();
  if (shouldResetStaleDraft({ lastTouchedAt: draft._lastTouchedAt, draft, now: now.getTime() })) {
    reset();
    return;
  }
  const date = readDay(draft.scheduledDate);
  if (date && date < readDay(formatDay(now))) {
    set("scheduledDate", "");
    set("scheduledTime", "");
  }
}
