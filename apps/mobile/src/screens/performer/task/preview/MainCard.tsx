/*
 * Shows a task's title, place and time from either a full preview or the smaller record that the
 * feed holds. Rows without data are left out, so the same card can stand in while the full task
 * loads and gain rows afterwards. The wording of time and duration comes from `scheduleText` and
 * `durationText`.
 */
import type { TaskPerformerPreview } from "@quorvel/contract/performer-task-view";
import { StyleSheet, View } from "react-native";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import { space } from "#/ui/metrics";
import { durationText, scheduleText } from "./texts";

type Known = Pick<
  TaskPerformerPreview,
  "category" | "subcategoryId" | "title" | "city" | "scheduledAt" | "deliveryWindowEnd"
> &
  // The feed's tasks lack these.
  Partial<Pick<TaskPerformerPreview, "description" | "estimatedHours">>;

/** What is to be done, and when. */
export function MainCard({ task }: { task: Known }) {
  // The duration is shown only when the hours are known and there is no delivery window. An empty
  // description is dropped by a ternary, since `&&` would leave the empty string itself as a
  // child, and React Native accepts text only inside a text component.
  const { estimatedHours } = task;
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <CategoryPin
          category={task.category}
          subcategoryCode={task.subcategoryId}
          variant="flat"
          size={40}
        />
        <Text role="heading" variant="heading" style={styles.title}>
          {task.title}
        </Text>
      </View>
      {task.description ? (
        <Fact label={task_detail.description_label} value={task.description} />
      ) : null}
      {task.city !== null && <Fact label={task_detail.city_label} value={task.city} />}
      <Fact label={task_detail.schedule_label} value={scheduleText(task)} />
      {!task.deliveryWindowEnd && estimatedHours !== undefined && (
        <Fact label={task_detail.duration_label} value={durationText({ estimatedHours })} />
      )}
    </Card>
  );
}

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View>
    <Text variant="label" color="textSecondary">
      {label}
    </Text>
    <Text>{value}</Text>
  </View>
);

/**
 * `flex: 1` gives the title the width left beside the icon, so a long one wraps there.
 */
const styles = StyleSheet.create({
  card: { gap: space.row },
  head: { flexDirection: "row", gap: space.row },
  // A title of one line stands beside the middle of its icon.
  title: { flex: 1, paddingTop: 8 },
});
