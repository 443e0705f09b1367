import type { PhotoMimeType } from "@quorvel/contract/shared";
import { StyleSheet, View } from "react-native";
import { type FileSlot, putPhoto } from "#/api/request/putFile";
import { isOnline } from "#/base/connectivity";
import { NetworkError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { uploadedCopy } from "#/session/mediaCache";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import type { ArrivedPhoto, FormPhoto } from "./formPhotos";
import { PhotoTiles } from "./PhotoTiles";
import { usePhotoRow } from "./usePhotoRow";

/** Changes the current value, not the one from before an upload, which takes a while. */
type Edit<Photos> = (edit: (photos: Photos) => Photos) => void;

/** The photos of a form: their keys in order, and the local file of each for its thumbnail. */
export type PhotoKeys = {
  /** The form's name, under which `formPhotos` keeps its uploads. */
  form: string;
  value: readonly string[];
  onChange: Edit<string[]>;
  urisByKey: Readonly<Record<string, string>>;
  onUrisByKeyChange: Edit<Record<string, string>>;
  maxPhotos: number;
  /** The form is being sent, so photos can't be added or removed any more. */
  isSending: boolean;
};

type Props = PhotoKeys & {
  /** Tells several rows of photos in one form apart. */
  row?: string;
  /** Asks where to upload a photo. */
  presign: (mimeType: PhotoMimeType) => Promise<FileSlot>;
  /** Without a network a photo counts as added. It is uploaded together with the form. */
  isSentLater?: boolean;
  /** The user can take the next photo while the last one is being uploaded. */
  isForSeries?: boolean;
  keepExif?: boolean;
  onRemoved?: (key: string) => void;
  texts: {
    add_photo: string;
    remove_photo: string;
    remove_photo_ok?: string;
    photos_upload_error: string;
  };
  /** Begins the log's lines. */
  name: string;
  testPrefix: string;
};

/** A row of photos that are uploaded as soon as they are taken. The caller keeps their keys. */
export function PhotoKeysField(props: Props) {
  const { form, row = "", value, onChange, urisByKey, onUrisByKeyChange, maxPhotos } = props;
  const { presign, isSentLater = false, isForSeries = false, onRemoved, texts, testPrefix } = props;

  const upload = async (uri: string): Promise<ArrivedPhoto> => {
    // The form can't be sent during an upload, and each would wait for its own time limit.
    if (isSentLater && !isOnline()) return { key: uri, uri };
    try {
      const key = await putPhoto({ uri, isShown: true }, presign);
      return { key, uri: uploadedCopy(key) ?? uri };
    } catch (failure) {
      if (!isSentLater || !(failure instanceof NetworkError)) throw failure;
      return { key: uri, uri };
    }
  };
  const photos = usePhotoRow({
    form,
    row,
    upload,
    onArrived({ key, uri }) {
      onUrisByKeyChange((uris) => ({ ...uris, [key]: uri }));
      onChange((keys) => [...keys, key]);
    },
    pickerError: texts.photos_upload_error,
    keepExif: props.keepExif ?? false,
    name: props.name,
  });
  const { coming, isPicking, error, sendAgain } = photos;

  const remove = (key: string) => {
    onUrisByKeyChange(({ [key]: _, ...others }) => others);
    onChange((keys) => keys.filter((each) => each !== key));
    onRemoved?.(key);
  };
  const drop = (photo: FormPhoto) => {
    const key = photos.drop(photo);
    if (key !== undefined) remove(key);
  };
  const askToRemove = (goOn: () => void) =>
    AppDialog.alert(texts.remove_photo, undefined, [
      { text: common.cancel, style: "cancel" },
      {
        text: texts.remove_photo_ok ?? texts.remove_photo,
        style: "destructive",
        onPress: () => {
          photos.clearError();
          goOn();
        },
      },
    ]);

  const isGoing = coming.some((photo) => photo.isGoing);
  return (
    <View style={styles.column}>
      <PhotoTiles
        photoKeys={value}
        urisByKey={urisByKey}
        coming={coming}
        onRemove={(key) => askToRemove(() => remove(key))}
        onDrop={(photo) => askToRemove(() => drop(photo))}
        removeLabel={texts.remove_photo}
        onAdd={value.length + coming.length < maxPhotos ? photos.add : undefined}
        addLabel={texts.add_photo}
        isBusy={isPicking || (isGoing && !isForSeries)}
        disabled={props.isSending}
        testPrefix={testPrefix}
      />
      {error !== null && (
        <Text variant="label" color="danger" role="alert" testID={`${testPrefix}-error`}>
          {error}
        </Text>
      )}
      {sendAgain && (
        <Button
          label={common.retry}
          variant="secondary"
          disabled={props.isSending}
          onPress={sendAgain}
          testID={`${testPrefix}-retry`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.item } });
