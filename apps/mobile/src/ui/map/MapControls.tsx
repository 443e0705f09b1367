import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { task_route } from "#/i18n/ru/task_route";
import { space } from "../metrics";
import { MapButton } from "./MapButton";

type ZoomProps = {
  /** Called with 1 or −1. */
  onZoom: (step: number) => void;
  /** The buttons' test identifiers are this with "-zoom-in" and "-zoom-out". */
  testPrefix: string;
};

/** At the right edge of a map, around its middle. The map beneath gets the touches beside them. */
export function MapZoomButtons({ onZoom, testPrefix }: ZoomProps) {
  return (
    <View style={styles.right}>
      <MapButton
        icon="plus"
        label={task_route.map_zoom_in}
        onPress={() => onZoom(1)}
        testID={`${testPrefix}-zoom-in`}
      />
      <MapButton
        icon="minus"
        label={task_route.map_zoom_out}
        onPress={() => onZoom(-1)}
        testID={`${testPrefix}-zoom-out`}
      />
    </View>
  );
}

/** A row of map buttons in the lower left corner. */
export function MapButtonRow({ children }: { children: ReactNode }) {
  return <View style={styles.bottomLeft}>{children}</View>;
}

const styles = StyleSheet.create({
  right: {
    position: "absolute",
    right: space.item,
    top: 0,
    bottom: 0,
    justifyContent: "center",
    gap: space.item,
    pointerEvents: "box-none",
  },
  bottomLeft: {
    position: "absolute",
    left: space.item,
    bottom: space.item,
    flexDirection: "row",
    gap: space.item,
    pointerEvents: "box-none",
  },
});
