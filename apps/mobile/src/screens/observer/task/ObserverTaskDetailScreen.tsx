import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { observer } from "#/i18n/ru/mode/observer";
import { useParams } from "#/navigation/useParams";
import { Marker } from "#/platform/map/mapView";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { CategoryPin } from "#/ui/map/CategoryPin";
import ConfiguredMap from "#/ui/map/ConfiguredMap";
import { mapPoint } from "#/ui/map/mapPoint";
import { closeZoom } from "#/ui/map/useMapCamera";
import { space } from "#/ui/metrics";
import { useTheme } from "#/ui/theme";
import { statusBadgeColor } from "../displayStatus";
import { ObserverTaskCard } from "../ObserverTaskCard";
import { useObserverModeSwitch } from "../useObserverModeSwitch";

/** A task as the feed last knew it. */
export function ObserverTaskDetailScreen() {
  const { task, categoryName } = useParams("TaskDetail");
  const { scheme, colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const modeSwitch = useObserverModeSwitch();
  const point = mapPoint(task.approximateCoord);
  return (
    <InnerScreen title={categoryName} backTestID="obs-detail-back">
      <ConfiguredMap
        style={styles.map}
        nightMode={scheme === "dark"}
        initialRegion={{ ...point, zoom: closeZoom }}
      >
        <Marker point={point}>
          <CategoryPin
            category={task.categoryCode}
            subcategoryCode={task.subcategoryCode}
            size={34}
            statusBadge={statusBadgeColor(colors, task.displayStatus)}
            muted={task.displayStatus === "completed"}
          />
        </Marker>
      </ConfiguredMap>
      <ScrollView
        style={styles.below}
        contentContainerStyle={{ paddingBottom: bottom + space.row }}
      >
        <View style={[styles.disclaimer, { backgroundColor: colors.payoutLight }]}>
          <Text variant="label" color="payoutText">
            {observer.feed.map_disclaimer}
          </Text>
        </View>
        <View style={styles.card}>
          <ObserverTaskCard
            task={task}
            categoryName={categoryName}
            modeSwitch={modeSwitch}
            testPrefix="obs-detail"
          />
        </View>
      </ScrollView>
    </InnerScreen>
  );
}

const styles = StyleSheet.create({
  // Keeps enough of the map in sight above a long title in large type.
  map: { flexGrow: 1, flexShrink: 1, flexBasis: 200, minHeight: 160 },
  below: { flexGrow: 0, flexShrink: 1 },
  disclaimer: { paddingVertical: space.item, paddingHorizontal: space.screen },
  card: { padding: space.row },
});
