import type { NotificationCategory } from "@quorvel/contract/notifications";
import type { IconName } from "#/ui/kit/Icon";
import type { ColorToken } from "#/ui/theme";

type Look = { label: string; icon: IconName; tint: ColorToken };

/** In the order in which the chips show them. */
export const CATEGORIES: Record<NotificationCategory, Look> = {
  announcement: { label: "Анонс", icon: "sparkles", tint: "brandAccent" },
  task: { label: "Задача", icon: "clipboard-list", tint: "brandPrimary" },
  money: { label: "Деньги", icon: "wallet", tint: "payout" },
  chat: { label: "Чат", icon: "message-circle", tint: "brandAccent" },
  dispute: { label: "Спор", icon: "scale", tint: "danger" },
  verification: { label: "Проверка", icon: "shield-check", tint: "info" },
  review: { label: "Отзыв", icon: "star", tint: "success" },
  credit: { label: "Кредит", icon: "gift", tint: "success" },
  account: { label: "Аккаунт", icon: "user", tint: "info" },
  support: { label: "Поддержка", icon: "life-buoy", tint: "info" },
};

/** For categories that only a newer server knows. */
const OTHER: Look = { label: "", icon: "bell", tint: "brandPrimary" };

export const lookOf = (category: string): Look =>
  Object.hasOwn(CATEGORIES, category) ? CATEGORIES[category as NotificationCategory] : OTHER;
