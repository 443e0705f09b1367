/*
 * Shows the map, or a box with an explanation when the map SDK needs a key and none is set. The
 * choice is made once, as the module loads, and both forms take the same props, so a screen needs
 * no check of its own.
 */
import { StyleSheet, View } from "react-native";
import { ENV } from "#/base/env";
import { cargo_form } from "#/i18n/ru/cargo_form";
import { mapSdk } from "#/platform/map/mapSdk";
import { MapView } from "#/platform/map/mapView";
import type { MapViewProps } from "#/platform/map/mapView.types";
import { Text } from "../kit/Text";
import { space } from "../metrics";
import { useTheme } from "../theme";

const available = !mapSdk.needsKey || ENV.yandexMapkitApiKey !== "";

/** All screens draw their maps with this component. */
export default function ConfiguredMap(props: MapViewProps) {
  const name = cargo_form.labels.map;
  // The label stands before the spread, so a caller's own label replaces it.
  return available ? <MapView accessibilityLabel={name} {...props} /> : <MissingMap {...props} />;
}

/**
 * Keeps the map's style and testID, and so its place on the screen. The other props are dropped:
 * without a map, onMapLoaded isn't called and the children aren't drawn.
 */
function MissingMap({ style, testID }: MapViewProps) {
  const { colors } = useTheme();
  return (
    <View testID={testID} style={[styles.missing, { backgroundColor: colors.surface }, style]}>
      <Text variant="secondary" color="textSecondary" style={styles.text}>
        Карта недоступна в этой сборке: не настроен доступ к картам.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  missing: { alignItems: "center", justifyContent: "center", padding: space.card },
  text: { textAlign: "center" },
});
