import type { PerformerComplaintReasonCode } from "@quorvel/contract/shared";
import type { SupportTicketSummary } from "@quorvel/contract/support";
import type { SupportTicketStatus } from "@quorvel/contract/support-messages";
import { codeText } from "#/i18n/codeText";
import { support } from "#/i18n/ru/support";
import type { ColorToken } from "#/ui/theme";

const texts = support.list;

/** The number by which users and support call a ticket. */
export const ticketNumber = (publicNumber: number): string => `T-${publicNumber}`;

export const STATUS_COLORS: Record<SupportTicketStatus, ColorToken> = {
  open: "info",
  in_progress: "brandPrimary",
  resolved: "success",
  closed: "textTertiary",
  reopened: "info",
};

const reasonLabels = support.chat.add_reason.reasons;

export const complaintReasonLabel = (code: string): string | undefined =>
  codeText(reasonLabels, code);

export const complaintReasonsLine = (codes: readonly PerformerComplaintReasonCode[]): string =>
  codes.flatMap((code) => complaintReasonLabel(code) ?? []).join(" · ");

type Origin = Pick<SupportTicketSummary, "source" | "performerComplaintReasonCodes">;

export function complaintChipLabel(ticket: Origin): string | null {
  if (ticket.source !== "performer_complaint") return null;
  const reasons = complaintReasonsLine(ticket.performerComplaintReasonCodes);
  return reasons ? `${texts.chip_complaint}: ${reasons}` : texts.chip_complaint;
}

type Context = Pick<
  SupportTicketSummary,
  "source" | "relatedTaskId" | "relatedTaskTitle" | "relatedPayoutId" | "relatedChargebackId"
>;

/** The task, payout or dispute that a ticket is about. Null for a general question. */
export function contextChipLabel(ticket: Context): string | null {
  if (ticket.source === "block_appeal") return texts.chip_appeal;
  if (ticket.relatedTaskId) {
    return ticket.relatedTaskTitle
      ? `${texts.chip_task}: ${ticket.relatedTaskTitle}`
      : texts.chip_task;
  }
  if (ticket.relatedPayoutId) return texts.chip_payout;
  return ticket.relatedChargebackId ? texts.chip_chargeback : null;
}
