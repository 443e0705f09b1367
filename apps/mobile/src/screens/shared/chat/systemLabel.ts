import type { SystemMessage } from "@quorvel/contract/chat";
import type { ChatEventCode } from "@quorvel/contract/event-codes";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { chat } from "#/i18n/ru/mode/customer/chat";

const texts: Record<ChatEventCode | "unknown", string> = chat.system_events;

/** What happened to the task, in words. */
export function systemLabel({ systemEventCode, systemEventPayload }: SystemMessage): string {
  const { number } = systemEventPayload;
  const text = codeText(texts, systemEventCode) ?? texts.unknown;
  return fill(text, { number: typeof number === "string" ? number : "" });
}
