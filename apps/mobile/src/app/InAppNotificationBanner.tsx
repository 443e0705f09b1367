/*
 * Places the first banner of the queue below the top inset, in a layer over the screens. The live
 * region stays mounted while the queue is empty. A change of `dismissed`, used as the key, mounts
 * a fresh `Banner` with its own timer and position.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { TopLayer } from "#/platform/window/topLayer";
import { useBanners } from "#/push/notificationBanner";
import { space } from "#/ui/metrics";
import { Banner } from "./Banner";

/** Shows important news over every screen, one after the other. */
export function InAppNotificationBanner() {
  const { top } = useSafeAreaInsets();
  const { queue, dismissed } = useBanners();
  const [shown] = queue;
  return (
    <TopLayer>
      <View role="alert" aria-live="polite" style={[styles.place, { top: top + space.line }]}>
        {shown && <Banner key={dismissed} notification={shown} />}
      </View>
    </TopLayer>
  );
}

const styles = StyleSheet.create({
  place: {
    position: "absolute",
    left: space.row,
    right: space.row,
    zIndex: 20,
    pointerEvents: "box-none",
  },
});
