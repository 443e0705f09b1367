import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { formatRubExact } from "#/i18n/money";
import { performerNetForShareKop } from "#/screens/shared/task/settlement";

/** Digits alone, and no more of them than a share has. */
export const editShare = (text: string): string => text.replace(/\D/g, "").slice(0, 2);

/** From 1 to 99 percent; null for anything else. */
export function readShare(text: string): number | null {
  const share = /^\d{1,2}$/.test(text) ? Number(text) : 0;
  return share > 0 ? share : null;
}

/** What the performer gets when the task is settled for a part of its price. */
export const netOfShare = (task: TaskPerformerAcceptedView, share: number): string =>
  formatRubExact(
    performerNetForShareKop({
      share,
      pricePerformerKop: task.pricePerformerKop,
      serviceFeePct: task.performerFeeRate,
    }),
  );
