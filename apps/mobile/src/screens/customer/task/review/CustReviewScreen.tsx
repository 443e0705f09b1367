/*
 * Shows the reported result with the total price, and lets the customer confirm the work, write to
 * the performer or open a dispute. `CustReviewScreen` waits for the task, and `FinishedTask` lays
 * it out with the report or a note that there is none. Confirming goes through `useConfirmation`,
 * which leads on to the rating. The head is a component of its own, with a clock for the time left
 * until the automatic confirmation.
 */
import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useConfirmTask } from "#/api/taskProgress";
import { OfflineQueuedError } from "#/base/errors";
import { formatPrice } from "#/i18n/money";
import { create } from "#/i18n/ru/mode/customer/create";
import { review } from "#/i18n/ru/mode/customer/review";
import { status } from "#/i18n/ru/mode/customer/status";
import type { CustomerStackParams } from "#/navigation/params";
import { useReplaceSelf } from "#/navigation/useReplaceSelf";
import { useStack } from "#/navigation/useStack";
import { ChatButton } from "#/screens/shared/task/ChatButton";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { showFailure } from "#/ui/dialog/showFailure";
import { Button } from "#/ui/kit/Button";
import { Card } from "#/ui/kit/Card";
import { StateHead } from "#/ui/kit/StateHead";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { useNow } from "#/ui/useNow";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { TimingsCard } from "../cards/TimingsCard";
import { NextStageBar } from "../stage/NextStageBar";
import { PinnedPerformer } from "../stage/PinnedPerformer";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useStageTask } from "../stage/useStageTask";
import { autoConfirmText } from "./autoConfirm";
import { ResultReport } from "./ResultReport";

/**
 * The performer has reported the work as done. The customer checks it, and pays by confirming it.
 */
export function CustReviewScreen() {
  // Without a task the frame shows the state of this query in place of the content. `FinishedTask`
  // is mounted only with a task, so its hooks needn't deal with undefined.
  const { taskId, query, task } = useStageTask("CustReview");
  // Called before the task is known, as it needs nothing but the id.
  useTaskLive(taskId);
  return task ? (
    <FinishedTask task={task} />
  ) : (
    <ScreenChrome title={review.title} taskId={taskId} missing={query} />
  );
}

function FinishedTask({ task }: { task: TaskCustomerView }) {
  const taskId = task.id;
  const navigation = useStack<CustomerStackParams>();
  // Holds the address of the photo that is open in the lightbox; null while it is closed.
  const [photo, setPhoto] = useState<string | null>(null);
  const { confirm, isPending } = useConfirmation(taskId);
  // A comment alone counts as a report, and so do photos alone. `ResultReport` deals with a report
  // that has no photos.
  const hasReport = task.completionPhotos.length > 0 || task.completionComment !== null;
  return (
    <>
      <ScreenChrome
        title={review.title}
        taskId={taskId}
        pinned={<PinnedPerformer task={task} />}
        head={<ReviewHead autoConfirmAt={task.autoConfirmAt} />}
        bar={
          // A tap meant for the chat, whose button was here, must not pay for the work.
          <NextStageBar>
            <View style={styles.total}>
              <Text>{create.price_preview_total}</Text>
              <Text variant="title">{formatPrice(task.priceTotalKop)}</Text>
            </View>
            <Button
              label={review.confirm_btn}
              loading={isPending}
              onPress={confirm}
              testID="cust-review-confirm"
            />
          </NextStageBar>
        }
      >
        {hasReport ? (
          <ResultReport task={task} onPhotoPress={setPhoto} />
        ) : (
          <Card>
            <Text color="textSecondary">{review.no_photos}</Text>
          </Card>
        )}
        <ChatButton
          taskId={taskId}
          label="Открыть чат с исполнителем"
          onPress={() => navigation.navigate("ChatTask", { taskId })}
          testID="cust-review-chat"
        />
        <Button
          label={review.dispute_btn}
          variant="ghost"
          onPress={() => navigation.navigate("CustDisputeOpen", { taskId })}
          testID="cust-review-dispute"
        />
        <TimingsCard task={task} />
        <TaskSummaryBlock task={task} showMap />
      </ScreenChrome>
      <PhotoLightbox
        uri={photo}
        onClose={() => setPhoto(null)}
        testID="cust-review-lightbox-close"
      />
    </>
  );
}

/**
 * The clock is read here rather than in `FinishedTask`, so a new time renders the head again and
 * not the photos and cards.
 */
function ReviewHead({ autoConfirmAt }: { autoConfirmAt: string | null }) {
  // Rounded to whole hours: with 2 h 40 min left it tells 3, and with 20 min left it gives null.
  // `filter(Boolean)` then drops the null, so no empty line is left under the subtitle.
  const hours = autoConfirmText(autoConfirmAt, useNow(60_000));
  return (
    <StateHead
      tone="toReview"
      icon="clipboard-list"
      title={status.pending_review}
      body={[review.subtitle_completed, hours].filter(Boolean).join("\n")}
    />
  );
}

/**
 * Confirms the work and goes on to the rating once the confirmation has either succeeded or been
 * queued. Another failure is shown in a dialog and the customer stays here, free to try again.
 */
function useConfirmation(taskId: string) {
  const { mutateAsync, isPending } = useConfirmTask(taskId);
  const replaceSelf = useReplaceSelf<CustomerStackParams>();
  // The rating takes this screen's place, so the confirm button doesn't remain behind it.
  const rate = () => replaceSelf("CustRate", { taskId });
  // Both handlers go into one `then`, so the second one sees failures of the request and not an
  // error thrown by `rate`. As it handles the rejection, the promise can be dropped with `void`.
  const confirm = () =>
    void mutateAsync({}).then(rate, (failure) =>
      // A confirmation in the outbox is sent later, so the customer can go on.
      failure instanceof OfflineQueuedError ? rate() : showFailure(failure),
    );
  return { confirm, isPending };
}

/**
 * The sum moves below its label when a large font leaves no room for both on one line.
 */
const styles = StyleSheet.create({
  total: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
  },
});
