import type { FinalizeAddCardResponse, InitAddCardResponse } from "@quorvel/contract/payments";
import { useRef, useState } from "react";
import { useFinalizeCard, useInitAddCard } from "#/api/cards";
import { ApiError } from "#/base/errors";
import { common } from "#/i18n/ru/common";
import { card_add } from "#/i18n/ru/mode/customer/card_add";
import { useOneRun } from "#/ui/form/useOneRun";
import type { PaymentOutcome } from "../bank/PaymentWebView";

type Reason = FinalizeAddCardResponse["reason"];

const failureOf = (reason: Reason): string => {
  if (reason === "rejected") return card_add.failed_rejected;
  if (reason === "expired") return card_add.failed_expired;
  return card_add.failed_generic;
};

/** Adds a card on the bank's page, and asks the server for the result. */
export function useCardBinding(onBound: () => void) {
  const { mutateAsync: init } = useInitAddCard();
  // Ignores a quick second tap, which would begin a second binding.
  const { busy, run } = useOneRun();
  const { mutateAsync: finalize } = useFinalizeCard();
  const [attempt, setAttempt] = useState<InitAddCardResponse | null>(null);
  const [failure, setFailure] = useState<string | null>(null);
  const reason = useRef<Reason>(undefined);

  const begin = async () => {
    setFailure(null);
    try {
      const begun = await init();
      reason.current = undefined;
      setAttempt(begun);
    } catch (error) {
      setFailure(error instanceof ApiError ? error.message : common.unknown_error);
    }
  };

  const page = attempt && {
    paymentUrl: attempt.paymentUrl,
    pollFinalize: async () => {
      const end = await finalize(attempt.requestKey);
      reason.current = end.reason;
      return end.status;
    },
    onClose: (outcome: PaymentOutcome) => {
      setAttempt(null);
      if (outcome === "success") onBound();
      // The bank may have accepted the card just before the page was closed: then it appears in the
      // list.
      if (outcome === "cancel") void finalize(attempt.requestKey).catch(() => {});
      if (outcome === "fail") setFailure(failureOf(reason.current));
    },
  };

  return { start: () => run(begin), isStarting: busy, failure, page };
}
