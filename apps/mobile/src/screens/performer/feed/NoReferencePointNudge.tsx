/*
 * Shows a banner with one button that changes its role. Without a known position the button asks
 * for the device's location; once the parent passes one in, the same button saves it as the home
 * point. So it may take two taps, and nothing is saved without the second.
 */
import { StyleSheet, View } from "react-native";
import { useUpdateSettings } from "#/api/account";
import { feed } from "#/i18n/ru/mode/performer/feed";
import { useAuthStore } from "#/session/session";
import type { GeoPoint } from "#/ui/geo/distance";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { InfoBanner } from "#/ui/notices/InfoBanner";

type Props = {
  location: GeoPoint | null;
  /** The device is being located. */
  requesting: boolean;
  onRequestLocation: () => void;
};

/** Tells a performer without a home point that they hear of no new tasks, and can save one. */
export function NoReferencePointNudge({ location, requesting, onRequestLocation }: Props) {
  // Sent along with the home point so that the radius in use is kept. When there is none, the
  // spread adds nothing and the field is left out of the request.
  const searchRadiusM = useAuthStore(({ user }) => user?.searchRadiusM);
  const settings = useUpdateSettings();
  // The app's points use `lat` and `lng`, the settings `latitude` and `longitude`.
  const save = ({ lat, lng }: GeoPoint) =>
    settings.mutate({
      homeLocation: { latitude: lat, longitude: lng },
      ...(searchRadiusM && { searchRadiusM }),
    });
  return (
    <View style={styles.block}>
      <InfoBanner
        text={`${feed.no_point_title}. ${feed.no_point_body}`}
        testID="perf-feed-no-reference-point"
      />
      <Button
        label={location ? feed.no_point_cta : feed.no_point_cta_permission}
        variant="secondary"
        loading={requesting || settings.isPending}
        onPress={() => (location ? save(location) : onRequestLocation())}
        testID="perf-feed-no-point-save"
      />
      {settings.isError && (
        <Text variant="label" color="danger" role="alert">
          {feed.no_point_failed}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: space.item } });
