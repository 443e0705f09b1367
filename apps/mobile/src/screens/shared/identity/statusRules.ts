import type { LegalEntityResponse } from "@quorvel/contract/business";
import type {
  IdentityVerificationStatus,
  IdentityVerificationStatusResponse,
  RejectionReasonCode,
} from "@quorvel/contract/identity-verification";
import { fill } from "#/i18n/fill";
import { identity } from "#/i18n/ru/mode/performer/identity";
import type { IconName } from "#/ui/kit/Icon";
import type { State } from "#/ui/kit/StateMark";

const texts = identity.status;

type Answer = IdentityVerificationStatusResponse;
export type DisplayStatus = IdentityVerificationStatus | "none";

/** Without an application there is no status. */
export const displayStatus = ({ verification }: Answer): DisplayStatus =>
  verification?.status ?? "none";

/** An application is under review or approved, so no photos are needed. */
export function isSubmitted(answer: Answer | undefined): boolean {
  const status = answer?.verification?.status;
  return status === "pending" || status === "under_review" || status === "approved";
}

/** The colour and the text of each status. */
export const statusBadge: Record<DisplayStatus, { state: State; text: string }> = {
  pending: { state: "wait", text: texts.status_pending },
  under_review: { state: "wait", text: texts.status_under_review },
  approved: { state: "done", text: texts.status_approved },
  rejected: { state: "stop", text: texts.status_rejected },
  re_verification_required: { state: "todo", text: texts.status_reverify },
  none: { state: "none", text: texts.status_none },
};

type Hero = { icon: IconName; title: string; body: string };

const pending: Hero = { icon: "clock", title: texts.pending_title, body: texts.pending_body };

export const heroes: Record<DisplayStatus, Hero> = {
  pending,
  under_review: pending,
  approved: { icon: "shield-check", title: texts.approved_title, body: texts.approved_body },
  rejected: { icon: "alert-triangle", title: texts.rejected_title, body: texts.rejected_body },
  re_verification_required: {
    icon: "shield-check",
    title: texts.status_reverify,
    body: texts.reverify_body,
  },
  none: { icon: "shield-check", title: texts.none_title, body: texts.none_body },
};

/**
 * What an approved check means to a customer. `profile` is null for a customer without a business,
 * and undefined while it isn't loaded.
 */
export function customerApprovedBody(profile: LegalEntityResponse | null | undefined): string {
  if (profile === undefined) return texts.customer_verified_body;
  if (profile === null) return texts.customer_approved_body;
  const { status, kind, suspension } = profile.business;
  // The business is suspended, and its own screen says why.
  if (suspension) return texts.customer_verified_body;
  if (status === "pending") return texts.customer_business_pending_body;
  if (status === "rejected") return texts.customer_business_rejected_body;
  return kind === "ip" ? texts.customer_ip_approved_body : texts.customer_org_approved_body;
}

const DAY_MS = 24 * 60 * 60_000;

/** How long an approved check is valid. Undefined if it needn't be repeated. */
export function expiryOf(
  { verification, expiresAt }: Answer,
  now: number,
): { text: string; isNear: boolean } | undefined {
  const left = Date.parse(expiresAt ?? "") - now;
  if (verification?.status !== "approved" || Number.isNaN(left)) return undefined;
  const days = Math.round(left / DAY_MS);
  if (days <= 0) return { text: texts.expired, isNear: true };
  if (days < 30) return { text: texts.expires_soon, isNear: true };
  return { text: fill(texts.expires_in, { days }), isNear: false };
}

export function formatDate(at: string | null): string {
  const date = new Date(at ?? "");
  if (Number.isNaN(date.getTime())) return "—";
  return date.toLocaleDateString("ru-RU", { day: "numeric", month: "short", year: "numeric" });
}

type Rejection = {
  code: RejectionReasonCode;
  text?: string | null;
  /** The user has sent new photos since. */
  isPast?: boolean;
};

/** Why the photos were rejected or, while new ones are under review, why the earlier ones were. */
export function rejectionOf({ verification, lastRejection }: Answer): Rejection | undefined {
  if (verification?.status === "rejected") {
    const { rejectionReasonCode: code, rejectionReasonText: text } = verification;
    return code ? { code, text } : undefined;
  }
  const isWaiting = verification !== null && statusBadge[verification.status].state === "wait";
  return isWaiting && lastRejection
    ? { code: lastRejection.rejectionReasonCode, isPast: true }
    : undefined;
}
