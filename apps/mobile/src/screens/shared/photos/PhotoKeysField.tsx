import { StyleSheet, View } from "react-native";
import { signInNumber } from "../../../api/exchange";
import { common } from "../../../i18n/ru/common";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { useFormPhoto, useIsPhotoOnItsWay, usePhotoOnItsWay } from "./formPhotos";
import { PhotoTiles } from "./PhotoTiles";
import { usePhotoAdding } from "./usePhotoAdding";

/** An upload takes a while: what it changes is what there is by then. */
type Edit<Photos> = (edit: (photos: Photos) => Photos) => void;

/** Photos of a form: their keys in order, and the device's file behind each for its thumbnail. */
export type PhotoKeys = {
  /** Its name, by which it is told that a photo is on its way. */
  form: string;
  value: string[];
  onChange: Edit<string[]>;
  urisByKey: Record<string, string>;
  onUrisByKeyChange: Edit<Record<string, string>>;
  maxPhotos: number;
  /** The photos are being sent: one that came or went now would make no difference. */
  isSending: boolean;
};

type Props = PhotoKeys & {
  /** Brings the photo to where it belongs; its thumbnail then comes from `uri`. */
  upload: (photo: PickedPhoto) => Promise<{ key: string; uri: string }>;
  keepExif?: boolean;
  /** The form outlives the application, and so does a photo that is taken for it. */
  isKept?: boolean;
  onRemoved?: (key: string) => void;
  texts: { add_photo: string; remove_photo: string; photos_upload_error: string };
  /** Begins the log's lines. */
  name: string;
  testPrefix: string;
};

/** Photos that go up one at a time as soon as they are taken; the caller keeps what came of it. */
export function PhotoKeysField(props: Props) {
  const { form, value, onChange, urisByKey, onUrisByKeyChange, maxPhotos, isSending } = props;
  const { upload, onRemoved, texts, name, testPrefix } = props;
  const { mutateAsync: bring } = useFormPhoto(form, async (photo: PickedPhoto) => {
    const sender = signInNumber();
    const { key, uri } = await upload(photo);
    // Whoever has signed in since has nothing to do with it.
    if (signInNumber() !== sender) return;
    onUrisByKeyChange((uris) => ({ ...uris, [key]: uri }));
    onChange((keys) => [...keys, key]);
  });
  const { isBusy, error, clearError, add } = usePhotoAdding({
    name,
    pickerError: texts.photos_upload_error,
    ...(props.keepExif && { keepExif: true }),
    ...(props.isKept && { form }),
    upload: bring,
  });
  // Also one that was added before the form was left and opened again.
  const isOnItsWay = useIsPhotoOnItsWay(form);
  const coming = usePhotoOnItsWay(form);
  const remove = (key: string) => {
    clearError();
    onUrisByKeyChange(({ [key]: _, ...others }) => others);
    onChange((keys) => keys.filter((each) => each !== key));
    onRemoved?.(key);
  };
  const askToRemove = (key: string) =>
    AppDialog.alert(texts.remove_photo, undefined, [
      { text: common.cancel, style: "cancel" },
      { text: texts.remove_photo, style: "destructive", onPress: () => remove(key) },
    ]);

  return (
    <View style={styles.column}>
      <PhotoTiles
        photoKeys={value}
        urisByKey={urisByKey}
        onRemove={askToRemove}
        removeLabel={texts.remove_photo}
        onAdd={value.length < maxPhotos ? add : undefined}
        addLabel={texts.add_photo}
        isWide
        comingUri={coming}
        isBusy={isBusy || isOnItsWay}
        disabled={isSending}
        testPrefix={testPrefix}
      />
      {error !== null && (
        <Text variant="label" color="danger" role="alert" testID={`${testPrefix}-error`}>
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.item } });
