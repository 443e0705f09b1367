import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Circle, Marker, Polyline } from "#/platform/map/mapView";
import { getDevicePosition } from "../geo/devicePosition";
import { type GeoPoint, haversineMeters } from "../geo/distance";
import { useLocationForMap } from "../geo/useLocationForMap";
import type { IconName } from "../kit/Icon";
import { Text } from "../kit/Text";
import { space } from "../metrics";
import { useTheme } from "../theme";
import { CategoryPin } from "./CategoryPin";
import { FramedMap } from "./FramedMap";
import { MapButton } from "./MapButton";
import { MeetingPin } from "./MeetingPin";
import { mapPoint } from "./mapPoint";
import { PerformerMarker } from "./PerformerMarker";
import { closeZoom, useAutomaticFit, useMapCamera } from "./useMapCamera";

/** A meeting point no farther than this from the task is the same place on the map; in metres. */
const samePlace = 40;

type Target = "all" | "task" | "meeting" | "live" | "me";

type Props = {
  taskLat: number;
  taskLng: number;
  category: string | null;
  subcategoryCode?: string | null;
  height?: number;
  showUserPosition?: boolean;
  meetingPoint?: GeoPoint | null;
  /** The performer's last known position. */
  livePoint?: GeoPoint | null;
  /** How far the task may be from its point, in metres; drawn as a circle. */
  taskAccuracyM?: number | null;
  /** From one side of the screen to the other, without a frame. */
  wholeWidth?: boolean;
};

export function TaskMiniMap({
  taskLat,
  taskLng,
  category,
  subcategoryCode,
  height = 300,
  showUserPosition = true,
  meetingPoint = null,
  livePoint = null,
  taskAccuracyM = null,
  wholeWidth = false,
}: Props) {
  const { colors } = useTheme();
  const task = { lat: taskLat, lng: taskLng };
  const meeting =
    meetingPoint && haversineMeters(task, meetingPoint) > samePlace ? meetingPoint : null;
  const { refused } = useLocationForMap(
    showUserPosition,
    "Покажем вашу позицию на карте задачи, чтобы вы видели расстояние до места.",
  );

  const camera = useMapCamera(closeZoom);
  const [target, setTarget] = useState<Target>("all");
  const lastChoice = useRef<Target>("all");
  const show = (choice: Target) => {
    lastChoice.current = choice;
    setTarget(choice);
    if (choice === "all") camera.fit([task, meeting, livePoint].filter((point) => point !== null));
    if (choice === "task") camera.centerTo(task);
    if (choice === "meeting" && meeting) camera.centerTo(meeting);
    if (choice === "live" && livePoint) camera.centerTo(livePoint);
    if (choice === "me") {
      void getDevicePosition().then(
        (me) => lastChoice.current === "me" && camera.centerTo(me),
        () => {},
      );
    }
  };
  const arrangement = [taskLat, taskLng, meeting && "meeting", livePoint && "live"].join();
  const onMapLoaded = useAutomaticFit(arrangement, () => show("all"));

  const buttons: { key: Target; shown: boolean; icon: IconName; label: string }[] = [
    {
      key: "all",
      shown: Boolean(meeting || livePoint),
      icon: "maximize",
      label: "Показать все точки",
    },
    { key: "task", shown: true, icon: "map-pin", label: "К месту работ" },
    { key: "meeting", shown: meeting !== null, icon: "users", label: "К месту встречи" },
    { key: "live", shown: livePoint !== null, icon: "user", label: "К исполнителю" },
    { key: "me", shown: showUserPosition, icon: "target", label: task_route.map_locate },
  ];

  return (
    <View style={styles.whole}>
      <FramedMap
        camera={camera}
        start={{ ...task, zoom: closeZoom }}
        height={height}
        showUserPosition={showUserPosition}
        followUser={target === "me"}
        onMapLoaded={onMapLoaded}
        buttons={buttons
          .filter(({ shown }) => shown)
          .map(({ key, icon, label }) => (
            <MapButton
              key={key}
              icon={icon}
              label={label}
              selected={key === target}
              disabled={key === "me" && refused}
              onPress={() => show(key)}
              testID={`task-mini-map-center-${key}`}
            />
          ))}
        testPrefix="task-mini-map"
        style={wholeWidth && styles.frameless}
      >
        {livePoint && (
          <Polyline
            points={[mapPoint(livePoint), mapPoint(meeting ?? task)]}
            strokeColor={colors.brandPrimary}
            strokeWidth={3}
          />
        )}
        {taskAccuracyM ? (
          <Circle
            center={mapPoint(task)}
            radius={taskAccuracyM}
            fillColor={`${colors.brandPrimary}22`}
            strokeColor={`${colors.brandPrimary}66`}
            strokeWidth={1}
          />
        ) : null}
        <Marker point={mapPoint(task)}>
          <CategoryPin category={category} subcategoryCode={subcategoryCode} />
        </Marker>
        {meeting && (
          <Marker point={mapPoint(meeting)}>
            <MeetingPin bg={colors.brandPrimary} fg={colors.white} />
          </Marker>
        )}
        {livePoint && <PerformerMarker place={livePoint} />}
      </FramedMap>
      {refused && (
        <Text variant="label" color="textTertiary">
          Позицию не определили — проверьте разрешения геолокации в настройках устройства.
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { gap: space.item },
  frameless: { borderWidth: 0, borderRadius: 0 },
});
