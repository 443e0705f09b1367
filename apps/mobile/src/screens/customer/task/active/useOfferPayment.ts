import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { READ_NOW } from "#/api/freshness";
import { taskPriceOfferKey } from "#/api/keys";
import { taskPriceOfferQuery } from "#/api/questions";
import { refresh } from "#/api/request/refresh";
import type { useTask } from "#/api/tasks";
import { shared } from "#/i18n/ru/mode/shared";
import { AppDialog } from "#/ui/dialog/dialogStore";
import type { PaymentOutcome } from "../../payments/bank/PaymentWebView";

const texts = shared.price_offer;

type Payment = { url: string; pricePerformerKop: number };

/** Pays for a new price on the bank's page. The payment is done once the task has that price. */
export function useOfferPayment(taskId: string, { refetch }: ReturnType<typeof useTask>) {
  const cache = useQueryClient();
  const [payment, setPayment] = useState<Payment | null>(null);

  const hasNewPrice = async () => {
    const { data } = await refetch({ throwOnError: true });
    return data?.task.pricePerformerKop === payment?.pricePerformerKop;
  };
  const check = async () => {
    if (await hasNewPrice()) return "ready";
    const query = { ...taskPriceOfferQuery(taskId), ...READ_NOW };
    const { offer } = await cache.fetchQuery(query);
    if (offer) return "pending";
    // The offer also disappears when the bank confirms between the two requests.
    return (await hasNewPrice()) ? "ready" : "failed";
  };
  const close = async (outcome: PaymentOutcome) => {
    setPayment(null);
    refresh(cache, [taskPriceOfferKey(taskId)]);
    // Without an answer it isn't known whether the price is paid. The offer stays, with its button.
    const isPaid = await hasNewPrice().catch(() => undefined);
    if (outcome === "success" || isPaid !== false) return;
    AppDialog.alert(texts.payment_not_confirmed_title, texts.payment_not_confirmed_body);
  };
  const open = (url: string, pricePerformerKop: number) => setPayment({ url, pricePerformerKop });
  return {
    page: payment?.url ?? null,
    open,
    check,
    close: (end: PaymentOutcome) => void close(end),
  };
}
