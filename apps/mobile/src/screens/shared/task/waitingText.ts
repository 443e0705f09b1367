import type { OutboxItem } from "#/session/outbox";

type Texts = { conflict: string; sending: string; saved: string };

/** What to say of something the performer recorded while it waits in the outbox. */
export function waitingText({ state }: OutboxItem, online: boolean, texts: Texts): string {
  if (state === "conflicted") return texts.conflict;
  return online ? texts.sending : texts.saved;
}
