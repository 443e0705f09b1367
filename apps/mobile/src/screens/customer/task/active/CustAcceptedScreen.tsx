import { accepted } from "#/i18n/ru/mode/customer/accepted";
import { useTaskLive } from "#/screens/shared/task/useTaskLive";
import { PaymentWebView } from "../../payments/bank/PaymentWebView";
import { ScreenChrome } from "../stage/ScreenChrome";
import { useStageTask } from "../stage/useStageTask";
import { AcceptedTask } from "./AcceptedTask";
import { useOfferPayment } from "./useOfferPayment";

/** A performer has taken the task and is on the way. */
export function CustAcceptedScreen() {
  const { taskId, query, task } = useStageTask("CustAccepted");
  const payment = useOfferPayment(taskId, query);
  useTaskLive(taskId);
  return (
    <>
      {task ? (
        // With another performer the screen starts anew, as open questions are about the one
        // before.
        <AcceptedTask key={task.performer?.id} task={task} onRequestPayment={payment.open} />
      ) : (
        <ScreenChrome title={accepted.title} taskId={taskId} missing={query} />
      )}
      <PaymentWebView
        visible={payment.page !== null}
        paymentUrl={payment.page ?? ""}
        pollFinalize={payment.check}
        onClose={payment.close}
        testID="cust-accepted-price-webview"
      />
    </>
  );
}
