import type { TaskPerformerAcceptedView } from "@quorvel/contract/performer-task-view";
import { useState } from "react";
import { fill } from "#/i18n/fill";
import { complete } from "#/i18n/ru/mode/performer/complete";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { BriefPhotosCard } from "../../cards/BriefPhotosCard";
import { Chrome } from "../../cards/Chrome";
import { PerformerTaskSummary } from "../../cards/PerformerTaskSummary";
import { TimingsCard } from "../../cards/TimingsCard";
import { PinnedCustomer } from "../stage/PinnedCustomer";
import { CompletionPhotoUploader } from "./CompletionPhotoUploader";
import { useCompletionReport } from "./useCompletionReport";
import { useUnrecordedStop, WayToStop } from "./WayToStop";

/** The report on the work: photos of the result and a word to the customer. */
export function CompletionForm({ task }: { task: TaskPerformerAcceptedView }) {
  const navigation = useStack<PerformerStackParams>();
  const report = useCompletionReport(task.id);
  const [photo, setPhoto] = useState<string | null>(null);
  const required = task.completionPhotosRequiredMin;
  const stop = useUnrecordedStop(task);
  return (
    <>
      <Chrome
        title={complete.title}
        onBack={() => navigation.popToTop()}
        pinned={<PinnedCustomer task={task} />}
        bar={
          stop === undefined ? (
            <Submit report={report} required={required} />
          ) : (
            <WayToStop taskId={task.id} stop={stop} />
          )
        }
      >
        <Card style={{ gap: space.row }}>
          <Text role="heading" variant="cardTitle">
            {complete.photos_label}
          </Text>
          <Text variant="label" color="textSecondary">
            {required > 0
              ? fill(complete.photos_required_min, { n: required })
              : complete.photos_optional}
          </Text>
          <CompletionPhotoUploader taskId={task.id} {...report.photos} />
        </Card>
        <Card>
          <Input
            label={complete.comment_label}
            value={report.comment}
            onChangeText={report.setComment}
            placeholder={complete.comment_placeholder}
            multiline
            numberOfLines={4}
            maxLength={500}
            testID="perf-complete-comment"
          />
        </Card>
        <PerformerTaskSummary task={task} />
        <BriefPhotosCard
          keys={task.briefPhotos}
          urls={task.briefPhotosUrls}
          onPhotoPress={setPhoto}
          testIDPrefix="perf-complete"
        />
        <TimingsCard task={task} />
      </Chrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="perf-complete-lightbox-close"
      />
    </>
  );
}

type Report = ReturnType<typeof useCompletionReport>;

const Submit = ({ report, required }: { report: Report; required: number }) => (
  <>
    {report.error !== null && (
      <Text variant="secondary" color="danger" role="alert" style={{ textAlign: "center" }}>
        {report.error}
      </Text>
    )}
    <Button
      label={submitLabel(report)}
      disabled={report.isUploading || report.photos.value.length < required}
      loading={report.isSending}
      onPress={report.submit}
      testID="perf-complete-submit"
    />
  </>
);

function submitLabel({ isSending, isUploading }: Report): string {
  if (isSending) return complete.submitting;
  return isUploading ? "Загружаем фото…" : complete.submit_btn;
}
