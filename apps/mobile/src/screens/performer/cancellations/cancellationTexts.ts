import type { MyCancellationItem } from "@quorvel/contract/task-cancel";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { cancel_reason } from "#/i18n/ru/mode/performer/cancel_reason";
import { cancellations as texts } from "#/i18n/ru/mode/performer/cancellations";
import type { TagTone } from "#/ui/kit/tagLooks";

type Item = MyCancellationItem;

/** The platform took the task from the performer: they didn't cancel anything. */
export const isPlatformRemoval = ({ reasonCode }: Pick<Item, "reasonCode">): boolean =>
  reasonCode === "selfie_check_failed";

const badges: Record<Item["cancellationType"], { text: string; tone: TagTone }> = {
  early: { text: texts.type_early, tone: "brand" },
  medium: { text: texts.type_medium, tone: "payout" },
  late: { text: texts.type_late, tone: "danger" },
  no_show: { text: texts.type_no_show, tone: "danger" },
};

export const pickTypeBadge = (item: Pick<Item, "reasonCode" | "cancellationType">) =>
  isPlatformRemoval(item)
    ? ({ text: texts.type_platform_removal, tone: "payout" } as const)
    : badges[item.cancellationType];

/** "Отменил за 2 ч 0 мин до старта" */
export function formatTiming(item: Pick<Item, "reasonCode" | "minutesToStart">): string {
  const minutes = Math.abs(item.minutesToStart);
  const hours = Math.floor(minutes / 60);
  const label = hours > 0 ? `${hours} ч ${minutes % 60} мин` : `${minutes} мин`;
  const [before, after] = isPlatformRemoval(item)
    ? [texts.before_start_neutral, texts.after_start_neutral]
    : [texts.before_start, texts.after_start];
  return fill(item.minutesToStart >= 0 ? before : after, { label });
}

export const reasonLabel = (code: string): string =>
  codeText(cancel_reason.cancel_reason_labels, code) ?? code;

/** The comment beside the reason; undefined when it is blank. */
export function formatNote(note: string | null): string | undefined {
  if (note === "auto_no_show") return texts.note_auto_no_show;
  return note?.trim() || undefined;
}
