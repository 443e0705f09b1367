import type { ActivePayoutItem, PayoutHistoryItem } from "@quorvel/contract/payouts";
import { formatDayShortMonth, formatTime } from "#/i18n/schedule";
import { type TagTone, tagLooks } from "#/ui/kit/tagLooks";
import type { ColorTokens } from "#/ui/theme";

/*
 * How a payout stands in the lists, in this application's own words. "paused" is what people read
 * as "Задержка": the money is late.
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

function activeState(item: ActivePayoutItem): State {
  const { expectedAt, isHeld } = item;
  if (item.status === "cancelled") return plain("cancelled");
  if (pausedWorkflows.includes(item.workflowState)) return plain("paused");
  if (isHeld && item.holdCategory === "blocked") return plain("paused");
  if (expectedAt === null) {
    return { status: "in_flight", sublineKey: "expected_soon", sublineDate: null };
  }
  return isHeld
    ? { status: "held", sublineKey: "held_until", sublineDate: expectedAt }
    : { status: "in_flight", sublineKey: "expected_on", sublineDate: expectedAt };
}

/** `awaitingSmz`: the performer has to register as self-employed before money can reach them. */
export function deriveActiveModel(item: ActivePayoutItem, awaitingSmz = false): PayoutCardModel {
  const state = activeState(item);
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
