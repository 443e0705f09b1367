import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { codeText } from "../../../../i18n/codeText";
import { fill } from "../../../../i18n/fill";
import { dispute_respond as texts } from "../../../../i18n/ru/mode/performer/dispute_respond";
import { formatScheduledHuman } from "../../../../i18n/schedule";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { Text } from "../../../../ui/kit/Text";
import { PhotoStrip } from "../../../shared/task/PhotoStrip";

const OPEN_PHOTO = "Открыть фото в полном размере";

type Dispute = NonNullable<TaskPerformerAcceptedView["dispute"]>;
type Photo = { key: string; uri: string };

type PhotosProps = {
  photos: readonly Photo[];
  onPhotoPress: (uri: string) => void;
  testID?: string;
};

export const CardPhotos = ({ photos, onPhotoPress, testID }: PhotosProps) => (
  <PhotoStrip
    photos={photos}
    label={OPEN_PHOTO}
    width={120}
    height={90}
    onPress={(at) => photos[at] && onPhotoPress(photos[at].uri)}
    testID={testID}
  />
);

const Caption = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary">
    {text}
  </Text>
);

type CompletionProps = PhotosProps & {
  comment: string | null;
  /** What is said when the performer has reported nothing. */
  emptyText: string;
};

/** The performer's own report, as it will be judged. */
export function YourCompletionCard({ comment, emptyText, ...photos }: CompletionProps) {
  const hasPhotos = photos.photos.length > 0;
  return (
    <CardWithHeader title={texts.your_completion_label}>
      {hasPhotos && <Caption text={texts.your_completion_photos_label} />}
      {hasPhotos && <CardPhotos {...photos} />}
      {comment ? <Caption text={texts.your_completion_comment_label} /> : null}
      {comment ? <Text>{comment}</Text> : null}
      {!hasPhotos && !comment && <Text color="textSecondary">{emptyText}</Text>}
    </CardWithHeader>
  );
}

type ClaimProps = { dispute: Dispute; onPhotoPress?: (uri: string) => void };

/** What the customer holds against the work; with its photos where they can be opened. */
export function ClaimCard({ dispute, onPhotoPress }: ClaimProps) {
  const { reason, description, photos, photosUrls } = dispute;
  return (
    <CardWithHeader title={texts.claim_label} tone="danger">
      <Caption text={texts.claim_reason_label} />
      <Text variant="bodyStrong">{codeText(texts.reasons, reason) ?? reason}</Text>
      <Caption text={texts.claim_text_label} />
      <Text>{description}</Text>
      {onPhotoPress && photosUrls.length > 0 && (
        <>
          <Caption text={texts.claim_photos_label} />
          <CardPhotos
            photos={photosUrls.map((uri, at) => ({ key: photos[at] ?? uri, uri }))}
            onPhotoPress={onPhotoPress}
          />
        </>
      )}
      {onPhotoPress && photosUrls.length === 0 && photos.length > 0 && (
        <Caption text={`${texts.claim_photos_label}: ${photos.length}`} />
      )}
    </CardWithHeader>
  );
}

/** What the performer has told the moderator. */
export function YourResponseCard({ dispute: { performerResponse } }: { dispute: Dispute }) {
  if (!performerResponse) return null;
  const when = formatScheduledHuman(new Date(performerResponse.respondedAt));
  return (
    <CardWithHeader title={texts.submitted_response_label}>
      <Text>{performerResponse.comment || "—"}</Text>
      <Caption text={fill(texts.submitted_response_at, { when })} />
    </CardWithHeader>
  );
}
