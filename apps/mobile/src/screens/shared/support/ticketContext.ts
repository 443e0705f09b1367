import { type GetSupportTicketResponse, SUPPORT_TICKET_SOURCES } from "@quorvel/contract/support";
import { codeText } from "#/i18n/codeText";
import { support } from "#/i18n/ru/support";
import type { SupportParams } from "#/navigation/params";

const {
  context_task,
  context_payout,
  context_dispute,
  context_block,
  context_performer_complaint,
  context_selfie_appeal,
} = support.create;

const banners = {
  context_task,
  context_payout,
  context_dispute,
  context_block,
  context_performer_complaint,
  context_selfie_appeal,
};

/** What a new ticket is about. Any web page's link may say so: unknown names are ignored. */
export function ticketContext(opened: SupportParams["SupportCreate"]) {
  const { source, contextLabelKey, relatedTaskId, relatedPayoutId, relatedChargebackId } =
    opened ?? {};
  return {
    banner: codeText(banners, contextLabelKey),
    source: SUPPORT_TICKET_SOURCES.find((known) => known === source) ?? "standard",
    related: {
      ...(relatedTaskId && { relatedTaskId }),
      ...(relatedPayoutId && { relatedPayoutId }),
      ...(relatedChargebackId && { relatedChargebackId }),
    },
  };
}

/** The name under which the text of a new ticket is kept until the ticket is opened. */
export function placeOfNew(opened: SupportParams["SupportCreate"]): string {
  const { source, related } = ticketContext(opened);
  return ["new", source, ...Object.values(related)].join(" ");
}

const appeals: Partial<Record<GetSupportTicketResponse["source"], keyof typeof banners>> = {
  block_appeal: "context_block",
  selfie_appeal: "context_selfie_appeal",
};

/** What a new ticket is opened with when an earlier one about the same matter is closed. */
export function sameMatter(ticket: GetSupportTicketResponse) {
  const { source, relatedTaskId, relatedPayoutId, relatedChargebackId } = ticket;
  const appeal = appeals[source];
  if (appeal) return { source, contextLabelKey: appeal };
  return {
    ...(relatedChargebackId && { relatedChargebackId }),
    ...(relatedPayoutId && { relatedPayoutId, contextLabelKey: "context_payout" }),
    ...(relatedTaskId && { relatedTaskId, contextLabelKey: "context_task" }),
  };
}
