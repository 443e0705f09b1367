/*
 * Loads the tasks of a zone and shows them on a map or in a list. `useZone` settles the zone,
 * which gives the area to start from; zone, area and category together form the feed's query, and
 * its tasks go to whichever view is open. The state lives here, and the views report changes
 * through callbacks. A single `modeSwitch` serves both the selected task's card and the bottom
 * bar, so they are busy together.
 */
import { useState } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useCategories } from "#/api/categories";
import { useObserverFeed, useObserverZones } from "#/api/observer";
import { observer } from "#/i18n/ru/mode/observer";
import type { ObserverStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { OfflineStatusBanner } from "#/offline/OfflineStatusBanner";
import { CategoryChips } from "#/screens/shared/task/CategoryChips";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { space } from "#/ui/metrics";
import { categoryNamesOf, catNameOf } from "../taskTexts";
import { useObserverModeSwitch } from "../useObserverModeSwitch";
import { ZoneChips } from "../ZoneChips";
import { BottomConvertBar } from "./BottomConvertBar";
import { FeedHeader, type FeedView } from "./FeedHeader";
import { TaskCounter } from "./MapLegend";
import { ObserverList } from "./ObserverList";
import { ObserverMap } from "./ObserverMap";
import { ObserverPreview } from "./ObserverPreview";
import { OBSERVER_ZONE_DEFAULTS } from "./viewport";

/** The observer's home: what is going on around here, and what it pays. */
export function ObserverFeedScreen() {
  const navigation = useStack<ObserverStackParams>();
  const { top } = useSafeAreaInsets();
  const { height, fontScale } = useWindowDimensions();
  // Large type counts as a lower window: 800 points at a font scale of 2 leave 400, which is under
  // `LOWEST`, so the bottom bar gives way while a task is selected. At a scale of 1 the same
  // window keeps it.
  const room = height / fontScale;
  const modeSwitch = useObserverModeSwitch();
  const [view, setView] = useState<FeedView>("map");
  const [category, setCategory] = useState<string | null>(null);
  const [selectedId, setSelectedId] = useState<string | null>(null);
  // Null until the map reports an area, and again after a zone is chosen; the zone's starting area
  // is used then.
  const [viewport, setViewport] = useState<string | null>(null);

  // The area and the selected task belong to the zone being left. Without this reset the feed
  // would be asked for the new zone's code with the old zone's area.
  const { areZonesLoading, areZonesLost, zones, zone, chooseZone } = useZone(() => {
    setViewport(null);
    setSelectedId(null);
  });
  // Before the zones arrive there is no scope to go by, so the map starts as for a city.
  const start = OBSERVER_ZONE_DEFAULTS[zone?.scopeType ?? "city"];
  const isMap = view === "map";
  // The list asks for the zone's starting area even if the map has been moved, since `viewport`
  // counts only while the map is open. The query waits until a zone is known, so the fallback code
  // isn't requested.
  const feed = useObserverFeed(
    {
      zoneCode: zone?.code ?? "",
      bbox: (isMap && viewport) || start.bbox,
      category: category ?? undefined,
    },
    { enabled: zone !== undefined },
  );
  const tasks = feed.data?.tasks ?? [];
  const isLoading = areZonesLoading || isFirstLoading(feed);
  // The list itself tells that the feed failed to load.
  const isFailed = areZonesLost || (isMap && isLost(feed));
  // Only the id is kept in state and the task is looked up on each render. The card thus follows
  // fresh data, and closes by itself when the task is no longer in the feed.
  const selected = tasks.find(({ taskId }) => taskId === selectedId);
  const names = categoryNamesOf(useCategories().data);

  const filters = (
    <CategoryChips
      allLabel={observer.feed.filter_all}
      selected={category}
      onSelect={setCategory}
      testPrefix="obs-feed-category"
    />
  );
  const counter = <TaskCounter count={tasks.length} isLoading={isLoading} isFailed={isFailed} />;
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <FeedHeader
        view={view}
        onView={(next) => {
          setView(next);
          // The list has no card for a selected task, so a selection left over from the map would
          // quieten or hide the bottom bar for nothing.
          setSelectedId(null);
        }}
        onStats={() => navigation.navigate("ZoneStats", zone && { zoneCode: zone.code })}
      />
      {/* An observer may have an action from another mode that the server has refused. */}
      <OfflineStatusBanner onlyRefused />
      <ZoneChips
        zones={zones}
        selectedCode={zone?.code}
        onChange={chooseZone}
        testPrefix="obs-feed-zone"
      />
      <NotRefreshed query={feed} />
      {isMap ? (
        <ObserverMap
          tasks={tasks}
          selected={selected}
          start={start}
          resetKey={zone?.code ?? ""}
          onSelect={setSelectedId}
          onViewportChange={setViewport}
          filters={filters}
          counter={counter}
          preview={
            selected && (
              <ObserverPreview
                task={selected}
                categoryName={catNameOf(selected, names)}
                modeSwitch={modeSwitch}
                onClose={() => setSelectedId(null)}
              />
            )
          }
        />
      ) : (
        <ObserverList
          feed={feed}
          isLoading={isLoading}
          head={
            <View style={styles.head}>
              {filters}
              <View style={styles.counter}>{counter}</View>
            </View>
          }
          names={names}
          onSelect={(task, categoryName) =>
            navigation.navigate("TaskDetail", { task, categoryName })
          }
        />
      )}
      {/* The selected task's card offers the same, and needs the room in a low window. */}
      {(!selected || room > LOWEST) && (
        <BottomConvertBar modeSwitch={modeSwitch} isQuiet={selected !== undefined} />
      )}
    </View>
  );
}

/** The window's height in points of ordinary type. Phones are lower only in large type. */
const LOWEST = 480;

/** The chosen zone, else the first one. A link can also choose one while the screen is open. */
function useZone(onChoice: () => void) {
  const params = useParams("Feed");
  const query = useObserverZones();
  const zones = query.data?.zones ?? [];
  const [link, setLink] = useState(params);
  // A code that matches none of the zones does no harm: the lookup below falls back to the first
  // zone.
  const [chosenCode, setChosenCode] = useState(params?.zoneCode);
  // Calls `onChoice` even if the code is the current one, so choosing the same zone again also
  // resets the area and the selection.
  const chooseZone = (code: string) => {
    setChosenCode(code);
    onChoice();
  };
  // Runs during rendering, so React starts over with the new zone before the old one is drawn.
  // `setLink` is what ends this: without it the condition would stay true and the render would
  // repeat forever. The parameters are compared by identity, so a new link to the same zone counts
  // again, while one without a code leaves the choice alone.
  if (link !== params) {
    setLink(params);
    if (params?.zoneCode) chooseZone(params.zoneCode);
  }
  return {
    areZonesLoading: isFirstLoading(query),
    areZonesLost: isLost(query),
    zones,
    zone: zones.find(({ code }) => code === chosenCode) ?? zones[0],
    chooseZone,
  };
}

type Query = { data: unknown; isLoading: boolean; errorUpdateCount: number };

/** A failed request is repeated by itself. Its next try must not bring the loading state back. */
const isFirstLoading = ({ isLoading, errorUpdateCount }: Query) =>
  isLoading && errorUpdateCount === 0;

/**
 * With no data and one failure the query is lost, and stays so while the next try runs. Once there
 * is data, later failures don't make it lost.
 */
const isLost = ({ data, errorUpdateCount }: Query) => !data && errorUpdateCount > 0;

/**
 * `ObserverList` stretches its head to the screen's edges, so the counter needs side padding of
 * its own.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  head: { gap: space.item },
  counter: { paddingHorizontal: space.screen },
});
