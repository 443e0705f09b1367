import { StyleSheet } from "react-native";
import { space } from "../../../../ui/metrics";
import { TaskIncidentCard } from "../../../shared/task/TaskIncidentCard";

/** What went wrong, right under the state of the task. */
export const IncidentBand = ({ taskId }: { taskId: string }) => (
  <TaskIncidentCard taskId={taskId} style={styles.band} />
);

const styles = StyleSheet.create({
  band: { borderWidth: 0, borderRadius: 0, paddingHorizontal: space.screen },
});
