/*
 * Draws a card with a small map around an approximate task position and captions that go with it.
 * The position comes as a separate prop, so the caller has to check first that there is one. A
 * meeting point, when the task has one, goes to the map and can add two more lines.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { StyleSheet } from "react-native";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { FEED_OBFUSCATION_RADIUS_M, type GeoPoint } from "#/ui/geo/distance";
import { Card } from "#/ui/kit/Card";
import { InfoRow } from "#/ui/kit/InfoRow";
import { Text } from "#/ui/kit/Text";
import { TaskMiniMap } from "#/ui/map/TaskMiniMap";
import { space } from "#/ui/metrics";

type Props = { task: TaskPerformerPreview; place: GeoPoint };

/** Roughly where the task is. Only the performer who takes it learns the address. */
export function PlaceCard({ task, place }: Props) {
  // The default turns undefined into null, so the map gets one value for "no point". A point
  // without text still reaches the map and keeps its hint; just the row with the text is dropped.
  const { meetingPoint = null } = task;
  return (
    <Card style={styles.card}>
      <Text role="heading" variant="secondaryStrong">
        {task_detail.map_label}
      </Text>
      <TaskMiniMap
        taskLat={place.lat}
        taskLng={place.lng}
        category={task.category}
        subcategoryCode={task.subcategoryId}
        taskAccuracyM={FEED_OBFUSCATION_RADIUS_M}
        meetingPoint={meetingPoint}
        height={240}
      />
      {meetingPoint?.text ? <InfoRow icon="users">{meetingPoint.text}</InfoRow> : null}
      <Text variant="label" color="textSecondary">
        {task_detail.map_approx_hint}
      </Text>
      {meetingPoint && (
        <Text variant="label" color="textSecondary">
          {task_detail.meeting_point_hint}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space.item } });
