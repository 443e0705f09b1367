import { Card } from "../../../ui/kit/Card";
import { Text } from "../../../ui/kit/Text";
import { PhotoStrip } from "./PhotoStrip";
import { useFirstAddresses } from "./useFirstAddresses";

type Props = {
  /** Storage keys, and the links of the same photos in the same order. */
  keys: readonly string[];
  urls: readonly string[];
  label: string;
  onPhotoPress: (url: string) => void;
};

/** The photos that the customer attached to the whole task. */
export function BriefPhotosCard({ keys, urls, label, onPhotoPress }: Props) {
  const linked = keys.flatMap((key, index) => {
    const url = urls[index];
    return url ? [[key, url] as const] : [];
  });
  const first = useFirstAddresses(linked);
  const photos = keys.flatMap((key) => {
    const uri = first.get(key);
    return uri ? [{ key, uri }] : [];
  });
  if (photos.length === 0) return null;
  return (
    <Card>
      <Text variant="secondaryStrong">{label}</Text>
      <PhotoStrip
        photos={photos}
        label="Открыть фото в полном размере"
        width={120}
        height={90}
        onPress={(index) => photos[index] && onPhotoPress(photos[index].uri)}
      />
    </Card>
  );
}
