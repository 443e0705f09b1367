import { useState } from "react";
import { useTaskPaymentLink } from "#/api/taskMutations";
import type { useTask } from "#/api/tasks";
import { create } from "#/i18n/ru/mode/customer/create";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { useOneRun } from "#/ui/form/useOneRun";
import type { PaymentOutcome } from "../../payments/bank/PaymentWebView";

/** Pays for a task on the bank's page. Only the server knows whether the money is held. */
export function useTaskPayment(taskId: string, { refetch }: ReturnType<typeof useTask>) {
  const { mutateAsync: fetchLink } = useTaskPaymentLink(taskId);
  // Ignores a quick second tap, which would ask the bank for another page.
  const { busy, run } = useOneRun();
  const [page, setPage] = useState<string | null>(null);
  const [failure, setFailure] = useState<string | null>(null);

  const open = async () => {
    setFailure(null);
    try {
      const { paymentUrl } = await fetchLink();
      if (paymentUrl) setPage(paymentUrl);
      else void refetch();
    } catch {
      setFailure(waiting.unpaid_pay_failed);
    }
  };
  const check = async () => {
    const { data, error } = await refetch();
    const status = error ? undefined : data?.task.paymentStatus;
    if (status === "authorized") return "ready";
    return status === "failed" ? "failed" : "pending";
  };
  const close = async (outcome: PaymentOutcome) => {
    setPage(null);
    // Removes the failure of an earlier payment, which may have been set while this one was open.
    setFailure(null);
    const { error } = await refetch();
    // Without an answer the money may be held, so this isn't called a failure.
    if (outcome !== "success" && !error) setFailure(create.payment_failed);
  };
  return {
    pay: () => run(open),
    isOpening: busy,
    failure,
    page,
    check,
    close: (outcome: PaymentOutcome) => void close(outcome),
  };
}
