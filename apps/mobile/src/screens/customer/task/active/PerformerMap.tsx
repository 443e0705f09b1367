import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { usePerformerLocation } from "../../../../api/tasks";
import { Text } from "../../../../ui/kit/Text";
import { TaskMiniMap } from "../../../../ui/map/TaskMiniMap";
import { space } from "../../../../ui/metrics";
import { useNow } from "../../../../ui/useNow";
import { useLivePosition } from "../../../shared/task/useLivePosition";
import { lastFix, positionNote } from "./performerFix";

/** Where the performer is on the way to the task. A new position redraws only this. */
export function PerformerMap({ task }: { task: TaskCustomerView }) {
  const { id, location, category, subcategoryId, meetingPoint = null } = task;
  const asked = usePerformerLocation(id).data;
  const fix = lastFix(useLivePosition(id), asked);
  const note = positionNote(fix, asked, useNow(30_000));
  return (
    <View>
      <TaskMiniMap
        wholeWidth
        height={240}
        taskLat={location.lat}
        taskLng={location.lng}
        category={category}
        subcategoryCode={subcategoryId}
        meetingPoint={meetingPoint}
        showUserPosition={false}
        livePoint={fix}
      />
      {note !== null && (
        <Text variant="label" color="textSecondary" style={styles.note}>
          {note}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { paddingTop: space.item, paddingHorizontal: space.screen },
});
