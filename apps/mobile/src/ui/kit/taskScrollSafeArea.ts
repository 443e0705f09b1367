import type { ViewStyle } from "react-native";
import { type Edge, useSafeAreaInsets } from "react-native-safe-area-context";
import { system } from "../../platform/system/system";

type TaskScrollSafeArea = { edges: readonly Edge[]; contentStyle: ViewStyle | undefined };

const allEdges: readonly Edge[] = ["top", "right", "bottom", "left"];

/**
 * On iOS a task's content scrolls under the home indicator and ends above it; elsewhere the whole
 * screen stays clear of the system's edges.
 */
export function useTaskScrollSafeArea(bottomSpace: number, edges = allEdges): TaskScrollSafeArea {
  const { bottom } = useSafeAreaInsets();
  if (system.os !== "ios") return { edges, contentStyle: undefined };
  return {
    edges: edges.filter((edge) => edge !== "bottom"),
    contentStyle: { paddingBottom: bottomSpace + bottom },
  };
}
