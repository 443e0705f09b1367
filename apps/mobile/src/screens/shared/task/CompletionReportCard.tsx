import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { dispute_view } from "../../../i18n/ru/mode/customer/dispute_view";
import { CardWithHeader } from "../../../ui/kit/CardWithHeader";
import { Text } from "../../../ui/kit/Text";
import { PhotoStrip } from "./PhotoStrip";

type Props = {
  task: Pick<TaskCustomerView, "completionPhotos" | "completionPhotosUrls" | "completionComment">;
  onPhotoPress: (url: string) => void;
};

/** How the performer says the work was done. */
export function CompletionReportCard({ task, onPhotoPress }: Props) {
  const { completionPhotos: keys, completionPhotosUrls: urls, completionComment } = task;
  const isEmpty = keys.length === 0 && urls.length === 0 && !completionComment;
  return (
    <CardWithHeader title={dispute_view.completion_section_label}>
      {/* The photos exist even when they can't be shown. */}
      {keys.length > 0 && urls.length === 0 && (
        <Text color="textSecondary">
          {`${dispute_view.completion_photos_label}: ${keys.length}`}
        </Text>
      )}
      {urls.length > 0 && (
        <>
          <Text variant="label" color="textSecondary">
            {dispute_view.completion_photos_label}
          </Text>
          <PhotoStrip
            photos={urls.map((uri, index) => ({ key: `${keys[index] ?? ""} ${index}`, uri }))}
            label="Открыть фото в полном размере"
            width={120}
            height={90}
            onPress={(index) => urls[index] && onPhotoPress(urls[index])}
          />
        </>
      )}
      {completionComment ? (
        <>
          <Text variant="label" color="textSecondary">
            {dispute_view.completion_comment_label}
          </Text>
          <Text>{completionComment}</Text>
        </>
      ) : null}
      {isEmpty && <Text color="textSecondary">{dispute_view.no_completion}</Text>}
    </CardWithHeader>
  );
}
