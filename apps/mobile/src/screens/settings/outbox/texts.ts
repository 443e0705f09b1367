/*
 * Turns an outbox item into the words and the mark that its row shows. The table gives the plain
 * standing for each state, and `standingOf` overrides it when the item can't go on without the
 * user.
 */
import { codeText } from "#/i18n/codeText";
import { offline } from "#/i18n/ru/offline";
import type { OutboxItem, OutboxItemState, OutboxKind } from "#/session/outbox";
import { awaitsSelfie, needsUser } from "#/session/outboxOrder";
import type { State } from "#/ui/kit/StateMark";

const { held, kind, reason, state } = offline.outbox;

/**
 * `Record` makes the compiler demand a label for every kind.
 */
export const KIND_LABELS: Record<OutboxKind, string> = {
  "task.route.arrive": "Прибытие на точку маршрута",
  "task.cargo": "Приём / выдача груза",
  "task.cargo.photos": "Фотографии груза",
  "task.incident": "Внештатная ситуация",
  "task.incident.photos": "Фотографии происшествия",
  "task.arrive": kind.arrive,
  "task.complete": kind.complete,
  "gps.trail": kind.gps,
  "task.selfie": kind.selfie,
  "task.confirm": kind.confirm,
  "task.review": kind.review,
  "chat.text": kind.text,
  "chat.voice": kind.voice,
  "chat.photo": kind.photo,
  unknown: "Сохранённое действие",
};

type Standing = { text: string; state: State };

const STATES: Record<OutboxItemState, Standing> = {
  queued: { text: state.queued, state: "wait" },
  syncing: { text: state.syncing, state: "wait" },
  failed: { text: state.failed, state: "wait" },
  conflicted: { text: state.conflicted, state: "stop" },
};

/** An action's state, and what it waits for if only the user can help. */
export function standingOf(
  item: OutboxItem,
  items: readonly OutboxItem[],
): Standing & { reason?: string } {
  // The order matters: a conflict comes first, so the server's reason isn't hidden by a wait for a
  // selfie.
  if (item.state === "conflicted") return { ...STATES.conflicted, reason: reasonLabel(item) };
  if (awaitsSelfie(item, items)) {
    return { ...STATES.conflicted, reason: "Отправится, как только вы сделаете селфи" };
  }
  // A queued item can thus look stopped while its `state` stays "queued"; buttons that depend on
  // `item.state` don't change with it.
  if (needsUser(item, items)) {
    return { ...STATES.conflicted, reason: held };
  }
  return STATES[item.state];
}

/** Why the server refused the action. */
const reasonLabel = ({ conflictReason }: OutboxItem): string =>
  codeText(reason, conflictReason) ?? reason.default;
