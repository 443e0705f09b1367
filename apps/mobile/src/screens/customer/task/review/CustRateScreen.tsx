/*
 * Takes a rating of one to five stars and an optional comment, sends them, and moves on to the
 * screen of the ended task. `useReview` sends and keeps the error text, and `useLeaveWhenRated`
 * does the moving. They meet in `isRated`, which becomes true either when the request succeeds or
 * when the task carries a review and nothing is being sent. Sending therefore doesn't navigate by
 * itself.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useReviewTask } from "#/api/taskProgress";
import { ApiError, OfflineQueuedError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { rate } from "#/i18n/ru/mode/customer/rate";
import { status } from "#/i18n/ru/mode/customer/status";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { CompletionReportCard } from "#/screens/shared/task/CompletionReportCard";
import { useKeptText } from "#/screens/shared/task/useKeptText";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { Input } from "#/ui/kit/Input";
import { StarChoice } from "#/ui/kit/StarChoice";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { space } from "#/ui/metrics";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { TimingsCard } from "../cards/TimingsCard";
import { PinnedPerformer } from "../stage/PinnedPerformer";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useConfirmedTask } from "../stage/useConfirmedTask";

/**
 * The input counts spaces too, as the text is trimmed only when it is sent.
 */
const LONGEST_COMMENT = 300;

/** Rates the performer after the work was confirmed. */
export function CustRateScreen() {
  const { taskId, query, task } = useConfirmedTask("CustRate");
  // Zero means that no star is chosen yet, and it keeps the submit button disabled.
  const [rating, setRating] = useState(0);
  // The key holds the task's id, so a comment begun for one task doesn't turn up in another.
  const [comment, setComment] = useKeptText(`review ${taskId}`);
  const [photo, setPhoto] = useState<string | null>(null);
  // While sending, `isSent` is false and `isPending` is true, so `isRated` stays false even with a
  // review in the task. If the server refuses, the form is still here with its stars and text, and
  // the error appears above the button.
  const review = useReview(taskId);
  // While a rating is being sent, the task already shows it, but the server may still refuse it.
  const isRated = review.isSent || (Boolean(task?.review) && !review.isPending);
  useLeaveWhenRated(taskId, isRated);

  // Lists also open this screen for a task that is rated already. `useLeaveWhenRated` then leaves
  // it, and the form must not flash up.
  if (!task || isRated) {
    // The query is passed for a rated task too, so the frame takes its branch without content
    // until the screen is left.
    return <ScreenChrome title={rate.title} taskId={taskId} missing={query} />;
  }
  return (
    <>
      <ScreenChrome
        title={rate.title}
        taskId={taskId}
        pinned={<PinnedPerformer task={task} />}
        head={<StateHead tone="completed" icon="star" title={status.completed} />}
        bar={
          <>
            {review.failure && <InlineNotice tone="error" title={review.failure} />}
            <Button
              label={rate.submit}
              disabled={rating === 0}
              loading={review.isPending}
              onPress={() => review.send(rating, comment)}
              testID="cust-rate-submit"
            />
          </>
        }
      >
        <Card style={{ gap: space.row }}>
          <Text color="textSecondary">{rate.subtitle}</Text>
          <StarChoice
            label={rate.title}
            value={rating}
            onChange={setRating}
            testPrefix="cust-rate-star"
          />
          <Input
            multiline
            numberOfLines={3}
            maxLength={LONGEST_COMMENT}
            value={comment}
            onChangeText={setComment}
            placeholder={rate.comment_placeholder}
            testID="cust-rate-comment"
          />
        </Card>
        <CompletionReportCard task={task} onPhotoPress={setPhoto} />
        <TimingsCard task={task} />
        <TaskSummaryBlock task={task} />
      </ScreenChrome>
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} testID="cust-rate-lightbox-close" />
    </>
  );
}

/** Sends the review. One that only got as far as the outbox shows in the task, like a sent one. */
function useReview(taskId: string) {
  // `isSuccess` stays false for a review that went to the outbox, because that attempt ends in an
  // error. The review in the task then makes the screen leave.
  const { mutate, isPending, isSuccess } = useReviewTask(taskId);
  const [failure, setFailure] = useState<string | null>(null);
  const send = (rating: number, text: string) => {
    // A new attempt starts without the message of the last one.
    setFailure(null);
    // A comment of spaces becomes "", and spreading "" adds nothing: rating 4 with "  " sends {
    // rating: 4 } without a `comment` key.
    const comment = text.trim();
    mutate(
      { rating, ...(comment && { comment }) },
      {
        onError: (error) => {
          // Being queued is not a failure to the customer, so no message is shown.
          if (error instanceof OfflineQueuedError) return;
          setFailure(error instanceof ApiError ? error.message : common.unknown_error);
        },
      },
    );
  };
  return { send, isPending, isSent: isSuccess, failure };
}

/**
 * Runs after mounting as well, which covers a task that was rated before the screen opened. The
 * effect event keeps `leave` out of the dependencies, so a new function on a later render doesn't
 * navigate a second time.
 */
function useLeaveWhenRated(taskId: string, isRated: boolean): void {
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  const leave = useEffectEvent(() => replaceSelf("CustDone", { taskId }));
  useEffect(() => {
    if (isRated) leave();
  }, [isRated]);
}
