import type { IdentityVerificationStatusResponse } from "@quorvel/contract/identity-verification";
import type { MeResponse } from "@quorvel/contract/me";
import type { PerformerWorkMode } from "@quorvel/contract/tax-status";
import { fill } from "#/i18n/fill";
import { profile as texts } from "#/i18n/ru/mode/performer/profile";
import { isOnNpd, workModeLabels } from "../workMode";

/* What a performer has to prove before they can take tasks, and how far they are. */

export type CheckStatus = "ok" | "pending" | "off";

export type Check = { label: string; subtitle?: string; status: CheckStatus };

type Identity = IdentityVerificationStatusResponse | undefined;

export const isIdentityVerified = (identity: Identity, user: MeResponse): boolean =>
  Boolean(identity?.identityVerifiedAt ?? user.identityVerifiedAt);

export function passportCheck(identity: Identity, user: MeResponse): Check {
  const review = identity?.verification?.status;
  const isInReview = review === "pending" || review === "under_review";
  const status = isIdentityVerified(identity, user) ? "ok" : isInReview ? "pending" : "off";
  return { label: texts.verification_passport, status };
}

/** For each declared way to work, the verified ones that confirm it. */
const fitting: Record<PerformerWorkMode, readonly PerformerWorkMode[]> = {
  self_employed: ["self_employed", "ip_npd"],
  ip_npd: ["ip_npd"],
  ip: ["ip", "ip_npd"],
};

export function taxCheck(
  mode: PerformerWorkMode,
  verifiedMode: PerformerWorkMode | null | undefined,
  npdStatus: MeResponse["npdStatus"],
): Check {
  const isConfirmed = verifiedMode && fitting[mode].includes(verifiedMode);
  const isAsked = isOnNpd(mode) && npdStatus === "pending";
  const status = isConfirmed ? "ok" : isAsked ? "pending" : "off";
  if (mode !== "self_employed") return { label: workModeLabels[mode], status };
  return { label: texts.verification_smz, subtitle: texts.verification_smz_sub, status };
}

const FIRST_SELFIES = 3;

export function selfieCheck(passed: number): Check {
  const label = texts.verification_selfie;
  const left = FIRST_SELFIES - passed;
  if (left <= 0) return { label, subtitle: texts.verification_selfie_sub_done, status: "ok" };
  if (passed === 0) return { label, subtitle: texts.verification_selfie_sub_start, status: "off" };
  const subtitle = fill(texts.verification_selfie_sub_progress, { n: left });
  return { label, subtitle, status: "pending" };
}
