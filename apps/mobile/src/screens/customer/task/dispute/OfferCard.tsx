import type { TaskCustomerView, TaskViewDispute } from "@quorvel/contract/task-view";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRespondToOffer } from "../../../../api/disputes";
import { apiErrorMessage } from "../../../../i18n/apiErrorMessage";
import { fill } from "../../../../i18n/fill";
import { lowerFirst } from "../../../../i18n/letterCase";
import { formatRubExact } from "../../../../i18n/money";
import { common } from "../../../../i18n/ru/common";
import { dispute_view } from "../../../../i18n/ru/mode/customer/dispute_view";
import { formatScheduledHuman } from "../../../../i18n/schedule";
import { AppDialog } from "../../../../ui/dialog/dialogStore";
import { Button } from "../../../../ui/kit/Button";
import { CardWithHeader } from "../../../../ui/kit/CardWithHeader";
import { Text } from "../../../../ui/kit/Text";
import { space } from "../../../../ui/metrics";
import { customerRefundForShareKop } from "../../../shared/task/money";

type Props = {
  task: TaskCustomerView;
  offer: NonNullable<TaskViewDispute["partialOffer"]>;
  isActive: boolean;
};

/** The performer would settle for a part of the price. */
export function OfferCard({ task, offer, isActive }: Props) {
  const { share, deadline } = offer;
  const refund = formatRubExact(customerRefundForShareKop({ ...task, share }));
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
          <Answer taskId={task.id} share={share} refund={refund} />
        </>
      ) : (
        <Text variant="secondary" color="textSecondary">
          {dispute_view.offer_inactive_hint}
        </Text>
      )}
    </CardWithHeader>
  );
}

function Answer({ taskId, share, refund }: { taskId: string; share: number; refund: string }) {
  const { mutate, isPending } = useRespondToOffer(taskId);
  const [failure, setFailure] = useState<string | null>(null);
  const answer = (accept: boolean) => {
    setFailure(null);
    mutate({ accept }, { onError: (error) => setFailure(apiErrorMessage(error)) });
  };
  const askToAccept = () =>
    AppDialog.alert(
      dispute_view.offer_accept_confirm_title,
      fill(dispute_view.offer_accept_confirm_body, { share: `${share}%`, refund }),
      [
        { text: common.cancel, style: "cancel" },
        { text: dispute_view.offer_accept_btn, onPress: () => answer(true) },
      ],
    );
  const askToDecline = () =>
    AppDialog.alert(
      dispute_view.offer_decline_confirm_title,
      dispute_view.offer_decline_confirm_body,
      [
        { text: common.cancel, style: "cancel" },
        {
          text: dispute_view.offer_decline_btn,
          style: "destructive",
          onPress: () => answer(false),
        },
      ],
    );
  return (
    <>
      <Button
        label={dispute_view.offer_accept_btn}
        loading={isPending}
        onPress={askToAccept}
        testID="cust-dispute-offer-accept"
      />
      <Button
        label={dispute_view.offer_decline_btn}
        variant="secondary"
        disabled={isPending}
        onPress={askToDecline}
        testID="cust-dispute-offer-decline"
      />
      {failure && (
        <Text color="danger" aria-live="polite">
          {failure}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: space.row },
  amount: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.row },
  label: { flexGrow: 1 },
});
