import { StyleSheet, View } from "react-native";
import { useShallow } from "zustand/react/shallow";
import { useBriefPhotoPresign } from "#/api/taskMutations";
import { fill } from "#/i18n/fill";
import { create } from "#/i18n/ru/mode/customer/create";
import { PhotoKeysField } from "#/screens/shared/photos/PhotoKeysField";
import { FieldLabel } from "#/ui/kit/FieldLabel";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { type BriefPhotos, changeBriefPhotos } from "./briefPhotos";
import { useCustCreateDraft, useTaskForm } from "./draft";

const maxPhotos = 3;
const none: BriefPhotos = { briefPhotos: [], briefPhotoUris: {} };
const texts = {
  add_photo: create.photos_add,
  remove_photo: create.photos_remove_confirm_title,
  remove_photo_ok: create.photos_remove_confirm_ok,
  photos_upload_error: create.photos_picker_error,
};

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
  const { mutateAsync: presign } = useBriefPhotoPresign();
  const draftId = useCustCreateDraft((draft) => draft.draftId);
  const change = (next: (photos: BriefPhotos) => Partial<BriefPhotos>) => {
    // Another window may have sent the task, and begun the next, before a photo arrives.
    if (useCustCreateDraft.getState().draftId === draftId) changeBriefPhotos(pointKey, next);
  };
  return (
    <View style={styles.column}>
      <View>
        <FieldLabel label={create.photos_label} />
        <Text variant="label" color="textSecondary">
          {fill(create.photos_hint, { max: maxPhotos })}
        </Text>
      </View>
      <PhotoKeysField
        form={useTaskForm()}
        row={pointKey ?? ""}
        value={briefPhotos}
        onChange={(edit) => change((now) => ({ briefPhotos: edit(now.briefPhotos) }))}
        urisByKey={briefPhotoUris}
        onUrisByKeyChange={(edit) =>
          change((now) => ({ briefPhotoUris: edit(now.briefPhotoUris) }))
        }
        maxPhotos={maxPhotos}
        isSending={false}
        presign={(mimeType) => {
          // Adding a photo counts as a change of the draft, even if its upload fails.
          useCustCreateDraft.getState().set("_lastTouchedAt", Date.now());
          return presign({ purpose: "brief", mimeType });
        }}
        texts={texts}
        name="BriefPhotoUploader"
        testPrefix="cust-create-photo"
      />
      {briefPhotos.length >= maxPhotos && (
        <Text variant="label" color="textSecondary">
          {fill(create.photos_max_reached, { max: maxPhotos })}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: space.item } });
