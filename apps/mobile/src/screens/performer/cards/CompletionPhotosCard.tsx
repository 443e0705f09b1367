import { View } from "react-native";
import { complete } from "#/i18n/ru/mode/performer/complete";
import { CardPhotos } from "#/screens/shared/photos/CardPhotos";
import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";

type Props = {
  /** Storage keys, and the links of the same photos in the same order. */
  keys: readonly string[];
  urls: readonly string[];
  comment: string | null;
  onPhotoPress: (url: string) => void;
  testIDPrefix: string;
};

/** The photos and the comment of the performer's report. */
export function CompletionPhotosCard({ keys, urls, comment, onPhotoPress, testIDPrefix }: Props) {
  const photos = usePhotosByKey(keys, urls);
  if (photos.length === 0 && !comment) return null;
  return (
    <Card>
      <Text role="heading" variant="cardTitle">
        {complete.completion_photos_label}
      </Text>
      {photos.length > 0 && (
        <CardPhotos
          photos={photos}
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
