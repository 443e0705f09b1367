import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { common } from "../../../i18n/ru/common";
import { dispute_open } from "../../../i18n/ru/mode/customer/dispute_open";
import { dispute_respond } from "../../../i18n/ru/mode/performer/dispute_respond";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { PhotoTiles } from "../photos/PhotoTiles";
import { usePhotoAdding } from "../photos/usePhotoAdding";
import { useDisputePhotoUpload } from "./useDisputePhotoUpload";

type Props = {
  taskId: string;
  /** Storage keys of the uploaded photos, in order. */
  value: string[];
  onChange: (keys: string[]) => void;
  /** The device's file behind each key, for its thumbnail. */
  urisByKey: Record<string, string>;
  onUrisByKeyChange: (urisByKey: Record<string, string>) => void;
  maxPhotos: number;
  role?: "customer" | "performer";
};

const sides = {
  customer: { texts: dispute_open, prefix: "cust-dispute-photo" },
  performer: { texts: dispute_respond, prefix: "perf-dispute-photo" },
};

/** Photos as evidence. Each is uploaded at once; the caller keeps what came of it. */
export function DisputePhotoUploader(props: Props) {
  const { taskId, value, urisByKey, maxPhotos, role = "performer" } = props;
  const { texts, prefix } = sides[role];
  const { upload } = useDisputePhotoUpload(taskId);
  // An upload takes a while, in which other photos may be removed.
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });

  const { isBusy, error, clearError, add } = usePhotoAdding({
    name: "DisputePhotoUploader",
    pickerError: texts.photos_upload_error,
    upload: async ({ uri, mimeType }) => {
      const key = await upload(uri, mimeType);
      const now = latest.current;
      now.onUrisByKeyChange({ ...now.urisByKey, [key]: uri });
      now.onChange([...now.value, key]);
    },
  });
  const remove = (key: string) => {
    const { [key]: _, ...others } = latest.current.urisByKey;
    clearError();
    latest.current.onUrisByKeyChange(others);
    latest.current.onChange(latest.current.value.filter((each) => each !== key));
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
        testPrefix={prefix}
      />
      {error !== null && (
        <Text variant="label" color="danger" aria-live="polite" testID={`${prefix}-error`}>
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.item } });
