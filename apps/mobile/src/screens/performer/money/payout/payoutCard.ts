import type { ActivePayoutItem, PayoutHistoryItem } from "@quorvel/contract/payouts";
import { formatDayShortMonth, formatTime } from "#/i18n/schedule";
import { type TagTone, tagLooks } from "#/ui/kit/tagLooks";
import type { ColorTokens } from "#/ui/theme";

/*
 * How a payout stands in the lists. "paused" means that somebody has to check something before the
 * money goes on; people read "Задержка". Each state is also the key of its texts.
 */

export type PayoutDisplayStatus =
  "paid" | "in_flight" | "held" | "awaiting_smz" | "paused" | "failed" | "cancelled";

export type PayoutCardModel = {
  payoutId: string;
  taskTitle: string;
  amountKop: number;
  status: PayoutDisplayStatus;
  sublineKey:
    | "paid_at"
    | "expected_soon"
    | "expected_on"
    | "held_until"
    | "paused"
    | "awaiting_smz"
    | "failed"
    | "cancelled";
  sublineDate: string | null;
};

type State = Pick<PayoutCardModel, "status" | "sublineKey" | "sublineDate">;

const plain = (status: "paused" | "awaiting_smz" | "failed" | "cancelled"): State => ({
  status,
  sublineKey: status,
  sublineDate: null,
});

const pausedWorkflows = ["escalated", "selfie_failed_hold"];

/**
 * A payout is held until its date. From then on it is on its way, even while the server still calls
 * it held. The list and the payout's own page both ask here.
 */
export const comingStatus = (isHeld: boolean, expectedAt: string | null, now: number) =>
  isHeld && expectedAt !== null && now < Date.parse(expectedAt) ? "held" : "in_flight";

function activeState(item: ActivePayoutItem, now: number): State {
  const { expectedAt, isHeld } = item;
  if (item.status === "cancelled") return plain("cancelled");
  if (pausedWorkflows.includes(item.workflowState)) return plain("paused");
  if (isHeld && item.holdCategory === "blocked") return plain("paused");
  const status = comingStatus(isHeld, expectedAt, now);
  if (expectedAt === null) return { status, sublineKey: "expected_soon", sublineDate: null };
  const sublineKey = status === "held" ? "held_until" : "expected_on";
  return { status, sublineKey, sublineDate: expectedAt };
}

/** `awaitingSmz`: the performer has to register as self-employed before money can reach them. */
export function deriveActiveModel(
  item: ActivePayoutItem,
  now: number,
  awaitingSmz = false,
): PayoutCardModel {
  const state = activeState(item, now);
  return {
    ...copied(item),
    ...(awaitingSmz && state.status === "in_flight" ? plain("awaiting_smz") : state),
  };
}

export function deriveHistoryModel(item: PayoutHistoryItem): PayoutCardModel {
  const { status, paidAt, createdAt } = item;
  if (status !== "completed") return { ...copied(item), ...plain(status) };
  return {
    ...copied(item),
    status: "paid",
    sublineKey: "paid_at",
    sublineDate: paidAt ?? createdAt,
  };
}

const copied = ({ payoutId, taskTitle, amountKop }: ActivePayoutItem | PayoutHistoryItem) => ({
  payoutId,
  taskTitle,
  amountKop,
});

const tones: Record<PayoutDisplayStatus, TagTone> = {
  paid: "success",
  in_flight: "brand",
  held: "payout",
  awaiting_smz: "payout",
  paused: "danger",
  failed: "danger",
  cancelled: "neutral",
};

export const pickStatusBadge = (status: PayoutDisplayStatus, colors: ColorTokens) =>
  tagLooks[tones[status]](colors);

const missing = "—";

/** "5 мар." */
export function formatRuDate(iso: string | null): string {
  const at = new Date(iso ?? Number.NaN);
  if (Number.isNaN(at.getTime())) return missing;
  return formatDayShortMonth(at);
}

/** "5 мар., 14:30" */
export function formatRuDateTime(iso: string | null): string {
  const day = formatRuDate(iso);
  return iso === null || day === missing ? missing : `${day}, ${formatTime(iso)}`;
}
