/*
 * Shows the front side of an insurance policy in one of three ways: the name of a newly uploaded
 * PDF, the pages of a saved PDF, or a photo slot. Both buttons fill the same front side, so a new
 * PDF takes the place of a new photo and the other way round.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "#/ui/kit/Button";
import { Row, Rows } from "#/ui/kit/Row";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { SavedPdf } from "./SavedPdf";
import { SidePhoto, useCapture } from "./SidePhoto";
import type { DocumentFormState } from "./useDocumentForm";

type Props = { form: DocumentFormState; onZoom: (uri: string) => void };

/** An insurance policy: a PDF, or a photo of the paper. */
export function PolicyFile({ form, onZoom }: Props) {
  const { label, take } = useCapture(form, "front");
  const { files, uploads, isBusy } = form;
  const { front } = uploads;
  // Only an uploaded PDF has a file name; a photo has a `uri` instead.
  const newPdf = front?.fileName;
  // Any new upload hides the saved PDF. After a new photo both this and `newPdf` are undefined, so
  // the photo slot is shown.
  const savedPdf = files.isPdf && !front ? files.uriOf("front") : undefined;
  return (
    <View style={styles.policy}>
      {(newPdf || savedPdf) && <Text variant="secondaryStrong">{label}</Text>}
      {newPdf ? (
        <Rows>
          <Row icon="clipboard-list" title={newPdf} hint="PDF загружен. Сохраните документ." />
        </Rows>
      ) : savedPdf ? (
        <SavedPdf key={files.round} uri={savedPdf} onLost={files.onLost} />
      ) : (
        <SidePhoto
          key={files.round}
          form={form}
          side="front"
          label="Фото полиса"
          isActionHidden
          onZoom={onZoom}
        />
      )}
      {!form.isReadOnly && (
        <>
          <Button
            label={newPdf || savedPdf ? "Заменить PDF" : "Загрузить PDF"}
            variant="ghost"
            loading={form.isGoing("front")}
            disabled={isBusy}
            onPress={form.pickPdf}
            testID="document-upload-pdf"
          />
          <Button
            label={form.pictureOf("front") ? "Переснять" : "Сфотографировать полис"}
            variant="ghost"
            disabled={isBusy}
            onPress={take}
            testID="document-capture-front"
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  policy: { gap: space.row },
});
