/*
 * Loads what the form needs before mounting it. The list of documents is read first, and the match
 * for the route's kind and subcategory gives the id for the detail query. The form appears once
 * both are there, or with just the list if nothing matches. Data is tested before errors, so an
 * error doesn't replace a form whose data is still held.
 */
import { StyleSheet, View } from "react-native";
import { findDocument, usePerformerDocumentDetail, usePerformerDocuments } from "#/api/admission";
import { useParams } from "#/navigation/useParams";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Text } from "#/ui/kit/Text";
import { LoadFailed } from "#/ui/loaded/LoadFailed";
import { space } from "#/ui/metrics";
import { documentPresentation } from "../papers";
import { DocumentForm } from "./DocumentForm";

/** Photographs one of a carrier's papers, or shows it. */
export function PerformerDocumentUploadScreen() {
  const { kind, subcategoryId } = useParams("PerformerDocumentUpload");
  const list = usePerformerDocuments();
  // Undefined in two cases: the list hasn't arrived, or it has no such document. `isLoaded` tells
  // them apart by testing `list.data` first.
  const listed = list.data && findDocument(list.data.documents, kind, subcategoryId);
  const detail = usePerformerDocumentDetail(listed?.id);

  const isLoaded = list.data && (!listed || detail.data);
  // The detail is read again only if the list has given an id. Both results come back through the
  // hooks, so neither promise is awaited.
  const readAgain = () => {
    void list.refetch();
    if (listed) void detail.refetch();
  };
  return (
    <InnerScreen title={documentPresentation[kind].title} backTestID="document-upload-back">
      {isLoaded ? (
        <DocumentForm
          // A link may open another document here, and another device may send a newer one.
          key={`${kind} ${subcategoryId} ${listed?.id}`}
          kind={kind}
          subcategoryId={subcategoryId}
          documents={list.data.documents}
          listed={listed}
          detail={detail.data}
          readFilesAgain={async () => !(await detail.refetch()).isError}
        />
      ) : list.isError || detail.isError ? (
        <LoadFailed
          text="Не удалось загрузить сохранённый документ."
          onRetry={readAgain}
          isRetrying={list.isFetching || detail.isFetching}
        />
      ) : (
        <View style={styles.loading}>
          <LoadingIndicator size="large" />
          <Text color="textSecondary" style={styles.text}>
            Загружаем сохранённые документы. Нужно подключение к сети.
          </Text>
        </View>
      )}
    </InnerScreen>
  );
}

const styles = StyleSheet.create({
  loading: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: space.item,
    padding: 2 * space.screen,
  },
  text: { textAlign: "center" },
});
