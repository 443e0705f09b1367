import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import { type ReactElement, useEffect, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { useNearbyTasks } from "#/api/feed";
import { useConnectivity, useIsOnline } from "#/base/connectivity";
import { feed as texts } from "#/i18n/ru/mode/performer/feed";
import type { PerformerTabsParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import type { useDeviceLocation } from "#/ui/geo/useDeviceLocation";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { PagedList } from "#/ui/loaded/PagedList";
import { heldData } from "#/ui/loaded/reading";
import { space } from "#/ui/metrics";
import { NoticeState } from "#/ui/notices/NoticeState";
import { OfflineFeatureNotice } from "#/ui/notices/OfflineFeatureNotice";
import { FeedCard } from "./FeedCard";
import { FeedEmpty } from "./FeedEmpty";
import { FeedFailed } from "./FeedFailed";

/** Scrolled farther than this, in points, the list takes in new tasks only at a tap. */
const nearTop = 200;

type ListProps = {
  feed: ReturnType<typeof useNearbyTasks>;
  items: TasksFeedItem[];
  /** Stands above the tasks and scrolls with them. */
  head: ReactElement;
  onOpen: (taskId: string) => void;
  onShowMap: () => void;
  onNearTop: (isNearTop: boolean) => void;
};
type Props = ListProps & { device: ReturnType<typeof useDeviceLocation> };

/** The tasks, or what stands in their place. */
export function FeedList({ device, ...list }: Props) {
  const { feed } = list;
  const navigation = useStack<PerformerTabsParams>();
  const isOnline = useIsOnline();
  const hasNetwork = useConnectivity(({ netConnected }) => netConnected);
  // React Query redraws only for fields that were read, so these are read before any return.
  const { error, isFetching } = feed;
  const isThere = heldData(feed) !== undefined;

  // Nobody can take a task without a network.
  const offline = <OfflineFeatureNotice onGoToMyTasks={() => navigation.navigate("Shifts")} />;
  if (!hasNetwork) return <ScrollView>{offline}</ScrollView>;
  // Until it is known whether the performer has agreed earlier, don't ask them again.
  if (device.restoring) return <LoadingIndicator fullScreen />;
  if (device.permission === "unknown" && !device.requesting && isThere) {
    return (
      <ScrollView>
        <NoticeState
          icon="map-pin"
          title={texts.consent_title}
          body={texts.consent_body}
          ctaLabel={texts.cta_use_my_location}
          onCta={() => void device.request()}
          ctaTestID="perf-feed-locate"
        />
      </ScrollView>
    );
  }
  // A list that is already shown stays while the device is located again.
  if (device.requesting && (device.permission !== "granted" || !isThere)) {
    return (
      <View style={styles.centred}>
        <LoadingIndicator />
        <Text color="textSecondary">{texts.locating_hint}</Text>
      </View>
    );
  }
  if (!isThere && !isOnline) return <ScrollView>{offline}</ScrollView>;
  if (!isThere && (!error || isFetching)) return <LoadingIndicator fullScreen />;
  if (!isThere) {
    return (
      <ScrollView contentContainerStyle={styles.whole}>
        <FeedFailed
          error={error}
          device={device}
          onRetry={() => void feed.refetch()}
          onOpenProfile={() => navigation.navigate("Profile")}
        />
      </ScrollView>
    );
  }
  return <TaskList {...list} offline={offline} />;
}

function TaskList(props: ListProps & { offline: ReactElement }) {
  const { feed, items, head, offline, onOpen, onShowMap, onNearTop } = props;
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await feed.refetch();
    setRefreshing(false);
  };
  // The list always opens at its top, however far it was scrolled before.
  useEffect(() => onNearTop(true), [onNearTop]);
  const first = feed.data?.pages[0];
  return (
    <PagedList
      query={feed}
      items={items}
      empty={first ? <FeedEmpty {...first} onShowMap={onShowMap} /> : null}
      failedText={texts.loading_error}
      offline={offline}
      moreLabel={texts.load_more}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => (
        <FeedCard item={item} distanceOrigin={first?.distanceOrigin} onOpen={onOpen} />
      )}
      ListHeaderComponent={head}
      refreshing={isRefreshing}
      onRefresh={() => void refresh()}
      onScroll={({ nativeEvent }) => onNearTop(nativeEvent.contentOffset.y <= nearTop)}
      scrollEventThrottle={100}
      contentContainerStyle={styles.content}
      testID="perf-feed-list"
    />
  );
}

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  content: { paddingTop: space.item },
  centred: { flex: 1, alignItems: "center", justifyContent: "center", gap: space.row },
});
