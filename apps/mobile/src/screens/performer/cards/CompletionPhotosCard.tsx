import { StyleSheet, View } from "react-native";
import { complete } from "../../../i18n/ru/mode/performer/complete";
import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { PhotoStrip, usePhotoUrls } from "./PhotoStrip";

type Props = {
  keys: readonly string[];
  urls: readonly string[];
  comment: string | null;
  onPhotoPress: (url: string) => void;
  testIDPrefix: string;
};

/** What the performer reported. */
export function CompletionPhotosCard({ keys, urls, comment, onPhotoPress, testIDPrefix }: Props) {
  const photos = usePhotoUrls(keys, urls);
  if (photos.length === 0 && !comment) return null;
  return (
    <Card style={styles.card}>
      <Text variant="label" color="textSecondary">
        {complete.completion_photos_label}
      </Text>
      {photos.length > 0 && (
        <PhotoStrip
          urls={photos}
          label={complete.brief_photo_open_a11y}
          onPhotoPress={onPhotoPress}
          testID={`${testIDPrefix}-completion-photo`}
        />
      )}
      {comment ? (
        <View>
          <Text variant="label" color="textSecondary">
            {complete.completion_comment_label}
          </Text>
          <Text>{comment}</Text>
        </View>
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { gap: space.item } });
