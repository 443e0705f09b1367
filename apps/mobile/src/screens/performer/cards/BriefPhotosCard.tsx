import { StyleSheet } from "react-native";
import { accepted } from "../../../i18n/ru/mode/performer/accepted";
import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { PhotoStrip, usePhotoUrls } from "./PhotoStrip";

type Props = {
  keys: readonly string[];
  urls: readonly string[];
  onPhotoPress: (url: string) => void;
  testIDPrefix: string;
};

/** What the customer showed of the task. */
export function BriefPhotosCard({ keys, urls, onPhotoPress, testIDPrefix }: Props) {
  const photos = usePhotoUrls(keys, urls);
  if (photos.length === 0) return null;
  return (
    <Card style={styles.card}>
      <Text variant="label" color="textSecondary">
        {accepted.brief_photos_label}
      </Text>
      <PhotoStrip
        urls={photos}
        label={accepted.brief_photo_open_a11y}
        onPhotoPress={onPhotoPress}
        testID={`${testIDPrefix}-brief-photo`}
      />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space.item } });
