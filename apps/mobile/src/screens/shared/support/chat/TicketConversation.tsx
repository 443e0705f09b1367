/*
 * Lays out one support ticket: banners, messages, the last failure and the foot where the user
 * writes. It holds the state that its parts share. A press on a photo in a bubble sets the address
 * that opens the lightbox, and the flag button in the foot opens the sheet of complaint reasons.
 * Failures from sending and from adding a reason end up in the same error line. The sheet and the
 * lightbox stand outside `AboveKeyboard`, beside the conversation rather than within it.
 */
import type { GetSupportTicketResponse } from "@quorvel/contract/support";
import { useState } from "react";
import { FlatList, StyleSheet } from "react-native";
import { support } from "#/i18n/ru/support";
import { AboveKeyboard } from "#/ui/kit/AboveKeyboard";
import { IconButton } from "#/ui/kit/IconButton";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import type { Reading } from "#/ui/loaded/reading";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { NoticeStrip } from "#/ui/notices/NoticeStrip";
import { STATUS_COLORS, ticketNumber } from "../ticketLabels";
import { ComplaintReasonSheet } from "./ComplaintReasonSheet";
import { CsatCard } from "./CsatCard";
import { SupportBubble } from "./SupportBubble";
import { TicketBanners } from "./TicketBanners";
import { TicketFoot } from "./TicketFoot";
import { useComplaintReasons } from "./useComplaintReasons";
import { useErrorLine } from "./useErrorLine";

const texts = support.chat;

type Props = { ticket: GetSupportTicketResponse; query: Reading };

export function TicketConversation({ ticket, query }: Props) {
  // The contract's order is oldest first, while an inverted list draws its first item at the
  // bottom. So [a, b, c] is passed as [c, b, a], and c ends up lowest. `toReversed` makes a copy,
  // which leaves the ticket's own array untouched for its other readers.
  const { publicNumber, status, messages } = ticket;
  // Undefined while no photo is open. Bubbles get the setter itself, whose identity React keeps,
  // so `memo` in `SupportBubble` can skip messages that haven't changed.
  const [photo, setPhoto] = useState<string>();
  // Shared by the foot and the complaint reasons, so a new try in either one clears a failure left
  // by the other.
  const errorLine = useErrorLine();
  // Empty `options` hide the flag button and keep the sheet closed, so a ticket that isn't an open
  // complaint needs no check of its own here.
  const reasons = useComplaintReasons(ticket, errorLine);
  return (
    <InnerScreen
      title={ticketNumber(publicNumber)}
      subtitle={{ text: support.status[status], color: STATUS_COLORS[status] }}
    >
      <AboveKeyboard>
        <NotRefreshed query={query} />
        <TicketBanners ticket={ticket} />
        <FlatList
          inverted
          data={messages.toReversed()}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <SupportBubble message={item} onPhotoPress={setPhoto} />}
          // Scrolls along below the newest message: beside a keyboard there is no room for both.
          ListHeaderComponent={status === "resolved" ? <Solved ticket={ticket} /> : null}
          initialNumToRender={30}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.messages}
          testID="support-chat-list"
        />
        {errorLine.text !== null && (
          <Text
            variant="secondary"
            color="danger"
            numberOfLines={2}
            role="alert"
            style={styles.error}
          >
            {errorLine.text}
          </Text>
        )}
        <TicketFoot
          ticket={ticket}
          errorLine={errorLine}
          leading={
            reasons.options.length > 0 && (
              <IconButton
                icon="flag"
                color="danger"
                label={texts.add_reason.cta}
                disabled={reasons.isAdding}
                onPress={() => reasons.setChoosing(true)}
                testID="support-chat-add-reason"
              />
            )
          }
        />
      </AboveKeyboard>
      <ComplaintReasonSheet
        visible={reasons.isChoosing}
        options={reasons.options}
        onClose={() => reasons.setChoosing(false)}
        onPick={reasons.pick}
      />
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(undefined)}
        testID="support-chat-lightbox-close"
      />
    </InnerScreen>
  );
}

/**
 * Asks for a rating until the ticket says that one was given, then shows a plain notice instead.
 * It is the list's header, which inversion puts below the newest message.
 */
const Solved = ({ ticket }: { ticket: GetSupportTicketResponse }) =>
  ticket.csatSubmitted ? (
    <NoticeStrip text={texts.resolved_banner} />
  ) : (
    <CsatCard ticketId={ticket.ticketId} />
  );

const styles = StyleSheet.create({
  messages: { gap: space.row, paddingVertical: space.block, paddingHorizontal: space.card },
  error: { paddingVertical: space.item, paddingHorizontal: space.screen },
});
