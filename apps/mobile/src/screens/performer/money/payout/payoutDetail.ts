import type { PayoutDetailResponse, PayoutFailureCode } from "@quorvel/contract/payouts";
import type { NpdReceiptStatus } from "@quorvel/contract/receipts";
import { fill } from "#/i18n/fill";
import { payout_detail } from "#/i18n/ru/mode/performer/payout_detail";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import type { State } from "#/ui/kit/StateMark";
import {
  comingStatus,
  formatRuDate,
  formatRuDateTime,
  type PayoutDisplayStatus,
} from "./payoutCard";

/* How an opened payout stands, by its own record. `usePayout` adds what only the list knows. */

export type DetailStatus = Exclude<PayoutDisplayStatus, "awaiting_smz">;

export function deriveDetailStatus(
  { paidAt, status, holdCategory, holdMs, expectedAt, failureCode }: PayoutDetailResponse,
  now: number,
): DetailStatus {
  if (paidAt !== null) return "paid";
  if (status === "cancelled" || status === "failed") return status;
  if (holdCategory === "blocked" || (failureCode && pauses.includes(failureCode))) return "paused";
  return comingStatus(holdMs !== null && holdMs > 0, expectedAt, now);
}

/** Why the money hasn't come yet, or when it came. */
export function renderDetailSubline(
  { paidAt, expectedAt }: PayoutDetailResponse,
  status: DetailStatus,
): string {
  const texts = wallet.subline;
  switch (status) {
    case "paid":
      return fill(texts.paid_at, { date: formatRuDateTime(paidAt) });
    case "held":
      return fill(texts.held_until, { date: formatRuDate(expectedAt) });
    case "in_flight":
      return expectedAt
        ? fill(texts.expected_on, { date: formatRuDate(expectedAt) })
        : texts.expected_soon;
    default:
      return texts[status];
  }
}

export const statusLooks = {
  paid: { tone: "done", icon: "check" },
  in_flight: { tone: "wait", icon: "clock" },
  held: { tone: "wait", icon: "lock" },
  paused: { tone: "stop", icon: "pause" },
  failed: { tone: "stop", icon: "x" },
  cancelled: { tone: "over", icon: "x" },
} as const;

const { failure } = payout_detail;

const failureTexts: Record<PayoutFailureCode, string> = {
  PAYOUT_BLOCKED_SELFIE_PENDING: failure.selfie_pending,
  PAYOUT_BLOCKED_FAST_CYCLE: failure.fast_cycle,
  fast_cycle_block: failure.fast_cycle,
  HOLD_BLOCKED: failure.hold_blocked,
  CHARGEBACK: failure.chargeback,
  CHARGEBACK_DURING_FLIGHT: failure.chargeback,
  CHARGEBACK_AFTER_COMPLETION: failure.chargeback,
  ADMIN_CANCELLED: failure.admin_cancelled,
  manual_rejected_by_admin: failure.manual_rejected,
  UNKNOWN: failure.generic,
};

/** These codes only pause the payout: people read "Задержка", not that it failed. */
const pauses: readonly PayoutFailureCode[] = [
  "PAYOUT_BLOCKED_SELFIE_PENDING",
  "PAYOUT_BLOCKED_FAST_CYCLE",
  "fast_cycle_block",
  "HOLD_BLOCKED",
];

/** Once the money has arrived, it no longer matters why the payout was paused. */
export const shouldShowFailure = (
  code: PayoutFailureCode | null,
  status: DetailStatus,
): code is PayoutFailureCode => code !== null && !(status === "paid" && pauses.includes(code));

export const localizeFailureCode = (code: PayoutFailureCode): string => failureTexts[code];

export const formatAddress = ({ addressText, addressDetails }: PayoutDetailResponse): string =>
  addressDetails?.trim() ? `${addressText}, ${addressDetails}` : addressText;

const chek = payout_detail.npd_chek;

export const receiptStates: Record<NpdReceiptStatus, { state: State; text: string }> = {
  registering: { state: "wait", text: chek.status_registering },
  awaiting_self: { state: "todo", text: chek.status_awaiting },
  self_confirmed: { state: "done", text: chek.status_self_confirmed },
  registered: { state: "done", text: chek.status_registered },
  cancelled: { state: "none", text: "Чек аннулирован." },
  failed: { state: "stop", text: "Чек не сформировался. Уточните детали в поддержке." },
};
