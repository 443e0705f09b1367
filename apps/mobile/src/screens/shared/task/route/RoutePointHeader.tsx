/*
 * Gives the words and the heading for a stop, both in the route of a task and in its preview. The
 * two text functions are exported so that an accordion's label can use the same wording as the
 * heading drawn here.
 */
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { task_route } from "#/i18n/ru/task_route";
import { formatTime } from "#/i18n/schedule";
import { Text } from "#/ui/kit/Text";
import { RoutePointPin } from "#/ui/map/RoutePointPin";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { operationLabels } from "./operationLabels";

export const pointLabel = (seq: number, operation: RoutePointOperation): string =>
  `${task_route.point} ${seq}: ${operationLabels[operation]}`;

/**
 * Needs a real time, so callers check for null first.
 */
export const arrivalText = (arrivedAt: string): string =>
  fill(task_route.arrived, { time: formatTime(arrivedAt) });

/**
 * The preview passes no `arrivedAt`. Undefined, null and an empty string all leave the heading
 * without its arrival line.
 */
type Props = { seq: number; operation: RoutePointOperation; arrivedAt?: string | null };

/** A stop's pin, the same as on the map, and what is done there. */
export function RoutePointHeader({ seq, operation, arrivedAt }: Props) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <RoutePointPin seq={seq} operation={operation} colors={colors} size={28} />
      <View style={styles.texts}>
        <Text variant="bodyStrong">{operationLabels[operation]}</Text>
        {arrivedAt ? (
          <Text variant="label" color="success">
            {arrivalText(arrivedAt)}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: space.item },
  texts: { flex: 1 },
});
