import { useState } from "react";
import { useTaskPaymentLink } from "#/api/taskMutations";
import type { useTask } from "#/api/tasks";
import { create } from "#/i18n/ru/mode/customer/create";
import { waiting } from "#/i18n/ru/mode/customer/waiting";
import { useOneRun } from "#/ui/form/useOneRun";
import type { PaymentOutcome } from "../../payments/bank/PaymentWebView";

/** Pays for a task on the bank's page. Only the marketplace says whether the money is held. */
export function useTaskPayment(taskId: string, { refetch }: ReturnType<typeof useTask>) {
  const { mutateAsync: fetchLink } = useTaskPaymentLink(taskId);
  // A quick second tap would ask the bank for a second page.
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
    // How an earlier payment ended may have been told only while this one was open.
    setFailure(null);
    const { error } = await refetch();
    // Without an answer nobody knows: the money may be held.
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
