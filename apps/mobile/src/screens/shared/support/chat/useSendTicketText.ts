import type { useSendTicketMessage } from "#/api/supportTicket";
import { useKeptWords } from "../keptWords";

/** The text that the user writes to support, kept until it has arrived. */
export function useSendTicketText(
  ticketId: string,
  { mutateAsync }: ReturnType<typeof useSendTicketMessage>,
) {
  const { text, setText, keyOf, arrived } = useKeptWords(ticketId);

  /** Throws when the text couldn't be sent. */
  const handleSend = async () => {
    const sent = text.trim();
    if (sent === "") return;
    const body = { kind: "text", text: sent } as const;
    await mutateAsync({ body, idempotencyKey: keyOf(body) });
    arrived(text);
  };
  return { text, setText, handleSend };
}
