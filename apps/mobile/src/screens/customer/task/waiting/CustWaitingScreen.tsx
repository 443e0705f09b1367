import type { TaskCustomerView } from "@quorvel/contract/task-view";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { PaymentWebView } from "../../payments/bank/PaymentWebView";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useStageTask } from "../stage/useStageTask";
import { SearchTask } from "./SearchTask";
import { UnpaidTask } from "./UnpaidTask";
import { useTaskPayment } from "./useTaskPayment";

/** A task without a performer: it has to be paid, or the search is on. */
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
      {/* Outside `UnpaidTask`, which disappears once the money is held: the page is still open. */}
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

/** A task whose card was refused still has to be paid. */
const awaitsPayment = ({ status, paymentStatus }: TaskCustomerView): boolean =>
  paymentStatus === "init" || (status === "published" && paymentStatus === "failed");
