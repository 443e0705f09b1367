/*
 * Picks the text for a ticket event and fills in a reason where the text has a slot for one.
 * Unknown actions and missing reason codes get the general wording.
 */
import type { TicketAction } from "@quorvel/contract/event-codes";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { support } from "#/i18n/ru/support";
import { complaintReasonLabel } from "../ticketLabels";

const texts: Record<TicketAction | "unknown", string> = support.chat.system_events;

/** What happened to the ticket, in words. */
export function systemLabel(
  action: string | null,
  details: Record<string, unknown> | null,
): string {
  const text = codeText(texts, action) ?? texts.unknown;
  if (!text.includes("{{reason}}")) return text;
  const code = details?.reasonCode;
  if (typeof code !== "string") return texts.unknown;
  // A code without a label is shown as it is.
  return fill(text, { reason: complaintReasonLabel(code) ?? code });
}
