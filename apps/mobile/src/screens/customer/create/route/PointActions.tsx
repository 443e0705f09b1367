import { useLayoutEffect } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "#/i18n/fill";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { create } from "#/i18n/ru/mode/customer/create";
import { Icon } from "#/ui/kit/Icon";
import { Text } from "#/ui/kit/Text";
import { Touchable } from "#/ui/kit/Touchable";
import { size, space } from "#/ui/metrics";
import { movePoint, removePoint } from "./editRoute";

const { expand, collapse } = cargo_form.point_progress;

type Props = {
  pointKey: string;
  index: number;
  isLast: boolean;
  isCollapsed: boolean;
  onToggle: (key: string) => void;
  onMoved: (index: number) => void;
};

/** Moves, removes and collapses a point. The first one is the task's own place and stays. */
export function PointActions(props: Props) {
  const { pointKey, index, isLast, isCollapsed, onToggle, onMoved } = props;
  const n = index + 1;
  const move = (step: -1 | 1) => () => {
    movePoint(pointKey, step);
    if (!isCollapsed) onMoved(index + step);
  };
  const remove = useRemoval(pointKey);
  return (
    <View style={styles.row}>
      {index > 1 && (
        <Touchable
          aria-label={create.route_point_up}
          onPress={move(-1)}
          testID={`cust-create-route-up-${index}`}
          style={styles.icon}
        >
          <Icon name="arrow-up" size={18} />
        </Touchable>
      )}
      {index > 0 && !isLast && (
        <Touchable
          aria-label={create.route_point_down}
          onPress={move(1)}
          testID={`cust-create-route-down-${index}`}
          style={styles.icon}
        >
          <Icon name="arrow-up" size={18} style={styles.down} />
        </Touchable>
      )}
      {index > 0 && (
        <Touchable
          onPress={remove}
          testID={`cust-create-route-remove-${index}`}
          style={styles.remove}
        >
          <Text variant="label" color="danger">
            {create.route_point_remove}
          </Text>
        </Touchable>
      )}
      <Touchable
        aria-label={fill(isCollapsed ? expand : collapse, { n })}
        aria-expanded={!isCollapsed}
        onPress={() => onToggle(pointKey)}
        testID={`cust-create-route-toggle-${index}`}
        style={styles.icon}
      >
        <Icon name="chevron-right" size={18} style={!isCollapsed && styles.open} />
      </Touchable>
    </View>
  );
}

/** How soon a second tap may follow by mistake. */
const secondTapMs = 500;
let lastGone = Number.NEGATIVE_INFINITY;

/**
 * The next point moves up into the place of a removed one, where the second of two quick taps would
 * remove it, too. So nothing is removed for a moment after a card has gone.
 */
function useRemoval(pointKey: string): () => void {
  useLayoutEffect(
    () => () => {
      lastGone = performance.now();
    },
    [],
  );
  return () => {
    if (performance.now() - lastGone > secondTapMs) removePoint(pointKey);
  };
}

const styles = StyleSheet.create({
  // The touch targets extend into the header's padding.
  row: { flexDirection: "row", marginVertical: -space.item, marginRight: -space.row },
  icon: {
    width: size.touch,
    minHeight: size.touch,
    alignItems: "center",
    justifyContent: "center",
  },
  remove: { minHeight: size.touch, paddingHorizontal: space.line, justifyContent: "center" },
  down: { transform: [{ rotate: "180deg" }] },
  open: { transform: [{ rotate: "90deg" }] },
});
