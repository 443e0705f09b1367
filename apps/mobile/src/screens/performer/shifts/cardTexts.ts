import type { TasksMyActiveItem } from "@quorvel/contract/task-lists";
import { fill } from "#/i18n/fill";
import { formatAboutPrice } from "#/i18n/money";
import { shifts } from "#/i18n/ru/mode/performer/shifts";
import { formatDurationMs, parseScheduledAtUtc } from "#/i18n/schedule";
import type { ColorToken } from "#/ui/theme";
import { arrivalWindowMs } from "../cards/countdown";
import { isPaid, isPayComing } from "../isPaid";

type Countdown = { text: string; color: ColorToken };

/** How long the performer works already, or has until the start or the end of a delivery. */
export function renderCountdown(item: TasksMyActiveItem, now: number): Countdown | undefined {
  const { status, startedAt, deliveryWindowEnd } = item;
  if (status !== "accepted" && status !== "in_progress") return undefined;
  if (status === "in_progress" && startedAt) {
    // The phone's clock may be behind the server's.
    const label = formatDurationMs(Math.max(0, now - Date.parse(startedAt)));
    return { text: fill(shifts.countdown_elapsed, { label }), color: "success" };
  }

  const target = deliveryWindowEnd
    ? new Date(deliveryWindowEnd)
    : parseScheduledAtUtc(item.scheduledDate, item.scheduledTime);
  const left = target.getTime() - now;
  // In the list's contract the schedule may be any text.
  if (Number.isNaN(left)) return undefined;
  const isOverdue = left < 0;
  const label = formatDurationMs(left);
  const text = deliveryWindowEnd
    ? `${isOverdue ? "Срок доставки прошёл" : "До конца доставки"}: ${label}`
    : fill(isOverdue ? shifts.countdown_overdue : shifts.countdown_in, { label });
  const color = isOverdue ? "danger" : left < arrivalWindowMs ? "brandPrimary" : "textPrimary";
  return { text, color };
}

/** The performer's money for the task: expected, received or lost. */
export function amountOf(item: TasksMyActiveItem, isHistory: boolean) {
  const { status, payoutStatus } = item;
  const amount = formatAboutPrice(item.performerNetKop ?? item.pricePerformerKop);
  if (!isHistory) return { label: shifts.card_net_label, amount };
  const isEarned = isPaid(status) || isPayComing(status);
  if (!isEarned || payoutStatus === "cancelled") {
    return { label: shifts.card_net_label_lost, amount: "—", isLost: true };
  }
  // The status of a decided dispute doesn't tell whether the money has arrived.
  const isOnItsWay =
    status !== "paid_out" && (payoutStatus === "pending" || payoutStatus === "failed");
  return isPayComing(status) || isOnItsWay
    ? { label: shifts.card_net_label, amount }
    : { label: shifts.card_net_label_history, amount };
}
