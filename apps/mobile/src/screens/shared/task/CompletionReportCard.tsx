import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { usePhotosByKey } from "#/ui/media/useFirstAddresses";
import { CardPhotos } from "../photos/CardPhotos";

const customerTexts = {
  title: dispute_view.completion_section_label,
  photos: dispute_view.completion_photos_label,
  comment: dispute_view.completion_comment_label,
  empty: dispute_view.no_completion,
};

type Props = {
  task: Pick<TaskCustomerView, "completionPhotos" | "completionPhotosUrls" | "completionComment">;
  texts?: typeof customerTexts;
  onPhotoPress: (url: string) => void;
};

/** The performer's report on the finished work: photos and a comment. */
export function CompletionReportCard({ task, texts = customerTexts, onPhotoPress }: Props) {
  const { completionPhotos: keys, completionComment: comment } = task;
  const photos = usePhotosByKey(keys, task.completionPhotosUrls);
  return (
    <CardWithHeader title={texts.title}>
      {keys.length > 0 && (
        <Text variant="label" color="textSecondary">
          {/* Photos that can't be shown are at least counted. */}
          {photos.length > 0 ? texts.photos : `${texts.photos}: ${keys.length}`}
        </Text>
      )}
      {photos.length > 0 && <CardPhotos photos={photos} onPhotoPress={onPhotoPress} />}
      {comment ? (
        <>
          <Text variant="label" color="textSecondary">
            {texts.comment}
          </Text>
          <Text>{comment}</Text>
        </>
      ) : null}
      {keys.length === 0 && !comment && <Text color="textSecondary">{texts.empty}</Text>}
    </CardWithHeader>
  );
}
