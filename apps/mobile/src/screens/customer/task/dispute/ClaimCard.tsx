/*
 * Shows what the customer wrote when opening the dispute; a pressed photo is handed to the parent,
 * which decides how to show it.
 */
import type { TaskViewDispute } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { codeText } from "#/i18n/codeText";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { CardPhotos } from "#/screens/shared/photos/CardPhotos";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";
import { space } from "#/ui/metrics";

type Props = { dispute: TaskViewDispute; onPhotoPress: (url: string) => void };

/** The customer's claim: its reason, description and photos. */
export function ClaimCard({ dispute, onPhotoPress }: Props) {
  // The reason is a code. Where the dictionary has no text for it, the code itself is shown, so
  // the row is not left blank.
  const { reason, description, photos: keys, photosUrls } = dispute;
  // This can be empty although there are keys. With 3 keys and no photo to show, the label ends in
  // ": 3", so the customer still sees that photos belong to the claim. With no keys the label is
  // left out as well.
  const photos = usePhotosByKey(keys, photosUrls);
  return (
    <CardWithHeader title={dispute_view.your_claim}>
      <View style={styles.row}>
        <Text variant="secondary" color="textSecondary" style={styles.label}>
          {dispute_view.claim_reason_label}
        </Text>
        <Text variant="secondaryStrong">{codeText(dispute_view.reasons, reason) ?? reason}</Text>
      </View>
      <Text variant="label" color="textSecondary">
        {dispute_view.claim_text_label}
      </Text>
      <Text>{description}</Text>
      {keys.length > 0 && (
        <Text variant="label" color="textSecondary">
          {photos.length > 0
            ? dispute_view.your_claim_photos_label
            : `${dispute_view.your_claim_photos_label}: ${keys.length}`}
        </Text>
      )}
      {photos.length > 0 && <CardPhotos photos={photos} onPhotoPress={onPhotoPress} />}
    </CardWithHeader>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: space.row },
  label: { flexGrow: 1 },
});
