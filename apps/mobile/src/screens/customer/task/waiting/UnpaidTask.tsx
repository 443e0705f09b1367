import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { BusinessPaymentNotice } from "#/screens/shared/task/BusinessPaymentNotice";
import { Button } from "#/ui/kit/Button";
import { StateHead } from "#/ui/kit/StateHead";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { TaskSummaryBlock } from "../cards/TaskSummaryBlock";
import { askToCancel } from "../stage/askToCancel";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useCancelTask } from "../stage/useCancelTask";
import type { useTaskPayment } from "./useTaskPayment";

type Props = { task: TaskCustomerView; payment: ReturnType<typeof useTaskPayment> };

export function UnpaidTask({ task, payment }: Props) {
  const { cancel, isPending } = useCancelTask(task.id);
  const isRefused = task.paymentStatus === "failed" && !payment.isOpening;
  const failure = payment.failure ?? (isRefused ? waiting.unpaid_refused : null);
  return (
    <ScreenChrome
      title={waiting.title_awaiting_payment}
      taskId={task.id}
      head={
        <StateHead
          tone="todo"
          icon="credit-card"
          title={waiting.unpaid_title}
          body={waiting.unpaid_body}
        />
      }
      bar={
        <>
          {failure && <InlineNotice tone="error" title={failure} />}
          <Button
            label={waiting.unpaid_pay_btn}
            onPress={payment.pay}
            loading={payment.isOpening}
            testID="cust-waiting-pay"
          />
        </>
      }
    >
      <BusinessPaymentNotice
        customerPartyKind={task.customerPartyKind}
        testID="cust-waiting-business-payment"
      />
      <TaskSummaryBlock task={task} />
      <Button
        label={waiting.cancel_btn}
        variant="ghost"
        loading={isPending}
        onPress={() => askToCancel(waiting.unpaid_cancel_confirm_body, () => void cancel())}
        testID="cust-waiting-unpaid-cancel"
      />
    </ScreenChrome>
  );
}
