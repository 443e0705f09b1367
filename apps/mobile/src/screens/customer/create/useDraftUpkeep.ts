import { useEffect, useLayoutEffect } from "react";
import { serverNow } from "#/base/serverClock";
import { localDayKey } from "#/i18n/schedule";
import { otherWindows } from "#/platform/system/otherWindows";
import { hasLapsed, useCustCreateDraft } from "./draft";
import { seedRoute } from "./route/routePoints";
import { readDay } from "./schedule";
import type { TaskKind } from "./taskKind";

// A draft that was published in one window must not be published again in another.
otherWindows.onChange("cust-create-draft", () => void useCustCreateDraft.persist.rehydrate());

/** Removes from the draft what is outdated, or doesn't fit another choice any more. */
export function useDraftUpkeep({ routeMode, hourly }: TaskKind, hasCredit: boolean): void {
  // Before the first frame: an old draft must not flash up.
  useLayoutEffect(() => {
    openDraft();
    return leaveDraft;
  }, []);

  // Selects only whether there is a route: its points change with every letter typed into them.
  const hasRoute = useCustCreateDraft((draft) => draft.routePoints.length > 0);
  useEffect(() => {
    if (routeMode && !hasRoute) useCustCreateDraft.getState().set("routePoints", seedRoute());
  }, [routeMode, hasRoute]);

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
  useCustCreateDraft.setState({ isOpen: true });
  if (hasLapsed(draft)) {
    reset();
    return;
  }
  const date = readDay(draft.scheduledDate);
  if (date && date < localDayKey(serverNow())) {
    set("scheduledDate", "");
    set("scheduledTime", "");
  }
}

/** The draft's age counts from when the form was left, not from the last change. */
function leaveDraft() {
  if (useCustCreateDraft.getState()._lastTouchedAt === null) return;
  useCustCreateDraft.setState({ isOpen: false, _lastTouchedAt: Date.now() });
}
