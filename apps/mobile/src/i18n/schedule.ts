import { serverNow } from "#/base/serverClock";

const weekdays = ["Вс", "Пн", "Вт", "Ср", "Чт", "Пт", "Сб"];
const months = "янв фев мар апр мая июн июл авг сен окт ноя дек".split(" ");
const RU_MONTHS_GENITIVE =
  "января февраля марта апреля мая июня июля августа сентября октября ноября декабря".split(" ");
const dayMs = 86_400_000;

const two = (n: number): string => String(n).padStart(2, "0");

export const formatLocalHHmm = (at: Date): string =>
  `${two(at.getHours())}:${two(at.getMinutes())}`;

/** The local time of a moment that the server names, or "" when it can't be read. */
export function formatTime(iso: string): string {
  const at = new Date(iso);
  return Number.isNaN(at.getTime()) ? "" : formatLocalHHmm(at);
}

export const formatLocalDDMM = (at: Date): string =>
  `${two(at.getDate())}.${two(at.getMonth() + 1)}`;

/** "11.03.2026" */
export const formatLocalDate = (at: Date): string => `${formatLocalDDMM(at)}.${at.getFullYear()}`;

/** The date on a document, or a dash when it can't be read. */
export function formatPaperDate(iso: string): string {
  const at = new Date(iso);
  return Number.isNaN(at.getTime()) ? "—" : formatLocalDate(at);
}

/** The instant of a task's schedule, which the server keeps as a UTC date and a UTC time. */
export function parseScheduledAtUtc(date: string, time: string): Date {
  return new Date(`${date}T${time.length === 5 ? `${time}:00` : time.slice(0, 8)}Z`);
}

/** "11.03.2026 00:30" */
export function formatScheduledLocal(date: string, time: string): string {
  const at = parseScheduledAtUtc(date, time);
  return `${formatLocalDate(at)} ${formatLocalHHmm(at)}`;
}

/** "Сегодня, 12:00", "Пт, 5 мая • 12:00" within a week, then "5 мая • 12:00". */
export function formatScheduledHuman(at: Date, now: Date = serverNow()): string {
  const time = formatLocalHHmm(at);
  // Rounded: a day on which the clocks change has 23 or 25 hours.
  const days = Math.round((midnight(at) - midnight(now)) / dayMs);
  if (days === 0) return `Сегодня, ${time}`;
  if (days === 1) return `Завтра, ${time}`;
  if (days === -1) return `Вчера, ${time}`;
  const day = `${at.getDate()} ${months[at.getMonth()]}`;
  if (days > 1 && days < 7) return `${weekdays[at.getDay()]}, ${day} • ${time}`;
  const year = at.getFullYear() === now.getFullYear() ? "" : ` ${at.getFullYear()}`;
  return `${day}${year} • ${time}`;
}

/** The user's own day: "2026-03-05". */
export const localDayKey = (at: Date): string =>
  `${at.getFullYear()}-${two(at.getMonth() + 1)}-${two(at.getDate())}`;

const midnight = (at: Date): number =>
  new Date(at.getFullYear(), at.getMonth(), at.getDate()).getTime();

/** Planned hours: "30 мин", "1 ч", "1 ч 30 мин". */
export function formatHoursPretty(hours: number): string {
  const total = Math.max(0, Math.round(hours * 60));
  const minutes = total % 60;
  if (total > 0 && total < 60) return `${minutes} мин`;
  return minutes === 0 ? `${total / 60} ч` : `${Math.floor(total / 60)} ч ${minutes} мин`;
}

/** A duration in whole minutes, without its sign: "59 мин", "25 ч 0 мин". */
export function formatDurationMs(ms: number): string {
  const minutes = Math.floor(Math.abs(ms) / 60_000);
  return minutes < 60 ? `${minutes} мин` : `${Math.floor(minutes / 60)} ч ${minutes % 60} мин`;
}

/** When something was recorded, to the second: "11.03.2026, 00:30:05". */
export const formatMoment = (at: Date): string =>
  `${formatLocalDate(at)}, ${formatLocalHHmm(at)}:${two(at.getSeconds())}`;

/** "5 марта" */
export const formatDayMonth = (at: Date): string =>
  `${at.getDate()} ${RU_MONTHS_GENITIVE[at.getMonth()]}`;

/** "5 мар.", "5 мая" */
export const formatDayShortMonth = (at: Date): string =>
  at.toLocaleDateString("ru-RU", { day: "numeric", month: "short" });

const dayAndTime = {
  day: "numeric",
  month: "short",
  hour: "2-digit",
  minute: "2-digit",
} as const;

/** "5 мар., 12:30" */
export const formatDayTime = (at: Date): string => at.toLocaleString("ru-RU", dayAndTime);

/** "5 мар. 2026 г., 12:30" */
export const formatDayYearTime = (at: Date): string =>
  at.toLocaleString("ru-RU", { ...dayAndTime, year: "numeric" });

/** "марта 2024" */
export const formatMonthYearGenitive = (at: Date): string =>
  `${RU_MONTHS_GENITIVE[at.getMonth()] ?? ""} ${at.getFullYear()}`;

/** The date above a chat's messages: "Сегодня", "Вчера", "5 марта", "28 декабря 2024". */
export function formatDateLabel(at: Date, now: Date): string {
  if (Number.isNaN(at.getTime())) return "";
  const days = Math.round((midnight(at) - midnight(now)) / dayMs);
  if (days === 0) return "Сегодня";
  if (days === -1) return "Вчера";
  const year = at.getFullYear() === now.getFullYear() ? "" : ` ${at.getFullYear()}`;
  return `${formatDayMonth(at)}${year}`;
}
