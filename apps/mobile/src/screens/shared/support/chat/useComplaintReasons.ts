import {
  type PerformerComplaintReasonCode,
  PerformerComplaintReasonCodeSchema,
} from "@quorvel/contract/shared";
import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useState } from "react";
import { useAddComplaintReason } from "#/api/supportTicket";
import { support } from "#/i18n/ru/support";
import type { ErrorLine } from "./useErrorLine";

/** Lets the user add further reasons to an open complaint. */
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
    // Another device may have added the last reason while the sheet is open.
    isChoosing: isChoosing && options.length > 0,
    setChoosing,
    pick(code: PerformerComplaintReasonCode) {
      setChoosing(false);
      errorLine.clear();
      // If the user has left the chat by then, `errorLine` shows a dialog instead.
      add.mutateAsync(code).catch(() => errorLine.say(support.chat.add_reason.error));
    },
  };
}
