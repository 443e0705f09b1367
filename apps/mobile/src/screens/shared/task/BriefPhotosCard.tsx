import { Card } from "#/ui/kit/Card";
import { Text } from "#/ui/kit/Text";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";
import { CardPhotos } from "../photos/CardPhotos";

type Props = {
  /** Storage keys, and the links of the same photos in the same order. */
  keys: readonly string[];
  urls: readonly string[];
  label: string;
  onPhotoPress: (url: string) => void;
  /** The test id of each photo. */
  testID?: string;
};

/** The photos that the customer attached to the whole task. */
export function BriefPhotosCard({ keys, urls, label, onPhotoPress, testID }: Props) {
  const photos = usePhotosByKey(keys, urls);
  if (photos.length === 0) return null;
  return (
    <Card>
      <Text variant="secondaryStrong">{label}</Text>
      <CardPhotos photos={photos} onPhotoPress={onPhotoPress} testID={testID} />
    </Card>
  );
}
