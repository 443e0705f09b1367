import { ROUTE_MAX_POINTS } from "@quorvel/contract/route";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { fill } from "../../../../i18n/fill";
import { create } from "../../../../i18n/ru/mode/customer/create";
import type { GeoPoint } from "../../../../ui/geo/distance";
import { Icon } from "../../../../ui/kit/Icon";
import { Text } from "../../../../ui/kit/Text";
import { Touchable } from "../../../../ui/kit/Touchable";
import { radius, size, space } from "../../../../ui/metrics";
import { useTheme } from "../../../../ui/theme";
import { useCustCreateDraft } from "../draft";
import { addPoint } from "./editRoute";
import { PointCard } from "./PointCard";
import { RoutePlanMap } from "./RoutePlanMap";

type Props = {
  /** The points that show their header alone. */
  collapsedPointKeys: ReadonlySet<string>;
  onTogglePoint: (key: string) => void;
  /** The form's own address block, for the first point. */
  firstPointAddressFields: ReactNode;
  /** Opens the map for a point, at `start` when a place to begin at is known. */
  onPickPoint: (key: string, start: GeoPoint | null) => void;
  /** Below the route's map. */
  children?: ReactNode;
};

/** The stops of a cargo task. Reads the route from the create draft and writes it back. */
export function RouteEditor(props: Props) {
  const { collapsedPointKeys, onTogglePoint, firstPointAddressFields, onPickPoint, children } =
    props;
  const keys = useCustCreateDraft(
    useShallow(({ routePoints }) => routePoints.map(({ key }) => key)),
  );
  return (
    <View style={styles.column} testID="cust-create-route">
      {keys.map((key, index) => (
        <PointCard
          key={key}
          pointKey={key}
          index={index}
          isLast={index === keys.length - 1}
          isCollapsed={collapsedPointKeys.has(key)}
          onToggle={onTogglePoint}
          onPick={onPickPoint}
          addressFields={index === 0 && firstPointAddressFields}
        />
      ))}
      {keys.length < ROUTE_MAX_POINTS ? (
        <AddPoint />
      ) : (
        <Text variant="label" color="textSecondary">
          {fill(create.route_point_max, { max: ROUTE_MAX_POINTS })}
        </Text>
      )}
      <RoutePlanMap />
      {children}
    </View>
  );
}

function AddPoint() {
  const { colors } = useTheme();
  return (
    <Touchable
      onPress={addPoint}
      testID="cust-create-route-add"
      style={[styles.add, { borderColor: colors.brandPrimary }]}
    >
      <Icon name="plus" color={colors.brandPrimary} />
      <Text variant="button" color="brandPrimary">
        {create.route_point_add}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.block },
  add: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: space.item,
    minHeight: size.button,
    borderWidth: 1,
    borderStyle: "dashed",
    borderRadius: radius.control,
  },
});
