import { useState } from "react";
import { useTaskPaymentLink } from "../../../../api/taskMutations";
import type { useTask } from "../../../../api/tasks";
import { create } from "../../../../i18n/ru/mode/customer/create";
import { waiting } from "../../../../i18n/ru/mode/customer/waiting";
import type { PaymentOutcome } from "../../payments/bank/PaymentWebView";

/** Pays for a task on the bank's page. Only the marketplace says whether the money is held. */
export function useTaskPayment(taskId: string, { refetch }: ReturnType<typeof useTask>) {
  const link = useTaskPaymentLink(taskId);
  const [page, setPage] = useState<string | null>(null);
  const [failure, setFailure] = useState<string | null>(null);

  const pay = () => {
    setFailure(null);
    link.mutate(undefined, {
      onSuccess: ({ paymentUrl }) => (paymentUrl ? setPage(paymentUrl) : void refetch()),
      onError: () => setFailure(waiting.unpaid_pay_failed),
    });
  };
  const check = async () => {
    const { data, error } = await refetch();
    const status = error ? undefined : data?.task.paymentStatus;
    if (status === "authorized") return "ready";
    return status === "failed" ? "failed" : "pending";
  };
  const close = (outcome: PaymentOutcome) => {
    setPage(null);
    if (outcome !== "success") setFailure(create.payment_failed);
    void refetch();
  };
  return { pay, isOpening: link.isPending, failure, page, check, close };
}
