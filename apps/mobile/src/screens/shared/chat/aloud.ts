/*
 * Puts messages into words for screen readers and announces the newest one when it changes.
 * `useNewsAloud` remembers the last id in a ref: the first message it sees and the user's own are
 * recorded silently, and if several arrive at once, only the newest is read.
 */
import type { GetMessagesResponse, Message } from "@quorvel/contract/chat";
import { useEffect, useRef } from "react";
import { fill } from "#/i18n/fill";
import { chat } from "#/i18n/ru/mode/customer/chat";
import { announce } from "#/platform/window/announce";
import { systemLabel } from "./systemLabel";

/* What screen readers say where others go by the sides and colours of the bubbles. */

export const OWN_NAME = "Вы";

export function wordsOf(message: Message): string {
  // There is no default case, so under strict checks a new message type fails to compile until it
  // has words here.
  switch (message.messageType) {
    case "text":
      return message.antifraudMasked ? chat.antifraud_masked : message.body;
    case "photo":
      return chat.photo_label;
    case "voice":
      return fill(chat.voice_label, { sec: message.mediaDurationSeconds });
    case "system":
      return systemLabel(message);
  }
}

/** Reads out new messages while the chat is open. */
export function useNewsAloud(
  pages: GetMessagesResponse[] | undefined,
  me: string,
  partner: string,
): void {
  const newest = pages?.[0]?.items.at(-1);
  const heard = useRef(newest?.id);
  useEffect(() => {
    if (!newest || newest.id === heard.current) return;
    const isFirst = heard.current === undefined;
    heard.current = newest.id;
    if (isFirst || newest.senderId === me) return;
    const words = wordsOf(newest);
    announce(newest.messageType === "system" ? words : `${partner}: ${words}`);
  }, [newest, me, partner]);
}
