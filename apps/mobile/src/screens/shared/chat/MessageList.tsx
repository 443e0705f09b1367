import type { GetMessagesResponse, PhotoMessage } from "@quorvel/contract/chat";
import { useQueryClient } from "@tanstack/react-query";
import { type RefObject, useEffect, useRef, useState } from "react";
import { FlatList, StyleSheet } from "react-native";
import { useMessages } from "#/api/chat";
import { keepNewestPages } from "#/api/chatCache";
import { loadNextPage } from "#/api/request/loadNextPage";
import { serverNow } from "#/base/serverClock";
import { formatDateLabel } from "#/i18n/schedule";
import { useReadingOrder } from "#/platform/window/readingOrder";
import { useOutbox } from "#/session/outbox";
import { useAuthStore } from "#/session/session";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { NotLoaded } from "#/ui/loaded/NotLoaded";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { space } from "#/ui/metrics";
import { OWN_NAME, useNewsAloud } from "./aloud";
import { addressOf, type ChatEntry, nextView, openedView, unsentMessages } from "./chatList";
import { DateSeparator } from "./DateSeparator";
import { MessageBubble } from "./MessageBubble";
import { SystemLine } from "./SystemLine";
import { useReadMarks } from "./useReadMarks";

type Props = {
  taskId: string;
  /** The other party's name. */
  partner: string;
  onPhotoPress: (url: string) => void;
  onSelfieRetry: (() => void) | null;
};

const NONE: GetMessagesResponse[] = [];

/** A task's chat, drawn upside down: it opens at the newest message and grows at the far end. */
export function MessageList({ taskId, partner, onPhotoPress, onSelfieRetry }: Props) {
  const me = useAuthStore(({ user }) => user?.id ?? "");
  const cache = useQueryClient();
  // A refresh reads every loaded page before it shows anything, so only the newest stay.
  useEffect(() => keepNewestPages(cache, taskId), [cache, taskId]);
  const messages = useMessages(taskId);
  const { data, isFetchingNextPage } = messages;
  const outbox = useOutbox(({ items }) => items);
  const unsent = unsentMessages(outbox, taskId, me);
  const rows = useRef<FlatList>(null);
  const isUpright = useReadingOrder(rows);
  useEndOfWritten(rows, isUpright, unsent.at(-1)?.message.sentAt);
  const [openedAt] = useState(serverNow);
  const pages = data?.pages ?? NONE;
  const [held, hold] = useState(() => openedView(pages));
  const view = nextView(held, { me, pages, unsent });
  if (view !== held) hold(view);
  const { entries } = view;
  useReadMarks(taskId, me, data?.pages, messages.dataUpdatedAt);
  useNewsAloud(data?.pages, me, partner);
  // With a ref, `openPhoto` needs no new values: a changed one would redraw every message.
  const latest = useRef({ pages, view });
  useEffect(() => {
    latest.current = { pages, view };
  });
  const openPhoto = (photo: PhotoMessage) => {
    const address = addressOf(photo, latest.current.pages, latest.current.view);
    if (address !== null) onPhotoPress(address);
  };

  const draw = ({ item }: { item: ChatEntry }) => {
    if (item.kind === "day")
      return <DateSeparator label={formatDateLabel(new Date(item.at), openedAt)} />;
    const { message, delivery, endsGroup } = item;
    if (message.messageType === "system") {
      return <SystemLine message={message} onSelfieRetry={onSelfieRetry} />;
    }
    return (
      <MessageBubble
        message={message}
        author={message.senderId === me ? OWN_NAME : partner}
        isOwn={message.senderId === me}
        delivery={delivery}
        endsGroup={endsGroup}
        onPhotoPress={openPhoto}
      />
    );
  };

  const loadOlder = () => void loadNextPage(messages);
  const loading = isFetchingNextPage ? <LoadingIndicator /> : null;
  const way = isUpright
    ? {
        data: entries.toReversed(),
        initialNumToRender: entries.length,
        onStartReached: loadOlder,
        ListHeaderComponent: loading,
      }
    : {
        inverted: true,
        data: entries,
        // A list draws more when it is scrolled, which a chat that fits the screen never is.
        initialNumToRender: 50,
        onEndReached: loadOlder,
        ListFooterComponent: loading,
      };

  // A chat that couldn't be loaded mustn't look like an empty one.
  if (!data && entries.length === 0) return <NotLoaded query={messages} />;
  return (
    <>
      {/* Shows even if only unsent messages are there, because the chat could never be loaded. */}
      <NotRefreshed query={{ ...messages, data: pages }} />
      <FlatList
        key={String(isUpright)}
        ref={rows}
        {...way}
        keyExtractor={({ key }) => key}
        renderItem={draw}
        maxToRenderPerBatch={10}
        updateCellsBatchingPeriod={50}
        windowSize={11}
        removeClippedSubviews={false}
        // New messages don't move the older ones that the user is reading.
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 80 }}
        onStartReachedThreshold={0.5}
        onEndReachedThreshold={0.5}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        testID="chat-task-list"
      />
    </>
  );
}

/** The chat opens at its newest message, and scrolls there when the user writes one. */
function useEndOfWritten(rows: RefObject<FlatList | null>, isUpright: boolean, writtenAt = "") {
  const followed = useRef(writtenAt);
  useEffect(() => {
    if (isUpright) rows.current?.scrollToEnd({ animated: false });
  }, [rows, isUpright]);
  useEffect(() => {
    // An earlier time means that the last unsent message was sent, not that a new one was written.
    if (writtenAt <= followed.current) return;
    followed.current = writtenAt;
    if (isUpright) rows.current?.scrollToEnd({ animated: false });
    else rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [rows, isUpright, writtenAt]);
}

const styles = StyleSheet.create({ content: { paddingVertical: space.item } });
