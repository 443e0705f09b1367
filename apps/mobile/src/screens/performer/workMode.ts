import type { PerformerWorkMode, PerformerWorkModeState } from "@quorvel/contract/tax-status";

/* How a performer works and pays taxes. */

export const workModeLabels: Record<PerformerWorkMode, string> = {
  self_employed: "Самозанятый",
  ip_npd: "ИП на НПД",
  ip: "ИП",
};

/** What the performer declared, else what the tax service says, else the most common mode. */
export const effectiveWorkMode = (
  state: Pick<PerformerWorkModeState, "declaredMode" | "verifiedMode"> | undefined,
): PerformerWorkMode => state?.declaredMode ?? state?.verifiedMode ?? "self_employed";

/** Whether the performer pays the professional-income tax (NPD). */
export const isOnNpd = (mode: PerformerWorkMode): boolean => mode !== "ip";
export const isEntrepreneur = (mode: PerformerWorkMode): boolean => mode !== "self_employed";
