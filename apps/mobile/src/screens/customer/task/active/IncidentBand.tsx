import type { ReactNode } from "react";
import { StyleSheet } from "react-native";
import { TaskIncidentCard } from "#/screens/shared/task/TaskIncidentCard";
import { space } from "#/ui/metrics";

type Props = { taskId: string; children?: ReactNode };

/** A reported incident, shown under the task's state. The children offer help with it. */
export const IncidentBand = ({ taskId, children }: Props) => (
  <TaskIncidentCard taskId={taskId} style={styles.band}>
    {children}
  </TaskIncidentCard>
);

const styles = StyleSheet.create({
  band: { borderWidth: 0, borderRadius: 0, paddingHorizontal: space.screen },
});
