import type { ObserverFeedTask } from "@quorvel/contract/observer";
import { memo, type ReactNode, useEffect, useEffectEvent } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { observer } from "#/i18n/ru/mode/observer";
import { Marker } from "#/platform/map/mapView";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import ConfiguredMap from "#/ui/map/ConfiguredMap";
import { MapZoomButtons } from "#/ui/map/MapControls";
import { mapPoint } from "#/ui/map/mapPoint";
import { useMapCamera } from "#/ui/map/useMapCamera";
import { useSettledCamera } from "#/ui/map/useSettledCamera";
import { radius, space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { statusBadgeColor, statusLabel } from "../displayStatus";
import { MapLegend } from "./MapLegend";
import { useUncovered } from "./useUncovered";
import { computeBbox, type ZoneView } from "./viewport";

type Props = {
  /** May hold a task twice: only the first one is drawn. */
  tasks: readonly ObserverFeedTask[];
  selected: ObserverFeedTask | undefined;
  /** Where the map opens, and goes whenever `resetKey` changes. */
  start: ZoneView;
  resetKey: string;
  onSelect: (taskId: string) => void;
  onViewportChange: (bbox: string) => void;
  /** These lie on the map. */
  filters: ReactNode;
  counter: ReactNode;
  preview: ReactNode;
};

export function ObserverMap(props: Props) {
  const { tasks, selected, start, resetKey, onSelect, onViewportChange } = props;
  const { filters, counter, preview } = props;
  const { scheme, colors } = useTheme();
  const { height, fontScale } = useWindowDimensions();
  const room = height / fontScale;
  const isCrowded = selected !== undefined && room < LOWEST;
  const camera = useMapCamera(start.zoom);
  const report = useSettledCamera(({ point, zoom }) =>
    onViewportChange(computeBbox(point.lat, point.lon, zoom)),
  );
  const uncovered = useUncovered(selected, camera, start);
  const goToStart = () => camera.panTo(start.center, start.zoom);
  const reset = useEffectEvent(goToStart);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another zone may have the same start.
  useEffect(() => reset(), [resetKey, start]);

  return (
    <View style={styles.whole}>
      <ConfiguredMap
        ref={camera.ref}
        style={styles.whole}
        nightMode={scheme === "dark"}
        initialRegion={{ ...mapPoint(start.center), zoom: start.zoom }}
        // The zone may have changed before there was a map to move.
        onMapLoaded={goToStart}
        onCameraPositionChangeEnd={(change) => {
          camera.onCameraPositionChangeEnd(change);
          uncovered.onCameraPositionChangeEnd(change);
          report(change);
        }}
      >
        {firstOfEach(tasks).map((task) => (
          <TaskMarker
            key={task.taskId}
            task={task}
            badge={statusBadgeColor(colors, task.displayStatus)}
            onSelect={onSelect}
          />
        ))}
        {selected && <SelectedMarker task={selected} />}
      </ConfiguredMap>
      <View style={styles.over} onLayout={uncovered.onMapLayout}>
        <View style={styles.high}>
          {filters}
          {!isCrowded && <MapLegend isShort={room < LOWEST_LEGEND}>{counter}</MapLegend>}
        </View>
        <View style={styles.free} onLayout={uncovered.onGapLayout}>
          {!isCrowded && <MapZoomButtons onZoom={camera.zoomBy} testPrefix="obs-feed-map" />}
        </View>
        <View style={styles.low}>
          <View style={[styles.disclaimer, { backgroundColor: `${colors.card}D9` }]}>
            <Text
              variant="small"
              color="textSecondary"
              maxFontSizeMultiplier={1.3}
              style={styles.centred}
            >
              {observer.feed.map_disclaimer}
            </Text>
          </View>
          {preview}
        </View>
      </View>
    </View>
  );
}

/**
 * The window's height in points of ordinary type. In a lower one the card of a selected task takes
 * the place of the legend and the zoom buttons.
 */
const LOWEST = 720;
/** Below this, as on a small phone in large type, the whole legend would hide every pin. */
const LOWEST_LEGEND = 400;

function firstOfEach(tasks: readonly ObserverFeedTask[]): ObserverFeedTask[] {
  const seen = new Set<string>();
  return tasks.filter(({ taskId }) => !seen.has(taskId) && seen.add(taskId));
}

type MarkerProps = {
  task: ObserverFeedTask;
  badge: string | null;
  onSelect: (taskId: string) => void;
};

/** Tasks that can still be taken lie above the others. */
const levels = { completed: 0, in_progress: 1, available: 2 };

/** There may be hundreds of pins. `memo` helps, because an unchanged task stays the same object. */
const TaskMarker = memo(function TaskMarker({ task, badge, onSelect }: MarkerProps) {
  const { taskId, title, displayStatus, approximateCoord } = task;
  return (
    <Marker
      point={mapPoint(approximateCoord)}
      zIndex={levels[displayStatus]}
      onPress={() => onSelect(taskId)}
      accessibilityLabel={`${title}, ${statusLabel(displayStatus)}`}
    >
      <CategoryPin
        category={task.categoryCode}
        subcategoryCode={task.subcategoryCode}
        size={30}
        statusBadge={badge}
        muted={displayStatus === "completed"}
      />
    </Marker>
  );
});

/** Drawn over the task's own pin. */
const SelectedMarker = ({ task }: { task: ObserverFeedTask }) => (
  <Marker point={mapPoint(task.approximateCoord)} zIndex={3}>
    <CategoryPin category={task.categoryCode} subcategoryCode={task.subcategoryCode} size={44} />
  </Marker>
);

const styles = StyleSheet.create({
  whole: { flex: 1 },
  over: { ...StyleSheet.absoluteFill, pointerEvents: "box-none" },
  high: { gap: space.item, paddingTop: space.item, pointerEvents: "box-none" },
  free: { flex: 1, pointerEvents: "box-none" },
  low: { flexShrink: 1, gap: space.item, padding: space.row, pointerEvents: "box-none" },
  disclaimer: {
    alignSelf: "center",
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: radius.badge,
    pointerEvents: "none",
  },
  centred: { textAlign: "center" },
});
