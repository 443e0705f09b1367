import { useIsOnline } from "#/base/connectivity";
import { offline } from "#/i18n/ru/offline";
import { type OutboxItem, useOutbox } from "#/session/outbox";
import { needsUser } from "#/session/outboxOrder";

type Texts = { conflict: string; sending: string; saved: string };

/** How a record in the outbox stands: refused, behind a refused one, on its way, or saved. */
export function useWaitingText(item: OutboxItem | undefined, texts: Texts): string | undefined {
  const online = useIsOnline();
  const isHeld = useOutbox(({ items }) => item !== undefined && needsUser(item, items));
  if (!item) return undefined;
  if (item.state === "conflicted") return texts.conflict;
  if (!online) return texts.saved;
  return isHeld ? offline.outbox.held : texts.sending;
}
