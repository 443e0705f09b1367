import {
  type PerformerWorkMode,
  type PerformerWorkModeState,
  WORK_MODE_COPY,
} from "@quorvel/contract/tax-status";

const mismatches: Record<PerformerWorkMode, string> = {
  self_employed: "Самозанятость подтверждена. Для режима ИП нужна проверка статуса ИП.",
  ip_npd: "По данным ФНС вы применяете НПД — вы ИП на НПД?",
  ip: WORK_MODE_COPY.npdMismatch,
};

/** Where the tax service's data disagree with what the performer has declared. */
export function workModeNotes(state: PerformerWorkModeState | undefined) {
  const { mismatch = false, verifiedMode, vatRate, vatResetAt } = state ?? {};
  const mayBeOnNpd = mismatch && verifiedMode === "ip_npd";
  const isRateLost = Boolean(vatResetAt) && vatRate === null;
  return {
    mismatch: mismatch && mismatches[verifiedMode ?? "ip"],
    reset: isRateLost &&
      verifiedMode === "ip" && [WORK_MODE_COPY.reset, WORK_MODE_COPY.resetDetails],
    /** The performer only has to confirm it. */
    mayBeOnNpd,
    /** The performer has a question to answer, and may get no tasks until then. */
    isOpen: mismatch || (verifiedMode === "ip" && vatRate === null),
    /** The tax service's data may have changed: a new check may help. */
    isWorthAsking: !mayBeOnNpd && (mismatch || isRateLost),
  };
}
