import type { NotificationCategory } from "@quorvel/contract/notifications";
import { useNavigationState } from "@react-navigation/native";
import { useState } from "react";
import { FlatList, RefreshControl, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useNotifications } from "#/api/notifications";
import { loadNextPage } from "#/api/request/loadNextPage";
import { shared } from "#/i18n/ru/mode/shared";
import { Button } from "#/ui/kit/Button";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { space } from "#/ui/metrics";
import { useNow } from "#/ui/useNow";
import { StaffNotificationsLink } from "../staff/StaffNotificationsLink";
import { CategoryChips } from "./CategoryChips";
import { ChatGroupRow } from "./ChatGroupRow";
import { MarketingConsentRow } from "./MarketingConsentRow";
import { NoNotifications } from "./NoNotifications";
import { NotificationRow } from "./NotificationRow";
import { NotificationsHeader } from "./NotificationsHeader";
import { groupNotifications, isUnread, rowKey } from "./rows";
import { useOpenNotification } from "./useOpenNotification";

const texts = shared.notifications;
const PAGE = 20;

/** A screen of its own for customers and observers, and a tab for performers. */
export function NotificationsScreen() {
  const isTab = useNavigationState(({ type }) => type === "tab");
  const { top, bottom } = useSafeAreaInsets();
  const now = useNow(60_000);
  const [category, setCategory] = useState<NotificationCategory>();
  const list = useNotifications({ limit: PAGE, category });
  const notifications = heldData(list)?.pages.flatMap(({ items }) => items) ?? [];
  const { read, hasLink, open, openGroup } = useOpenNotification();
  const expanded = useExpanded();

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <NotificationsHeader isTab={isTab} hasUnread={notifications.some(isUnread)} />
      {notifications.length > 0 && <NotRefreshed query={list} />}
      <FlatList
        data={groupNotifications(notifications)}
        keyExtractor={rowKey}
        // The whole page at once: otherwise the button below would move away from under the thumb.
        initialNumToRender={PAGE}
        renderItem={({ item: row }) => {
          if (row.kind === "chatGroup") {
            const { head, items } = row;
            return <ChatGroupRow group={row} now={now} onOpen={() => openGroup(head, items)} />;
          }
          const { notification } = row;
          return (
            <NotificationRow
              notification={notification}
              now={now}
              hasLink={hasLink(notification)}
              expanded={expanded.has(notification.id)}
              onToggle={() => {
                if (!expanded.has(notification.id)) read(notification);
                expanded.toggle(notification.id);
              }}
              onOpen={() => open(notification)}
            />
          );
        }}
        refreshControl={
          <RefreshControl refreshing={list.isRefetching} onRefresh={() => void list.refetch()} />
        }
        ListHeaderComponent={
          <View style={styles.head}>
            <StaffNotificationsLink />
            <MarketingConsentRow />
            <CategoryChips category={category} onChange={setCategory} />
          </View>
        }
        ListEmptyComponent={<NoNotifications list={list} isTab={isTab} />}
        ListFooterComponent={notifications.length > 0 ? <ListEnd list={list} /> : null}
        contentContainerStyle={[styles.list, { paddingBottom: space.screen + bottom }]}
        testID="notifications-list"
      />
    </View>
  );
}

function useExpanded() {
  const [ids, setIds] = useState<ReadonlySet<string>>(new Set());
  return {
    has: (id: string) => ids.has(id),
    toggle(id: string) {
      const changed = new Set(ids);
      if (!changed.delete(id)) changed.add(id);
      setIds(changed);
    },
  };
}

function ListEnd({ list }: { list: ReturnType<typeof useNotifications> }) {
  if (list.hasNextPage) {
    return (
      <Button
        label={list.isFetchingNextPage ? "…" : texts.load_more}
        variant="secondaryOutlined"
        disabled={list.isFetchingNextPage}
        onPress={() => void loadNextPage(list)}
      />
    );
  }
  return list.isFetching ? <LoadingIndicator /> : null;
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  list: { padding: space.screen, gap: space.row },
  head: { gap: space.block, marginBottom: 4 },
});
