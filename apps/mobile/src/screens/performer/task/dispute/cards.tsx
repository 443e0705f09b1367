/*
 * Builds the cards through which a performer reads a dispute: their own completion report, the
 * customer's claim and the answer already given. Each takes its data through props, and a photo
 * press is handed up to the screen that owns the viewer. `ClaimCard` turns the claim's storage
 * keys into viewable photos through `usePhotosByKey`, while `YourResponseCard` draws nothing until
 * an answer exists.
 */
import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import type { ComponentProps } from "react";
import { codeText } from "#/i18n/codeText";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { dispute_respond as texts } from "#/i18n/ru/mode/performer/dispute_respond";
import { formatScheduledHuman } from "#/i18n/schedule";
import { CardPhotos } from "#/screens/shared/photos/CardPhotos";
import { CompletionReportCard } from "#/screens/shared/task/CompletionReportCard";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";

/**
 * A task may have no dispute, so a caller has to check for one before it renders the claim or the
 * response card.
 */
type Dispute = NonNullable<TaskPerformerAcceptedView["dispute"]>;

const Caption = ({ text }: { text: string }) => (
  <Text variant="label" color="textSecondary">
    {text}
  </Text>
);

/**
 * Picks its props from the shared card, so a change of their types there reaches this wrapper too.
 */
type CompletionProps = Pick<
  ComponentProps<typeof CompletionReportCard>,
  "task" | "onPhotoPress"
> & {
  /** What is said when the performer has reported nothing. */
  emptyText: string;
};

/** The performer's own report, by which the moderator judges. */
export const YourCompletionCard = ({ emptyText, ...report }: CompletionProps) => (
  <CompletionReportCard
    {...report}
    texts={{
      title: texts.your_completion_label,
      photos: texts.your_completion_photos_label,
      comment: texts.your_completion_comment_label,
      empty: emptyText,
    }}
  />
);

type ClaimProps = { dispute: Dispute; onPhotoPress?: (uri: string) => void };

/** The customer's claim. Its photos show only where `onPhotoPress` can open them. */
export function ClaimCard({ dispute, onPhotoPress }: ClaimProps) {
  // `photos` holds storage keys, not addresses, hence the new name. The number of keys is known
  // even when no photo can be shown: with a press handler, three keys and no resolved photo, the
  // card gives the photos label followed by ": 3". Without a handler it mentions no photos at all.
  // A reason code that has no text is shown as it is.
  const { reason, description, photos: keys, photosUrls } = dispute;
  const photos = usePhotosByKey(keys, photosUrls);
  return (
    <CardWithHeader title={texts.claim_label} tone="danger">
      <Caption text={texts.claim_reason_label} />
      <Text variant="bodyStrong">{codeText(texts.reasons, reason) ?? reason}</Text>
      <Caption text={texts.claim_text_label} />
      <Text>{description}</Text>
      {onPhotoPress && photos.length > 0 && (
        <>
          <Caption text={texts.claim_photos_label} />
          <CardPhotos photos={photos} onPhotoPress={onPhotoPress} />
        </>
      )}
      {onPhotoPress && photos.length === 0 && keys.length > 0 && (
        <Caption text={`${texts.claim_photos_label}: ${keys.length}`} />
      )}
    </CardWithHeader>
  );
}

/** What the performer has told the moderator. */
export function YourResponseCard({ dispute: { performerResponse } }: { dispute: Dispute }) {
  // The `||` below turns an empty comment into a dash as well as a missing one. Agreeing or
  // offering a share sends no text, so an answer without a comment is normal.
  if (!performerResponse) return null;
  const when = lowerFirst(formatScheduledHuman(new Date(performerResponse.respondedAt)));
  return (
    <CardWithHeader title={texts.submitted_response_label}>
      <Text>{performerResponse.comment || "—"}</Text>
      <Caption text={fill(texts.submitted_response_at, { when })} />
    </CardWithHeader>
  );
}
