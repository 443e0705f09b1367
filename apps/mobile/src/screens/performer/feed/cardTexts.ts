import type { TasksFeedItem, TasksFeedResponse } from "@quorvel/contract/performer-task-view";
import { fill } from "#/i18n/fill";
import { formatRub } from "#/i18n/money";
import { feed } from "#/i18n/ru/mode/performer/feed";
import { formatLocalDDMM, formatLocalHHmm } from "#/i18n/schedule";
import { plannedWindow } from "#/screens/shared/task/plannedTime";

export type DistanceOrigin = TasksFeedResponse["distanceOrigin"];

const origins: Record<NonNullable<DistanceOrigin>, string> = {
  device: feed.card_distance_from_device,
  home: feed.card_distance_from_home,
  search_point: feed.card_distance_from_map,
};

/** "0.5", "5": kilometres of a radius or of the way to tasks beyond it. */
export const formatKm = (metres: number): string =>
  metres < 1000 ? (metres / 1000).toFixed(1) : String(Math.round(metres / 1000));

/** "~1.2 км от вас · Тверь" */
export function placeText({ distanceM, city }: TasksFeedItem, origin: DistanceOrigin): string {
  const distance =
    distanceM < 1000
      ? fill(feed.card_distance_m, { m: distanceM })
      : fill(feed.card_distance_km, { km: (distanceM / 1000).toFixed(1) });
  const measured = origin ? `${distance} ${origins[origin]}` : distance;
  return city === null ? measured : `${measured} · ${city}`;
}

/** "05.03 · 14:30", or the window of a delivery: "Доставка: 05.03 · 14:30–16:00". */
export function scheduleText({ scheduledAt, deliveryWindowEnd }: TasksFeedItem): string {
  const start = new Date(scheduledAt);
  const text = `${formatLocalDDMM(start)} · ${formatLocalHHmm(start)}`;
  return plannedWindow(text, deliveryWindowEnd);
}

/** What an hourly task comes to: "≈2,5 ч · 1 125 ₽". */
export function hourlyText(item: TasksFeedItem): string | undefined {
  const { hourlyRateKop, estimatedHours, priceGrossKop } = item;
  if (!hourlyRateKop || estimatedHours === undefined) return undefined;
  const hours = Number.isInteger(estimatedHours)
    ? String(estimatedHours)
    : estimatedHours.toFixed(1).replace(".", ",");
  return fill(feed.card_rate_meta, { hours, total: formatRub(priceGrossKop) });
}
