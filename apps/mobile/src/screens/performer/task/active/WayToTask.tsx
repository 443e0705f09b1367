import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { accepted } from "../../../../i18n/ru/mode/performer/accepted";
import { task_detail } from "../../../../i18n/ru/mode/performer/task_detail";
import { Button } from "../../../../ui/kit/Button";
import { Card } from "../../../../ui/kit/Card";
import { Text } from "../../../../ui/kit/Text";
import { TaskMiniMap } from "../../../../ui/map/TaskMiniMap";
import { space } from "../../../../ui/metrics";
import { openInMaps } from "../../cards/openInMaps";

/** Where the work is, and where the customer waits, if that is another place. */
export function WayToTask({ task }: { task: TaskPerformerAcceptedView }) {
  const { location, meetingPoint } = task;
  return (
    <Card style={{ gap: space.row }}>
      <TaskMiniMap
        taskLat={location.lat}
        taskLng={location.lng}
        category={task.category}
        subcategoryCode={task.subcategoryId}
        meetingPoint={meetingPoint ?? null}
      />
      {meetingPoint && (
        <>
          <Text variant="label" color="textSecondary">
            {task_detail.meeting_point_hint}
          </Text>
          <Button
            label={task_detail.meeting_point_open_in_maps}
            variant="secondary"
            onPress={() => void openInMaps(meetingPoint.text ?? "", meetingPoint)}
            testID="perf-accepted-meeting-open-maps"
          />
        </>
      )}
      <Button
        label={accepted.open_in_maps}
        variant="secondary"
        onPress={() => void openInMaps(task.addressText, location)}
        testID="perf-accepted-open-maps"
      />
    </Card>
  );
}
