/*
 * Joins one side of a document to the camera and to its slot on the form. The camera's settings
 * come from the kind and the side, the photo taken goes to `addPhoto`, and the slot then follows
 * the form's state. PolicyFile also calls `useCapture` directly, for a button of its own.
 */
import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { useFramedPhoto } from "#/screens/shared/camera/useFramedPhoto";
import { PhotoSlot } from "#/ui/kit/PhotoSlot";
import { documentCaptureConfig, ratioOf, type Side, sidesOf } from "./sides";
import type { DocumentFormState } from "./useDocumentForm";

/** Photographs one side of a document. */
export function useCapture(form: DocumentFormState, side: Side) {
  const { kind, subcategoryId, addPhoto } = form;
  const { label, ...shot } = documentCaptureConfig(kind, side, subcategoryId === "CARGO_KMU");
  const { take } = useFramedPhoto({ facing: "back", ...shot }, (uri) => addPhoto(side, uri));
  return { label, take };
}

type Props = Pick<Partial<ComponentProps<typeof PhotoSlot>>, "label" | "isActionHidden"> & {
  form: DocumentFormState;
  side: Side;
  onZoom: (uri: string) => void;
};

/**
 * `look` is spread after `label`, so a label from the parent wins: PolicyFile's "Фото полиса"
 * replaces "Полис ОСАГО".
 */
export function SidePhoto({ form, side, onZoom, ...look }: Props) {
  const { label, take } = useCapture(form, side);
  const picture = form.pictureOf(side);
  // Not the same as having a picture: a photo still being uploaded has one but isn't done, unless
  // the side was saved before.
  const isDone = form.isDone(side);
  const testID = `document-capture-${side}`;
  const isAlone = sidesOf(form.kind).length === 1;
  return (
    <View style={isAlone && styles.alone}>
      <PhotoSlot
        label={label}
        {...look}
        picture={picture}
        done={isDone}
        ratio={ratioOf(form.kind)}
        busy={form.isGoing(side)}
        disabled={form.isBusy}
        action={isDone ? "Переснять" : "Сфотографировать"}
        onPress={form.isReadOnly ? undefined : take}
        onZoom={() => picture && onZoom(picture)}
        onLost={form.files.onLost}
        testID={`${testID}-preview`}
        actionTestID={testID}
      />
    </View>
  );
}

const styles = StyleSheet.create({ alone: { width: "100%", maxWidth: 200, alignSelf: "center" } });
