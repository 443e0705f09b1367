/*
 * Chooses between the composer and a closed notice by the ticket's `canSendMessage`. The text
 * state lives here, above both, so words typed before the ticket closed are still at hand when the
 * composer goes away. From the notice the user can start a new ticket about the same matter and
 * take those words along.
 */
import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { useSendTicketMessage } from "#/api/supportTicket";
import { support } from "#/i18n/ru/support";
import type { SupportParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { moveWords } from "../keptWords";
import { placeOfNew, sameMatter } from "../ticketContext";
import { TicketComposer } from "./TicketComposer";
import type { ErrorLine } from "./useErrorLine";
import { useSendTicketText } from "./useSendTicketText";

type Props = {
  ticket: GetSupportTicketResponse;
  errorLine: ErrorLine;
  /** Shown before the composer's field. */
  leading: ReactNode;
};

/** Where the user writes, until support closes the ticket. */
export function TicketFoot({ ticket, errorLine, leading }: Props) {
  const { ticketId, canSendMessage } = ticket;
  // One mutation serves text and media, so its `isPending` covers both. The two hooks stand before
  // the early return because React needs the same hooks in each render.
  const post = useSendTicketMessage(ticketId);
  const writing = useSendTicketText(ticketId, post);
  if (!canSendMessage) return <Closed ticket={ticket} unsent={writing.text.trim()} />;
  return (
    <TicketComposer
      ticketId={ticketId}
      post={post}
      writing={writing}
      errorLine={errorLine}
      leading={leading}
    />
  );
}

/** Tells that the ticket is closed. Text that the user was still typing moves to a new ticket. */
function Closed({ ticket, unsent }: { ticket: GetSupportTicketResponse; unsent: string }) {
  const navigation = useStack<SupportParams>();
  const writeAnew = () => {
    // The same `matter` gives the place for the words and the new screen's params, so the two
    // agree.
    const matter = sameMatter(ticket);
    // Moved before the navigation, so that the words are already in their new place when the
    // screen opens.
    moveWords(ticket.ticketId, placeOfNew(matter));
    // `replace` takes the closed ticket off the stack, so going back doesn't lead to it.
    navigation.replace("SupportCreate", matter);
  };
  return (
    <BottomBar>
      <Text variant="secondary" color="textSecondary" style={styles.closed}>
        {support.chat.input_closed}
      </Text>
      {unsent !== "" && <Text numberOfLines={3}>{unsent}</Text>}
      <Button label={support.list.new_ticket} leadingIcon="plus" onPress={writeAnew} />
    </BottomBar>
  );
}

const styles = StyleSheet.create({ closed: { textAlign: "center" } });
