/*
 * Holds the state of the performer's feed and shows it as a list or a map. Both modes share one
 * query, whose search is built from the mode, the category, the map's viewport and the device's
 * position. The list reports whether it is near its top, and this decides whether new tasks are
 * taken in at once or announced by a pill. The map reports where it was moved, which changes the
 * search in turn.
 */
import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { feedItems, useNearbyTasks } from "#/api/feed";
import { taskFeedRoot } from "#/api/keys";
import { fill } from "#/i18n/fill";
import { feed as texts } from "#/i18n/ru/mode/performer/feed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { CategoryChips } from "#/screens/shared/task/CategoryChips";
import { useAuthStore } from "#/session/session";
import { StoreDemoBanner } from "#/ui/demo/StoreDemoBanner";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { useDeviceLocation } from "#/ui/geo/useDeviceLocation";
import { Tabs } from "#/ui/kit/Tabs";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { TabScreen } from "../TabScreen";
import { formatKm } from "./cardTexts";
import { FeedList } from "./FeedList";
import { FeedMap } from "./FeedMap";
import { FeedPill } from "./FeedPill";
import { NoReferencePointNudge } from "./NoReferencePointNudge";
import { searchOf, startViewport, widerViewport } from "./search";
import { useFeedPending } from "./useFeedPending";
import { useSteadyPoint } from "./useSteadyPoint";

type Mode = "list" | "map";

const modes: readonly { key: Mode; label: string }[] = [
  { key: "list", label: texts.toggle_list },
  { key: "map", label: texts.toggle_map },
];

/** The tasks that the performer can take, near the device or else near their home. */
export function PerformerFeedScreen() {
  const navigation = useStack<PerformerStackParams>();
  const device = useDeviceLocation({ autoRestore: true });
  // The search is built from this point and not from `device.location`, so that the query follows
  // the steadied position.
  const position = useSteadyPoint(device.location);
  const [mode, setMode] = useState<Mode>("list");
  // Kept here because the map is unmounted in list mode: on return it opens at the place last
  // looked at.
  const [viewport, setViewport] = useState(startViewport);
  // Null means all categories. The value is also the key of `FeedList`, so another choice mounts a
  // new list instead of keeping the old scroll position.
  const [category, setCategory] = useState<string | null>(null);

  const isMap = mode === "map";
  // In list mode the viewport is left out, so a place once seen on the map doesn't narrow the
  // list.
  const feed = useNearbyTasks(searchOf({ viewport: isMap ? viewport : null, category, position }));
  const items = feedItems(feed.data);
  // The applied radius and the origin of the distances are read from the first page; it is
  // undefined until there is an answer.
  const first = feed.data?.pages[0];
  const isOfAnother = useIsOfAnother(category, feed.isPlaceholderData);
  useFreshFeed(device);

  const { newCount, drainNew } = useFeedPending();
  // Starts as true, because a list opens at its top. The map doesn't report scrolling, so there
  // the last value stays.
  const [isNearTop, setNearTop] = useState(true);
  // An effect event calls the latest `drainNew` without making it a dependency; otherwise a new
  // function on each render would run the effect again.
  const drain = useEffectEvent(drainNew);
  // Near the top new tasks are taken in by themselves, since nothing being read jumps away. With 3
  // new tasks and the list scrolled down, the pill shows 3 instead; scrolling back up drains them
  // too.
  useEffect(() => {
    if (newCount > 0 && isNearTop) drain();
  }, [newCount, isNearTop]);

  const open = (taskId: string) => navigation.navigate("PerformerTaskDetail", { taskId });
  // Both states change in one update, which the map relies on: it reads its start only when it
  // mounts, so a viewport set later wouldn't move it.
  const showMap = () => {
    setViewport(widerViewport(position, first?.appliedRadiusM));
    setMode("map");
  };
  const head = <Nudge device={device} />;

  return (
    <TabScreen title={texts.title}>
      <Tabs tabs={modes} value={mode} onChange={setMode} testPrefix="perf-feed-toggle" />
      <StoreDemoBanner />
      {/* A performer who looks for the next task must still learn of a refused report. */}
      <OfflineStatusBanner onlyRefused />
      <View style={styles.filters}>
        <CategoryChips
          allLabel={texts.filter_category_all}
          selected={category}
          onSelect={setCategory}
          testPrefix="perf-feed-category"
        />
        <RadiusLine radiusM={isMap ? viewport.radiusM : first?.appliedRadiusM} />
      </View>
      {isMap ? (
        <FeedMap
          feed={feed}
          items={items}
          distanceOrigin={first?.distanceOrigin}
          head={head}
          start={viewport}
          myPosition={position}
          onOpen={open}
          onViewportChange={setViewport}
        />
      ) : (
        <View testID="perf-feed-tasks" style={[styles.body, isOfAnother && styles.fading]}>
          <FeedList
            key={category}
            feed={feed}
            items={items}
            device={device}
            head={head}
            onOpen={open}
            onShowMap={showMap}
            onNearTop={setNearTop}
          />
          {newCount > 0 && !isNearTop && <FeedPill count={newCount} onPress={drainNew} />}
        </View>
      )}
    </TabScreen>
  );
}

/** Whether the list still holds the tasks of the category that was chosen before. */
function useIsOfAnother(category: string | null, isPlaceholder: boolean): boolean {
  // Remembers the category of the last real answer. Say "a" is shown and "b" is chosen: while
  // placeholder data stands in, `shown` is still "a" and the list fades. When the answer comes,
  // `shown` becomes "b" and the fading ends. A new position within the same category doesn't fade
  // it.
  const [shown, setShown] = useState(category);
  // Setting state while rendering is allowed here because the comparison stops it after one
  // repeat.
  if (!isPlaceholder && shown !== category) setShown(category);
  return isPlaceholder && shown !== category;
}

type Device = ReturnType<typeof useDeviceLocation>;

/** Each time the feed is opened, reads it again and locates the device again. */
function useFreshFeed({ permission, request }: Device): void {
  useOutdatedOnFocus(taskFeedRoot);
  const isFocused = useIsFocused();
  // Wrapped so that a new `request` function doesn't locate the device again; only focus and
  // permission do.
  const locate = useEffectEvent(() => void request());
  useEffect(() => {
    // Without permission nothing is requested, so opening the feed never brings up the system's
    // question by itself. A permission granted while the feed is open locates the device right
    // away.
    if (isFocused && permission === "granted") locate();
  }, [isFocused, permission]);
}

const RadiusLine = ({ radiusM }: { radiusM: number | undefined }) => (
  <Text variant="label" color="textSecondary" style={styles.radius}>
    {radiusM === undefined
      ? texts.applied_radius_pending
      : fill(texts.applied_radius, { km: formatKm(radiusM) })}
  </Text>
);

function Nudge({ device }: { device: Device }) {
  // A missing user counts as having no home. Once the session holds a home point, the nudge goes
  // away.
  const hasHome = useAuthStore(({ user }) => Boolean(user?.homeLocation));
  if (hasHome) return null;
  return (
    <View style={styles.nudge}>
      <NoReferencePointNudge
        location={device.location}
        requesting={device.requesting}
        onRequestLocation={() => void device.request()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { gap: space.item, paddingTop: space.row },
  radius: { paddingHorizontal: space.screen },
  body: { flex: 1 },
  fading: { opacity: 0.4 },
  nudge: { paddingBottom: space.block },
});
