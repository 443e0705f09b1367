/*
 * Shows the share that the performer asks for, what the customer would get back, and, while the
 * offer is open, the buttons to accept or decline it. A press opens a confirmation; only its
 * second button sends the answer through useOfferAnswer. The card, not the buttons, owns that
 * hook's state, and the refund text is computed once for both the card and the confirmation.
 */
import type { TaskCustomerView, TaskViewDispute } from "@quorvel/contract/task-view";
import { StyleSheet, View } from "react-native";
import { useRespondToOffer } from "#/api/disputes";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { fill } from "#/i18n/fill";
import { lowerFirst } from "#/i18n/letterCase";
import { formatRubExact } from "#/i18n/money";
import { common } from "#/i18n/ru/common";
import { dispute_view } from "#/i18n/ru/mode/customer/dispute_view";
import { formatScheduledHuman } from "#/i18n/schedule";
import { customerRefundForShareKop } from "#/screens/shared/task/settlement";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { useFormError } from "#/ui/form/useFormError";
import { Button } from "#/ui/kit/Button";
import { CardWithHeader } from "#/ui/kit/CardWithHeader";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { useAnswerInTime } from "../stage/useAnswerInTime";

type Props = {
  task: TaskCustomerView;
  offer: NonNullable<TaskViewDispute["partialOffer"]>;
  /**
   * Comes from the parent's clock, so it can turn false while the card is on screen.
   */
  isActive: boolean;
};

/** The performer's offer to settle for a part of the price. */
export function OfferCard({ task, offer, isActive }: Props) {
  const { share, deadline, rejectedAt } = offer;
  // The share is the performer's part, so the refund is worked out from what is left: a higher
  // percentage means less money back.
  const refund = formatRubExact(customerRefundForShareKop({ ...task, share }));
  // Called here and not in Answers, because Answers disappears when the offer runs out. An error
  // from a late answer would vanish with it; this way it is still shown under the inactive hint.
  const answer = useOfferAnswer(task.id);
  // The line is cut at its placeholder so that the percentage can be a bold element of its own.
  // The translation has to contain {{share}} exactly once: without it the percentage would follow
  // the whole text, and anything after a second one would be dropped.
  const [before, after] = dispute_view.offer_share_line.split("{{share}}");
  return (
    <CardWithHeader title={dispute_view.offer_label} bodyStyle={styles.body}>
      <Text>
        {before}
        <Text variant="bodyStrong">{`${share}%`}</Text>
        {after}
      </Text>
      <View style={styles.amount}>
        <Text color="textSecondary" style={styles.label}>
          {dispute_view.offer_refund_label}
        </Text>
        <Text variant="textTitle">{`${refund}\u00A0₽`}</Text>
      </View>
      {isActive ? (
        <>
          <Text variant="secondary" color="textSecondary">
            {dispute_view.offer_explainer}
          </Text>
          <Text variant="secondaryStrong">
            {fill(dispute_view.offer_deadline_label, {
              when: lowerFirst(formatScheduledHuman(new Date(deadline))),
            })}
          </Text>
          <Answers share={share} refund={refund} answer={answer} />
        </>
      ) : (
        <Text variant="secondary" color="textSecondary">
          {dispute_view.offer_inactive_hint}
        </Text>
      )}
      {/* The server may have received the customer's refusal although its answer was lost. */}
      {answer.error !== null && rejectedAt === null && (
        <Text color="danger" role="alert">
          {answer.error}
        </Text>
      )}
    </CardWithHeader>
  );
}

/**
 * Taken from the hook itself, so Answers follows when the hook's result changes.
 */
type OfferAnswer = ReturnType<typeof useOfferAnswer>;

function useOfferAnswer(taskId: string) {
  const { mutateAsync, isPending, isSuccess } = useRespondToOffer(taskId);
  const { error, tell, clear } = useFormError(dispute_view.title);
  const inTime = useAnswerInTime();
  const send = async (accept: boolean) => {
    // Removes the message of an earlier failed attempt, which would otherwise stay on screen
    // during the new one.
    clear();
    try {
      await mutateAsync({ accept });
    } catch (failure) {
      // The raw message goes only to the log; the customer reads the text from apiErrorMessage.
      // The error isn't thrown again, and after a failure neither isPending nor isSuccess is set,
      // so the buttons work again.
      const { message } = failure as Error;
      console.warn("[CustDisputeView] offer response failed", { accept, message });
      tell(apiErrorMessage(failure));
    }
  };
  return {
    // The promise can be dropped with void, as send catches a failed request itself. Both answers
    // go through inTime.
    send: (accept: boolean) => inTime(() => void send(accept)),
    /**
     * After a success the task is still to be read again. Until then its old state asks for an
     * answer.
     */
    isBusy: isPending || isSuccess,
    error,
  };
}

type AnswersProps = { share: number; refund: string; answer: OfferAnswer };

function Answers({ share, refund, answer }: AnswersProps) {
  // Accepting settles for the sum shown, so the question repeats the same share and refund as the
  // card.
  const askToAccept = () =>
    AppDialog.alert(
      dispute_view.offer_accept_confirm_title,
      fill(dispute_view.offer_accept_confirm_body, { share: `${share}%`, refund }),
      [
        { text: common.cancel, style: "cancel" },
        { text: dispute_view.offer_accept_btn, onPress: () => answer.send(true) },
      ],
    );
  // The question about declining names no sum, and its button is marked as destructive.
  const askToDecline = () =>
    AppDialog.alert(
      dispute_view.offer_decline_confirm_title,
      dispute_view.offer_decline_confirm_body,
      [
        { text: common.cancel, style: "cancel" },
        {
          text: dispute_view.offer_decline_btn,
          style: "destructive",
          onPress: () => answer.send(false),
        },
      ],
    );
  // Either answer blocks both buttons, so a second one can't be sent while the first is on its
  // way. The spinner is on the accept button even when the customer declined.
  return (
    <>
      <Button
        label={dispute_view.offer_accept_btn}
        loading={answer.isBusy}
        onPress={askToAccept}
        testID="cust-dispute-offer-accept"
      />
      <Button
        label={dispute_view.offer_decline_btn}
        variant="secondary"
        disabled={answer.isBusy}
        onPress={askToDecline}
        testID="cust-dispute-offer-decline"
      />
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.row },
  amount: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
  label: { flexGrow: 1 },
});
