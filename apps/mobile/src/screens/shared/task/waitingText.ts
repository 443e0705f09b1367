import type { OutboxItem } from "#/session/outbox";

type Texts = { conflict: string; sending: string; saved: string };

/** How a record in the outbox stands: refused, on its way, or waiting for a network. */
export function waitingText({ state }: OutboxItem, online: boolean, texts: Texts): string {
  if (state === "conflicted") return texts.conflict;
  return online ? texts.sending : texts.saved;
}
