import { Dimensions } from "react-native";
import type { Metrics } from "react-native-safe-area-context";

const { width, height } = Dimensions.get("window");

/** A browser tells its insets only once something is drawn. Most have none. */
export const windowMetrics: Metrics = {
  frame: { x: 0, y: 0, width, height },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

// A browser doesn't tell the system's font size. Scenarios set one to see large type, as on phones.
Dimensions.addEventListener("change", ({ window }) => {
  window.fontScale = Number(document.documentElement.dataset.fontScale ?? 1);
});
