/*
 * Turns a task's status and payout status into the badge's text and colours. The text table and
 * the tone table share one set of keys, so a text added without a tone fails the type check.
 */
import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { shifts } from "#/i18n/ru/mode/performer/shifts";
import { type TagTone, tagLooks } from "#/ui/kit/tagLooks";
import type { ColorTokens } from "#/ui/theme";

const tones: Record<keyof typeof shifts.status, TagTone> = {
  accepted: "brand",
  in_progress: "success",
  pending_review: "payout",
  disputed: "danger",
  completed: "brand",
  paid_out: "payout",
  paid_out_pending: "payout",
  refunded: "danger",
  expired: "neutral",
  cancelled_by_customer: "neutral",
  cancelled_by_performer: "neutral",
  resolved_for_performer: "payout",
  resolved_partial: "payout",
  resolved_for_customer: "danger",
};

type Task = Pick<TasksMyActiveItem, "status" | "payoutStatus">;

/** How a task stands for its performer. Short intermediate states have no badge. */
export function renderStatusBadge({ status, payoutStatus }: Task, colors: ColorTokens) {
  if (status === "draft" || status === "published" || status === "confirming") return undefined;
  // A payout counts as made only when payoutStatus is "completed". With "paid_out" and "pending",
  // the key becomes "paid_out_pending", which has its own text.
  const shown = status === "paid_out" && payoutStatus !== "completed" ? "paid_out_pending" : status;
  return { text: shifts.status[shown], tone: tagLooks[tones[shown]](colors) };
}
