/*
 * Writes the line under a paper's name in the application. A reason for refusal comes before
 * everything else, then vehicle photos get their pictures, and other papers get a summary that
 * turns to the warning colour when the paper is about to end. The photos need a second request, as
 * their addresses come with the document's details.
 */
import type { PerformerDocumentItem } from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import { Image, StyleSheet, View } from "react-native";
import { usePerformerDocumentDetail } from "#/api/admission";
import { Text } from "#/ui/kit/Text";
import { useFirstAddresses } from "#/ui/media/useFirstAddresses";
import { radius, space } from "#/ui/metrics";
import { documentSummary, isEnding, rejectionOf } from "./papers";

type Props = { kind: PerformerDocumentKind; document: PerformerDocumentItem | undefined };

/** What a paper says, or why the reviewers refused it. */
export function CargoDocumentSummary({ kind, document }: Props) {
  // Checked first, so refused vehicle photos show the reason and not the pictures.
  const rejection = rejectionOf(document);
  if (rejection) return <Text variant="secondary">{rejection}</Text>;
  if (document?.kind === "vehicle_photo") return <VehiclePhotos document={document} />;
  const color = document && isEnding(document) ? "warning" : "textSecondary";
  return (
    <Text variant="secondary" color={color}>
      {documentSummary(kind, document)}
    </Text>
  );
}

function VehiclePhotos({ document }: { document: PerformerDocumentItem }) {
  const { data } = usePerformerDocumentDetail(document.id);
  // The key is made from the document's id and the photo's slot, so an empty slot doesn't shift
  // the others: for id "7" with the first and third photo present, the keys are "7 0" and "7 2".
  // The list is empty until the details arrive, and the summary then gets undefined for the count
  // and not 0.
  const photos = data
    ? [data.fileUrl, data.fileSecondUrl, data.fileThirdUrl].flatMap((uri, at) =>
        uri ? [[`${document.id} ${at}`, uri] as const] : [],
      )
    : [];
  const first = useFirstAddresses(photos);
  return (
    <>
      <Text variant="secondary" color="textSecondary">
        {documentSummary("vehicle_photo", document, data && photos.length)}
      </Text>
      <View style={styles.photos}>
        {photos.map(([key]) => (
          <Image key={key} source={{ uri: first.get(key), cache: "reload" }} style={styles.photo} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  photos: { flexDirection: "row", gap: space.line },
  photo: { flex: 1, aspectRatio: 4 / 3, borderRadius: radius.badge },
});
