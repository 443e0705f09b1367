import type { EventCode } from "@quorvel/contract/event-codes";
import type { Notification } from "@quorvel/contract/notifications";
import { pluralRu } from "#/i18n/plural";
import { formatDayShortMonth } from "#/i18n/schedule";

export type Row =
  | { kind: "single"; notification: Notification }
  | { kind: "chatGroup"; taskId: string; head: Notification; items: Notification[] };

export const rowKey = (row: Row): string =>
  row.kind === "single" ? row.notification.id : `chat-group-${row.taskId}-${row.head.id}`;

export const isUnread = ({ readAt }: Notification): boolean => readAt === null;

function chatTaskOf({ eventCode, context: { taskId } }: Notification): string | null {
  return eventCode === "chat_message" && typeof taskId === "string" && taskId ? taskId : null;
}

/** Neighbouring messages of one task's chat share a row. */
export function groupNotifications(notifications: readonly Notification[]): Row[] {
  const rows: Row[] = [];
  for (const notification of notifications) {
    const taskId = chatTaskOf(notification);
    const last = rows.at(-1);
    if (taskId === null || last === undefined) {
      rows.push({ kind: "single", notification });
    } else if (last.kind === "chatGroup" && last.taskId === taskId) {
      last.items.push(notification);
    } else if (last.kind === "single" && chatTaskOf(last.notification) === taskId) {
      const head = last.notification;
      rows[rows.length - 1] = { kind: "chatGroup", taskId, head, items: [head, notification] };
    } else {
      rows.push({ kind: "single", notification });
    }
  }
  return rows;
}

const MINUTE_MS = 60_000;

/** "только что", "5 мин назад", "3 ч назад", "2 дн назад", then the day: "5 мая". */
export function formatRelative(iso: string, now: number): string {
  const at = new Date(iso);
  const minutes = Math.floor((now - at.getTime()) / MINUTE_MS);
  if (minutes < 1) return "только что";
  if (minutes < 60) return `${minutes} мин назад`;
  const hours = Math.floor(minutes / 60);
  if (hours < 24) return `${hours} ч назад`;
  const days = Math.floor(hours / 24);
  if (days < 7) return `${days} дн назад`;
  return formatDayShortMonth(at);
}

export const messageCount = (n: number): string =>
  `${n} ${pluralRu(n, "сообщение", "сообщения", "сообщений")}`;

const WRITTEN_BY_PEOPLE: readonly string[] = [
  "chat_message",
  "support_admin_replied",
] satisfies EventCode[];

/** The first letter of the sender's name. Such messages begin with the name and a colon. */
export function senderInitial({ eventCode, body }: Notification): string | null {
  if (!WRITTEN_BY_PEOPLE.includes(eventCode)) return null;
  const colon = body.indexOf(":");
  if (colon < 1 || colon > 30) return null;
  return /^\p{L}/u.exec(body.slice(0, colon).trim())?.[0].toUpperCase() ?? null;
}
