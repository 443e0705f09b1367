import { ROUTE_MAX_POINTS } from "@quorvel/contract/route";
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { fill } from "#/i18n/fill";
import { create } from "#/i18n/ru/mode/customer/create";
import type { GeoPoint } from "#/ui/geo/distance";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useCustCreateDraft } from "../draft";
import { AddRow } from "../sections/AddRow";
import type { AnchorRef } from "../useAnchors";
import { addPoint } from "./editRoute";
import { PointCard } from "./PointCard";
import { RoutePlanMap } from "./RoutePlanMap";

type Props = {
  /** The collapsed points: only their headers are shown. */
  collapsedPointKeys: ReadonlySet<string>;
  onTogglePoint: (key: string) => void;
  /** The form's own address block, for the first point. */
  firstPointAddressFields: ReactNode;
  /** Opens the map for a point, at `start` when a place to begin at is known. */
  onPickPoint: (key: string, start: GeoPoint | null) => void;
  /**
   * An expanded card has been moved to `index`. It is mostly higher than the screen, so the form
   * has to scroll there.
   */
  onMoved: (index: number) => void;
  anchor: AnchorRef;
  /** Below the route's map. */
  children?: ReactNode;
};

/** The stops of a cargo task. Reads the route from the create draft and writes it back. */
export function RouteEditor(props: Props) {
  const { collapsedPointKeys, onTogglePoint, firstPointAddressFields, onPickPoint } = props;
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
          onMoved={props.onMoved}
          anchor={props.anchor}
          addressFields={index === 0 && firstPointAddressFields}
        />
      ))}
      {keys.length < ROUTE_MAX_POINTS ? (
        <AddRow label={create.route_point_add} onPress={addPoint} testID="cust-create-route-add" />
      ) : (
        <Text variant="label" color="textSecondary">
          {fill(create.route_point_max, { max: ROUTE_MAX_POINTS })}
        </Text>
      )}
      <RoutePlanMap />
      {props.children}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: space.block },
});
