/*
 * Lists the outbox below a short explanation and the battery card, and offers to send at once when
 * something can be sent. Rows and button both follow the store's items, so the screen changes as
 * actions are sent, fail or are dropped.
 */
import { FlatList, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { offline } from "#/i18n/ru/offline";
import { syncNow } from "#/offline/sync";
import { compareOutboxSyncOrder, useOutbox } from "#/session/outbox";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { space } from "#/ui/metrics";
import { BatteryOptimizationCard } from "./BatteryOptimizationCard";
import { OutboxRow } from "./OutboxRow";

const texts = offline.outbox;

/** What the user did without a network, in the order in which it will be sent. */
export function OutboxScreen() {
  // This array belongs to the store and `sort` works in place, so the list below sorts a copy.
  const items = useOutbox((outbox) => outbox.items);
  const { bottom } = useSafeAreaInsets();
  // Items that are syncing or in conflict don't count: with one of each there is no button, while
  // a single failed item brings it back.
  const canSync = items.some(({ state }) => state === "queued" || state === "failed");
  return (
    <InnerScreen title={texts.title} backTestID="outbox-back">
      <FlatList
        data={[...items].sort(compareOutboxSyncOrder)}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <OutboxRow item={item} />}
        ListHeaderComponent={
          <View style={styles.head}>
            <Text variant="secondary" color="textSecondary">
              {texts.subtitle}
            </Text>
            <BatteryOptimizationCard />
          </View>
        }
        ListEmptyComponent={<EmptyList text={texts.empty} />}
        contentContainerStyle={[
          styles.list,
          { paddingBottom: space.screen + (canSync ? 0 : bottom) },
        ]}
        testID="outbox-list"
      />
      {canSync && (
        <BottomBar>
          <Button label={texts.sync_now} onPress={syncNow} testID="outbox-sync-now" />
        </BottomBar>
      )}
    </InnerScreen>
  );
}

/**
 * `paddingBottom` is overridden inline. With a bottom inset of 34 the list adds 34 to
 * `space.screen` when the bar is absent, and nothing when it is there.
 */
const styles = StyleSheet.create({
  list: { padding: space.screen, gap: space.row },
  head: { gap: space.block, marginBottom: 4 },
});
