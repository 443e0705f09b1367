import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { PaymentWebView } from "../../payments/bank/PaymentWebView";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useStageTask } from "../stage/useStageTask";
import { SearchTask } from "./SearchTask";
import { UnpaidTask } from "./UnpaidTask";
import { useTaskPayment } from "./useTaskPayment";

/** The task has no performer: it waits for its payment, or somebody is searched for. */
export function CustWaitingScreen() {
  const { taskId, query, task } = useStageTask("CustWaiting");
  const payment = useTaskPayment(taskId, query);
  return (
    <>
      {!task && <ScreenChrome title={waiting.title} taskId={taskId} missing={query} />}
      {task &&
        (awaitsPayment(task) ? (
          <UnpaidTask {...{ task, payment }} />
        ) : (
          <SearchTask {...{ task }} />
        ))}
      {/* It stays while the payment turns one of them into the other. */}
      <PaymentWebView
        visible={payment.page !== null}
        paymentUrl={payment.page ?? ""}
        pollFinalize={payment.check}
        onClose={payment.close}
        testID="cust-waiting-webview"
      />
    </>
  );
}

/** A refused card leaves the task as unpaid as it was. */
const awaitsPayment = ({ status, paymentStatus }: TaskCustomerView): boolean =>
  paymentStatus === "init" || (status === "published" && paymentStatus === "failed");
