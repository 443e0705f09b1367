import { fill } from "#/i18n/fill";
import { pluralRu } from "#/i18n/plural";
import { offline } from "#/i18n/ru/offline";
import type { OutboxItem } from "#/session/outbox";
import { awaitsSelfie, needsUser } from "#/session/outboxOrder";
import type { ColorToken } from "#/ui/theme";

const texts = offline.status_banner;

type BannerState = {
  text: string;
  icon: "clock" | "info" | "scan-face";
  color: ColorToken;
  ground: ColorToken;
};

/**
 * How many unsent actions wait, how many of them can't go out without the user, and the task whose
 * report waits for a selfie.
 */
export function countUnsent(items: readonly OutboxItem[], taskId?: string, online = true) {
  const counted = items
    .filter((item) => taskId === undefined || item.taskId === taskId)
    // On the way there is always a piece of the GPS trail to send. It needs nobody's attention.
    .filter(({ kind }) => !online || kind !== "gps.trail");
  const conflicted = counted.filter((item) => needsUser(item, items)).length;
  return {
    conflicted,
    pending: counted.length - conflicted,
    failed: counted.some(({ state }) => state === "failed"),
    selfieFor: counted.find((item) => awaitsSelfie(item, items))?.taskId,
  };
}

/** `sending` is true once actions have been on their way for a while. */
export function bannerOf(
  { conflicted, pending, failed, selfieFor }: ReturnType<typeof countUnsent>,
  { online, sending }: { online: boolean; sending: boolean },
): BannerState | null {
  if (!online) {
    const count = pending + conflicted;
    const text = count > 0 ? counted(texts.offline_count, count) : texts.offline;
    return { text, icon: "clock", color: "warning", ground: "warningLight" };
  }
  if (selfieFor !== undefined) {
    const text = "Отчёт ждёт селфи — сделайте его сейчас";
    return { text, icon: "scan-face", color: "danger", ground: "dangerLight" };
  }
  if (conflicted > 0) {
    const text = counted(texts.attention, conflicted);
    return { text, icon: "info", color: "danger", ground: "dangerLight" };
  }
  if (failed) return { text: texts.retry, icon: "clock", color: "warning", ground: "warningLight" };
  if (!sending) return null;
  const text = counted(texts.sending, pending);
  return { text, icon: "clock", color: "payoutText", ground: "payoutLight" };
}

const counted = (text: string, n: number): string =>
  fill(text, {
    n,
    actions: pluralRu(n, "действие", "действия", "действий"),
    sent: pluralRu(n, "отправится", "отправятся", "отправятся"),
    need: pluralRu(n, "требует", "требуют", "требуют"),
  });
