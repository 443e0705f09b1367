import type { CustomerPaymentItem, CustomerPaymentStatus } from "@quorvel/contract/payments";
import { TaskStatusSchema } from "@quorvel/contract/shared";
import { type ComponentProps, useState } from "react";
import { StyleSheet, View } from "react-native";
import { customerPaymentsKey } from "#/api/keys";
import { useCustomerPayments } from "#/api/payments";
import { useCustomerNpdReceipts } from "#/api/receipts";
import { formatPaidPrice } from "#/i18n/money";
import { payments as texts } from "#/i18n/ru/mode/customer/payments";
import { formatDayTime } from "#/i18n/schedule";
import type { CustomerStackParams } from "#/navigation/params";
import { useParams } from "#/navigation/useParams";
import { useStack } from "#/navigation/useStack";
import { useOutdatedOnFocus } from "#/ui/form/useOutdatedOnFocus";
import { Card } from "#/ui/kit/Card";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Steps } from "#/ui/kit/Steps";
import { Sum } from "#/ui/kit/Sum";
import { Text } from "#/ui/kit/Text";
import { space } from "#/ui/metrics";
import { routeToCustomerTask } from "../../taskStage";
import { isSafeLink, openReceipt } from "../openReceipt";

/** What happened to the money for one task, with the papers about it. */
export function CustomerPaymentDetailScreen() {
  const payment = useNewest(useParams("PaymentDetail").payment);
  const { status, taskTitle, refundedKop } = payment;
  const [answer, ...others] = sumsOf(payment);
  return (
    <InnerScreen title={texts.detail_title}>
      <ScreenScroll
        head={
          <StateHead
            {...looks[status]}
            title={texts.status[status]}
            body={taskTitle}
            figure={formatPaidPrice(answer.kopecks)}
            figureLabel={answer.label}
          />
        }
      >
        {refundedKop > 0 && <Text>{texts.detail_refunding_note}</Text>}
        <Card style={styles.card}>
          <View style={styles.sums}>
            {others.map(({ label, kopecks }) => (
              <Sum key={label} label={label} value={formatPaidPrice(kopecks)} />
            ))}
          </View>
          <Steps steps={stepsOf(payment)} />
        </Card>
        <Papers payment={payment} />
        <Text variant="label" color="textSecondary">
          {texts.detail_hold_note}
        </Text>
      </ScreenScroll>
    </InnerScreen>
  );
}

/** The payment as it stands now: the customer may have paid on the task's screens meanwhile. */
function useNewest(opened: CustomerPaymentItem): CustomerPaymentItem {
  const [openedAt] = useState(Date.now);
  const { data, dataUpdatedAt } = useCustomerPayments("all", "all");
  useOutdatedOnFocus(customerPaymentsKey("all", "all"));
  // What was read before may be older than the row of a filtered list that led here.
  if (dataUpdatedAt < openedAt) return opened;
  const payments = data?.pages.flatMap(({ items }) => items);
  return payments?.find(({ taskId }) => taskId === opened.taskId) ?? opened;
}

const looks: Record<
  CustomerPaymentStatus,
  Pick<ComponentProps<typeof StateHead>, "tone" | "icon">
> = {
  held: { tone: "wait", icon: "lock" },
  charged: { tone: "done", icon: "check" },
  refunded: { tone: "over", icon: "credit-card" },
};

/** The sum to which the payment's state refers comes first. */
function sumsOf({ status, heldKop, chargedKop, refundedKop }: CustomerPaymentItem) {
  const held = { label: texts.detail_held, kopecks: heldKop };
  const charged = { label: texts.detail_charged, kopecks: chargedKop };
  const refunded = { label: texts.detail_refunded, kopecks: refundedKop };
  const isRefunded = refundedKop > 0;
  if (status === "held") return [held, charged, ...(isRefunded ? [refunded] : [])] as const;
  if (status === "refunded" && isRefunded) return [refunded, held, charged] as const;
  return [charged, held, ...(isRefunded ? [refunded] : [])] as const;
}

function stepsOf({ heldAt, chargedAt, refundedAt }: CustomerPaymentItem) {
  const steps = [
    { title: texts.detail_held_at, at: heldAt },
    { title: texts.detail_charged_at, at: chargedAt },
    { title: texts.detail_refunded_at, at: refundedAt },
  ];
  return steps.flatMap(({ title, at }) =>
    at ? { state: "done" as const, title, text: formatDayTime(new Date(at)) } : [],
  );
}

function Papers({ payment: { taskId, taskStatus } }: { payment: CustomerPaymentItem }) {
  const navigation = useStack<CustomerStackParams>();
  const npdReceipt = useCustomerNpdReceipts(taskId).data?.receipts[0];
  const openTask = () => {
    // This version may not know the status. The waiting screen then leads on to the right one.
    const status = TaskStatusSchema.safeParse(taskStatus).data ?? "published";
    routeToCustomerTask(navigation, taskId, status);
  };
  return (
    <Rows>
      {npdReceipt && (
        <Row
          icon="file-text"
          title={texts.detail_npd_btn}
          onPress={() => isSafeLink(npdReceipt.printUrl) && openReceipt(npdReceipt.printUrl)}
          testID="cust-payment-npd-receipt"
        />
      )}
      <Row
        icon="receipt-text"
        title={texts.detail_receipts_btn}
        onPress={() => navigation.navigate("CustomerDocuments", { taskId })}
        testID="cust-payment-receipts"
      />
      <Row
        icon="clipboard-list"
        title={texts.detail_goto_task}
        onPress={openTask}
        testID="cust-payment-goto-task"
      />
    </Rows>
  );
}

const styles = StyleSheet.create({ card: { gap: space.block }, sums: { gap: space.line } });
