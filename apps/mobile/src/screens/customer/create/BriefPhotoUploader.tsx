import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { fill } from "../../../i18n/fill";
import { common } from "../../../i18n/ru/common";
import { create } from "../../../i18n/ru/mode/customer/create";
import { AppDialog } from "../../../ui/dialog/dialogStore";
import { FieldLabel } from "../../../ui/kit/FieldLabel";
import { Text } from "../../../ui/kit/Text";
import { space } from "../../../ui/metrics";
import { useIsPhotoOnItsWay } from "../../shared/photos/formPhotos";
import { PhotoTiles } from "../../shared/photos/PhotoTiles";
import { usePhotoAdding } from "../../shared/photos/usePhotoAdding";
import { type BriefPhotos, removeBriefPhoto } from "./briefPhotos";
import { useCustCreateDraft } from "./draft";
import { useBriefPhotoUpload, useTaskForm } from "./useBriefPhotoUpload";

const maxPhotos = 3;
const none: BriefPhotos = { briefPhotos: [], briefPhotoUris: {} };

type Props = {
  /** The route point that the photos belong to; without one they are the task's own. */
  pointKey?: string;
};

/** Up to three photos that explain the task. They live in the create draft. */
export function BriefPhotoUploader({ pointKey }: Props) {
  const { briefPhotos, briefPhotoUris } = useCustCreateDraft(
    useShallow((draft) => {
      const owner =
        pointKey === undefined ? draft : draft.routePoints.find(({ key }) => key === pointKey);
      const { briefPhotos, briefPhotoUris } = owner ?? none;
      return { briefPhotos, briefPhotoUris };
    }),
  );
  const upload = useBriefPhotoUpload(pointKey);
  const adding = usePhotoAdding({ name: "BriefPhotoUploader", upload });
  // Also one that was added before the form was left and opened again.
  const isOnItsWay = useIsPhotoOnItsWay(useTaskForm(), pointKey ?? "");

  const confirmRemoval = (key: string) => {
    const remove = () => {
      adding.clearError();
      removeBriefPhoto(pointKey, key);
    };
    AppDialog.alert(create.photos_remove_confirm_title, undefined, [
      { text: common.cancel, style: "cancel" },
      { text: create.photos_remove_confirm_ok, style: "destructive", onPress: remove },
    ]);
  };

  const isFull = briefPhotos.length >= maxPhotos;
  return (
    <View style={styles.column}>
      <View>
        <FieldLabel label={create.photos_label} />
        <Text variant="label" color="textSecondary">
          {fill(create.photos_hint, { max: maxPhotos })}
        </Text>
      </View>
      <PhotoTiles
        photoKeys={briefPhotos}
        urisByKey={briefPhotoUris}
        onRemove={confirmRemoval}
        removeLabel={create.photos_remove_confirm_title}
        onAdd={isFull ? undefined : adding.add}
        addLabel={create.photos_add}
        isBusy={adding.isBusy || isOnItsWay}
        testPrefix="cust-create-photo"
      />
      {isFull && (
        <Text variant="label" color="textSecondary">
          {fill(create.photos_max_reached, { max: maxPhotos })}
        </Text>
      )}
      {adding.error !== null && (
        <Text variant="label" color="danger" role="alert" testID="cust-create-photo-error">
          {adding.error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.item } });
