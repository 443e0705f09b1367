import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useSupportTicket } from "../../../api/support";
import { support } from "../../../i18n/ru/support";
import { useParams } from "../../../navigation/useParams";
import { useActiveChatScreen } from "../../../push/useActiveChatScreen";
import { InnerScreen } from "../../../ui/kit/InnerScreen";
import { LoadingIndicator } from "../../../ui/kit/LoadingIndicator";
import { LoadFailed } from "../../../ui/loaded/LoadFailed";
import { useVoicePlayerCleanupOnUnmount } from "../voice/voicePlayer";
import { TicketConversation } from "./chat/TicketConversation";
import { useMarkTicketSeen } from "./chat/useMarkTicketSeen";

export function SupportChatScreen() {
  const { ticketId } = useParams("SupportChat");
  const ticket = useSupportTicket(ticketId);
  useActiveChatScreen(ticketId);
  useVoicePlayerCleanupOnUnmount();

  // A refresh that failed leaves the conversation as it is.
  if (ticket.data) return <Opened ticket={ticket.data} readAt={ticket.dataUpdatedAt} />;
  return (
    <InnerScreen title={support.list.title}>
      {ticket.isError ? (
        <LoadFailed text={support.chat.load_error} onRetry={() => void ticket.refetch()} />
      ) : (
        <LoadingIndicator fullScreen />
      )}
    </InnerScreen>
  );
}

function Opened({ ticket, readAt }: { ticket: GetSupportTicketResponse; readAt: number }) {
  useMarkTicketSeen(ticket, readAt);
  return <TicketConversation ticket={ticket} />;
}
