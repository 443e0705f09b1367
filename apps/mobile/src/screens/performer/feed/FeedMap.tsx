import type { TasksFeedItem } from "@quorvel/contract/performer-task-view";
import { type ReactElement, useRef, useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import type { useNearbyTasks } from "#/api/feed";
import { feed as texts } from "#/i18n/ru/mode/performer/feed";
import { Marker } from "#/platform/map/mapView";
import type { CameraChange } from "#/platform/map/mapView.types";
import type { GeoPoint } from "#/ui/geo/distance";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { NoRows } from "#/ui/loaded/NoRows";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { FramedMap } from "#/ui/map/FramedMap";
import { MapButton } from "#/ui/map/MapButton";
import { mapPoint } from "#/ui/map/mapPoint";
import { useMapCamera } from "#/ui/map/useMapCamera";
import { useSettledCamera } from "#/ui/map/useSettledCamera";
import { space } from "#/ui/metrics";
import type { DistanceOrigin } from "./cardTexts";
import { FeedCard } from "./FeedCard";
import { radiusToZoom, type Viewport, zoomToRadiusM } from "./search";

type Feed = ReturnType<typeof useNearbyTasks>;

type Props = {
  feed: Feed;
  items: TasksFeedItem[];
  distanceOrigin: DistanceOrigin;
  /** Stands above the tasks and scrolls with them. */
  head: ReactElement;
  /** What the map shows at first. */
  start: Viewport;
  myPosition: GeoPoint | null;
  onOpen: (taskId: string) => void;
  onViewportChange: (viewport: Viewport) => void;
};

/** The tasks around the place that the map shows, also as a short list. */
export function FeedMap({
  feed,
  items,
  distanceOrigin,
  head,
  start,
  myPosition,
  onOpen,
  onViewportChange,
}: Props) {
  // Only the first `start` counts: later it repeats what the camera has reported.
  const [first] = useState({ ...start, zoom: radiusToZoom(start.lat, start.radiusM) });
  const camera = useMapCamera(first.zoom);
  const report = useMovedCamera(first, ({ point, zoom }) =>
    onViewportChange({
      lat: point.lat,
      lng: point.lon,
      radiusM: zoomToRadiusM(point.lat, zoom),
    }),
  );
  return (
    <View style={styles.whole}>
      <FramedMap
        camera={{
          ...camera,
          onCameraPositionChangeEnd: (change) => {
            camera.onCameraPositionChangeEnd(change);
            report(change);
          },
        }}
        start={first}
        height={mapHeight}
        showUserPosition
        onMapLoaded={() => {}}
        buttons={
          myPosition && (
            <MapButton
              icon="target"
              label="Где я"
              onPress={() => camera.panTo(myPosition)}
              testID="perf-feed-map-locate"
            />
          )
        }
        testPrefix="perf-feed-map"
        style={styles.map}
      >
        {items.map(({ id, locationApprox, category, subcategoryId, title }) => (
          <Marker
            key={id}
            point={mapPoint(locationApprox)}
            onPress={() => onOpen(id)}
            accessibilityLabel={title}
          >
            <CategoryPin category={category} subcategoryCode={subcategoryId} size={28} />
          </Marker>
        ))}
      </FramedMap>
      {items.length > 0 && <NotRefreshed query={feed} />}
      <FlatList
        data={items}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => (
          <FeedCard item={item} distanceOrigin={distanceOrigin} onOpen={onOpen} />
        )}
        ListHeaderComponent={
          <>
            <Text variant="small" color="textSecondary">
              {texts.map_pin_disclaimer}
            </Text>
            {head}
          </>
        }
        ListHeaderComponentStyle={styles.head}
        ListEmptyComponent={<NoCards feed={feed} />}
        style={styles.list}
        contentContainerStyle={styles.content}
        testID="perf-feed-map-list"
      />
    </View>
  );
}

/** In place of the cards. Only after an answer it says that there are no tasks here. */
function NoCards({ feed }: { feed: Feed }) {
  // Until this place's tasks are read, `feed` holds those of the place before.
  if (feed.isPending || feed.isPlaceholderData) return <LoadingIndicator />;
  return (
    <NoRows query={feed} failedText={texts.loading_error}>
      <EmptyList text={texts.empty_list} />
    </NoRows>
  );
}

/** Tells where the camera has moved to. Some maps also report the place at which they open. */
function useMovedCamera(
  start: GeoPoint & { zoom: number },
  onSettled: (change: CameraChange) => void,
): (change: CameraChange) => void {
  const last = useRef(start);
  const report = useSettledCamera(onSettled);
  return (change) => {
    const { point, zoom } = change;
    const stood =
      Math.abs(point.lat - last.current.lat) < tolerance &&
      Math.abs(point.lon - last.current.lng) < tolerance &&
      Math.abs(zoom - last.current.zoom) < tolerance;
    if (stood) return;
    last.current = { lat: point.lat, lng: point.lon, zoom };
    report(change);
  };
}

const tolerance = 0.0001;
const mapHeight = 240;

const styles = StyleSheet.create({
  whole: { flex: 1, paddingTop: space.row },
  // On a low screen the map shrinks, so that a card fits below it.
  map: { flexShrink: 1, borderWidth: 0, borderRadius: 0 },
  list: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  content: { padding: space.screen, paddingTop: space.row, gap: space.row },
  head: { gap: space.row },
});
