/*
 * Lists the colours of a route's pins, each as a dot with a name, and adds the performer's dot
 * when there is a live position. The operations may come in route order and with repeats: they are
 * only asked whether they contain each kind, so an entry appears once and in a fixed place.
 */
import type { RoutePointOperation } from "@quorvel/contract/route-operation";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { Text } from "../kit/Text";
import { radius, space } from "../metrics";
import { useTheme } from "../theme";
import { routeOperationColor } from "./routeOperationColor";

/**
 * `satisfies` makes the compiler demand a name for each operation in the contract.
 */
const names = {
  pickup: task_route.legend_pickup,
  dropoff: task_route.legend_dropoff,
  both: task_route.legend_both,
} satisfies Record<RoutePointOperation, string>;
/**
 * Sets the order of the entries. The compiler doesn't check that this list is complete, and an
 * operation left out of it would get no entry.
 */
const order = ["pickup", "dropoff", "both"] as const;

type Props = {
  operations: RoutePointOperation[];
  /** The performer is on the map. */
  live: boolean;
};

/** Explains the colours of those pins that are on the map. */
export function RouteLegend({ operations, live }: Props) {
  const { colors } = useTheme();
  // Without points there is no legend, even when `live` is true.
  if (operations.length === 0) return null;
  // Operations of dropoff, pickup, dropoff give two entries: pickup, then dropoff.
  return (
    <View style={styles.legend}>
      {order
        .filter((operation) => operations.includes(operation))
        .map((operation) => (
          <Entry
            key={operation}
            color={routeOperationColor(operation, colors)}
            name={names[operation]}
          />
        ))}
      {live && <Entry color={colors.white} ring name={task_route.performer_position} />}
    </View>
  );
}

/**
 * The ring gives the white dot an outline. React Native counts a border within the width, so the
 * dot stays 10 wide, with 6 of white inside.
 */
function Entry({ color, name, ring = false }: { color: string; name: string; ring?: boolean }) {
  const { colors } = useTheme();
  return (
    <View style={styles.entry}>
      <View
        style={[
          styles.dot,
          { backgroundColor: color },
          ring && { borderWidth: 2, borderColor: colors.brandPrimary },
        ]}
      />
      <Text variant="label" color="textSecondary" style={styles.name}>
        {name}
      </Text>
    </View>
  );
}

/**
 * maxWidth on the entry and flexShrink on the name make a long name wrap within the legend instead
 * of running past its edge.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: "row", flexWrap: "wrap", columnGap: space.block, rowGap: space.line },
  entry: { flexDirection: "row", alignItems: "center", gap: space.line, maxWidth: "100%" },
  name: { flexShrink: 1 },
  dot: { width: 10, height: 10, borderRadius: radius.full },
});
