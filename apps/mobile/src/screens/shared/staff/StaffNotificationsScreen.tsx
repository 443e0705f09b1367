import { FlatList, RefreshControl, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { loadNextPage } from "#/api/request/loadNextPage";
import { useChangeStaffBinding, useStaffBinding, useStaffFeed } from "#/api/staffNotifications";
import { common } from "#/i18n/ru/common";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { AboveKeyboard } from "#/ui/kit/AboveKeyboard";
import { Button } from "#/ui/kit/Button";
import { HeaderButton } from "#/ui/kit/HeaderButton";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { space } from "#/ui/metrics";
import { NoticeState } from "#/ui/notices/NoticeState";
import { failureText } from "./failureText";
import { StaffBindingForm } from "./StaffBindingForm";
import { StaffEventCard } from "./StaffEventCard";
import { useOpenStaffEvent } from "./useOpenStaffEvent";

/** The administration console's events for staff, or the form that binds their account to it. */
export function StaffNotificationsScreen() {
  const { bottom } = useSafeAreaInsets();
  const binding = useStaffBinding();
  const linked = binding.data?.linked ?? false;
  const feed = useStaffFeed({ enabled: linked });
  const change = useChangeStaffBinding();
  const { open, error: openError } = useOpenStaffEvent();

  const events = linked ? heldData(feed)?.pages.flatMap(({ items }) => items) : [];
  const isFetching = binding.isFetching || feed.isRefetching;
  const refresh = () => void (linked ? feed.refetch() : binding.refetch());
  // The failure no longer counts if the account turns out to be bound, or unbound, as asked.
  const hasFailed = change.isError && linked === (change.variables === null);
  const error =
    openError ?? (hasFailed && failureText(change.error, "Не удалось выполнить действие"));

  const noEvents = () => {
    if (linked && feed.data && !feed.error) return <NoEvents />;
    // The form stays after a failed refresh: the user may have typed half of a code.
    if (!linked && binding.data) return <StaffBindingForm change={change} />;
    const { isError } = linked ? feed : binding;
    return isError ? <NotLoaded onRetry={refresh} /> : <LoadingIndicator />;
  };

  return (
    <InnerScreen
      title="Служебные"
      trailing={
        <View style={styles.actions}>
          <HeaderButton
            icon="refresh-cw"
            label="Обновить события"
            busy={isFetching}
            onPress={refresh}
          />
          {linked && (
            <HeaderButton
              icon="unlink"
              label="Отключить привязку"
              disabled={change.isPending}
              onPress={() => askToUnlink(() => change.mutate(null))}
            />
          )}
        </View>
      }
    >
      {events?.length ? <NotRefreshed query={feed} /> : null}
      <AboveKeyboard>
        <FlatList
          data={events}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <StaffEventCard event={item} onPress={() => void open(item)} />}
          keyboardShouldPersistTaps="handled"
          refreshControl={
            <RefreshControl
              refreshing={isFetching && !feed.isFetchingNextPage}
              onRefresh={refresh}
            />
          }
          ListHeaderComponent={
            error ? (
              <Text color="danger" role="alert">
                {error}
              </Text>
            ) : null
          }
          ListEmptyComponent={noEvents()}
          ListFooterComponent={
            feed.hasNextPage ? (
              <Button
                label="Показать ещё"
                variant="secondary"
                loading={feed.isFetchingNextPage}
                onPress={() => void loadNextPage(feed)}
              />
            ) : null
          }
          contentContainerStyle={[styles.list, { paddingBottom: space.screen + bottom }]}
        />
      </AboveKeyboard>
    </InnerScreen>
  );
}

function askToUnlink(unlink: () => void): void {
  AppDialog.alert(
    "Отключить служебные уведомления?",
    "Новые служебные события перестанут приходить в этот аккаунт. Подключиться снова можно в профиле админки.",
    [
      { text: common.cancel, style: "cancel" },
      { text: "Отключить", style: "destructive", onPress: unlink },
    ],
  );
}

const NotLoaded = ({ onRetry }: { onRetry: () => void }) => (
  <NoticeState
    icon="alert-triangle"
    tone="alert"
    title="Не удалось загрузить события"
    ctaLabel={common.retry}
    onCta={onRetry}
  />
);

const NoEvents = () => (
  <NoticeState
    icon="bell"
    title="Пока нет событий"
    body="Здесь появятся новые события по выбранным категориям. Уведомления подключены — ничего дополнительно настраивать не нужно."
  />
);

const styles = StyleSheet.create({
  actions: { flexDirection: "row" },
  list: { padding: space.screen, gap: space.row },
});
