import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { TaskIncidentCard } from "#/screens/shared/task/TaskIncidentCard";
import { space } from "#/ui/metrics";

type Props = { taskId: string; children?: ReactNode };

/** What went wrong, right under the state of the task, and maybe who helps. */
export const IncidentBand = ({ taskId, children }: Props) => (
  <TaskIncidentCard taskId={taskId} style={styles.band}>
    {children}
  </TaskIncidentCard>
);

const styles = StyleSheet.create({
  band: { borderWidth: 0, borderRadius: 0, paddingHorizontal: space.screen },
});
