import { complete } from "#/i18n/ru/mode/performer/complete";
import { PhotoStrip } from "#/ui/media/PhotoStrip";

type Props = {
  photos: readonly { key: string; uri: string }[];
  onPhotoPress: (uri: string) => void;
  /** The test id of each photo. */
  testID?: string | undefined;
};

/** The photos of a card, large enough to recognise what they show. */
export const CardPhotos = ({ photos, onPhotoPress, testID }: Props) => (
  <PhotoStrip
    photos={photos}
    label={complete.brief_photo_open_a11y}
    width={120}
    height={90}
    onPress={(at) => photos[at] && onPhotoPress(photos[at].uri)}
    testID={testID}
  />
);
