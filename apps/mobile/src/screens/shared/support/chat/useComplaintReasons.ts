import {
  type PerformerComplaintReasonCode,
  PerformerComplaintReasonCodeSchema,
} from "@quorvel/contract/shared";
import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useState } from "react";
import { useAddComplaintReason } from "#/api/supportTicket";
import { support } from "#/i18n/ru/support";
import type { ErrorLine } from "./useErrorLine";

/** Adds to an open complaint what else has happened. */
export function useComplaintReasons(ticket: GetSupportTicketResponse, errorLine: ErrorLine) {
  const add = useAddComplaintReason(ticket.ticketId);
  const [isChoosing, setChoosing] = useState(false);
  const { source, status, performerComplaintReasonCodes: known } = ticket;
  const isOpen = source === "performer_complaint" && status !== "resolved" && status !== "closed";
  const options = isOpen
    ? PerformerComplaintReasonCodeSchema.options.filter((code) => !known.includes(code))
    : [];
  return {
    options,
    isAdding: add.isPending,
    // Another device may have added the last one while the sheet is open.
    isChoosing: isChoosing && options.length > 0,
    setChoosing,
    pick(code: PerformerComplaintReasonCode) {
      setChoosing(false);
      errorLine.clear();
      // The line also reaches whoever has left the chat by then.
      add.mutateAsync(code).catch(() => errorLine.say(support.chat.add_reason.error));
    },
  };
}
