import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { common } from "../../../i18n/ru/common";
import type { PickedPhoto } from "../../../platform/pictures/photoPicker.types";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { PhotoTiles } from "./PhotoTiles";
import { usePhotoAdding } from "./usePhotoAdding";

/** Photos of a form: their keys in order, and the device's file behind each for its thumbnail. */
export type PhotoKeys = {
  value: string[];
  onChange: (keys: string[]) => void;
  urisByKey: Record<string, string>;
  onUrisByKeyChange: (urisByKey: Record<string, string>) => void;
  maxPhotos: number;
  /** Told true when a photo sets out, and false when it has arrived or failed. */
  onUploading?: (isUploading: boolean) => void;
};

type Props = PhotoKeys & {
  /** Brings the photo to where it belongs; its thumbnail then comes from `uri`. */
  upload: (photo: PickedPhoto) => Promise<{ key: string; uri: string }>;
  keepExif?: boolean;
  onRemoved?: (key: string) => void;
  texts: { add_photo: string; remove_photo: string; photos_upload_error: string };
  /** Begins the log's lines. */
  name: string;
  testPrefix: string;
};

/** Photos that go up one at a time as soon as they are taken; the caller keeps what came of it. */
export function PhotoKeysField(props: Props) {
  const { value, urisByKey, maxPhotos, upload, onRemoved, texts, name, testPrefix } = props;
  // An upload takes a while, in which other photos may be removed.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });

  const { isBusy, error, clearError, add } = usePhotoAdding({
    name,
    pickerError: texts.photos_upload_error,
    ...(props.keepExif && { keepExif: true }),
    upload: async (photo) => {
      props.onUploading?.(true);
      try {
        const { key, uri } = await upload(photo);
        const now = latest.current;
        now.onUrisByKeyChange({ ...now.urisByKey, [key]: uri });
        now.onChange([...now.value, key]);
      } finally {
        props.onUploading?.(false);
      }
    },
  });
  const remove = (key: string) => {
    const { [key]: _, ...others } = latest.current.urisByKey;
    clearError();
    latest.current.onUrisByKeyChange(others);
    latest.current.onChange(latest.current.value.filter((each) => each !== key));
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
        isBusy={isBusy}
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
