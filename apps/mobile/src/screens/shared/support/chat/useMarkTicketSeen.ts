import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";
import { useMarkTicketRead } from "#/api/supportTicket";

/** Marks the ticket as read, once for each new answer that the user sees. */
export function useMarkTicketSeen(ticket: GetSupportTicketResponse, readAt: number): void {
  const { mutate, isPending } = useMarkTicketRead(ticket.ticketId);
  const isFocused = useIsFocused();
  const marked = useRef<string>(undefined);

  const check = useEffectEvent(() => {
    const newest = ticket.messages.at(-1);
    if (isPending || !newest) return;
    if (newest.senderType === "user" || newest.id === marked.current) return;
    mutate(undefined, {
      onSuccess: () => {
        marked.current = newest.id;
      },
    });
  });
  useEffect(() => {
    // Runs after every refresh, so that a mark that failed is sent again.
    if (isFocused && readAt > 0) check();
  }, [readAt, isFocused]);
}
