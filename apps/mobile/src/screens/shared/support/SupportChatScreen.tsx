import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useSupportTicket } from "#/api/support";
import { support } from "#/i18n/ru/support";
import { useParams } from "#/navigation/useParams";
import { useActiveChatScreen } from "#/push/useActiveChatScreen";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { heldData } from "#/ui/loaded/reading";
import { useVoicePlayerCleanupOnUnmount } from "../voice/voicePlayer";
import { TicketConversation } from "./chat/TicketConversation";
import { useMarkTicketSeen } from "./chat/useMarkTicketSeen";

export function SupportChatScreen() {
  const { ticketId } = useParams("SupportChat");
  const ticket = useSupportTicket(ticketId);
  useActiveChatScreen(ticketId);
  useVoicePlayerCleanupOnUnmount();

  const held = heldData(ticket);
  if (held) return <Opened ticket={held} query={ticket} />;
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

type Props = { ticket: GetSupportTicketResponse; query: ReturnType<typeof useSupportTicket> };

function Opened({ ticket, query }: Props) {
  useMarkTicketSeen(ticket, query.dataUpdatedAt);
  return <TicketConversation ticket={ticket} query={query} />;
}
