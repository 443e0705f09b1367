/*
 * Shows the address of an accepted task on a card, with a button that opens it in maps and a small
 * map of the place. When the task has a meeting point, a hint and a second button for that point
 * appear too, and the small map receives it as well. Both buttons go through `openInMaps`, which
 * deals with its own fallback, so their handlers don't wait for it.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { View } from "react-native";
import { accepted } from "#/i18n/ru/mode/performer/accepted";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { addressLineForDisplay } from "#/screens/shared/task/address";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { TaskMiniMap } from "#/ui/map/TaskMiniMap";
import { space } from "#/ui/metrics";
import { openInMaps } from "./openInMaps";

const MAP_HEIGHT = 160;

/**
 * The place of an accepted task, with ways into the phone's maps. `PerformerTaskSummary` below it
 * then leaves the address out.
 */
export function WayToTask({ task }: { task: TaskPerformerAcceptedView }) {
  // `meetingPoint` may be missing, and it carries its own coordinates, so it is passed on whole as
  // the point to open. Its text is optional, and an empty label stands in for it.
  const { location, meetingPoint } = task;
  return (
    <Card style={{ gap: space.row }}>
      <View>
        <Text variant="cardTitle">{addressLineForDisplay(task.addressText)}</Text>
        {task.addressDetails ? <Text>{task.addressDetails}</Text> : null}
      </View>
      <Button
        label={accepted.open_in_maps}
        variant="secondary"
        onPress={() => void openInMaps(task.addressText, location)}
        testID="perf-accepted-open-maps"
      />
      {meetingPoint && (
        <>
          <Text variant="label">{task_detail.meeting_point_hint}</Text>
          <Button
            label={task_detail.meeting_point_open_in_maps}
            variant="secondary"
            onPress={() => void openInMaps(meetingPoint.text ?? "", meetingPoint)}
            testID="perf-accepted-meeting-open-maps"
          />
        </>
      )}
      <TaskMiniMap
        taskLat={location.lat}
        taskLng={location.lng}
        category={task.category}
        subcategoryCode={task.subcategoryId}
        meetingPoint={meetingPoint ?? null}
        height={MAP_HEIGHT}
      />
    </Card>
  );
}
