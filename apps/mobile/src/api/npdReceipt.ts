import {
  type NpdReceiptConfirmSelfRequest,
  NpdReceiptConfirmSelfResponseSchema,
  type NpdReceiptForPayoutResponse,
  NpdReceiptForPayoutResponseSchema,
} from "@quorvel/contract/receipts";
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useRef } from "react";
import { ApiError } from "../base/errors";
import { randomUuid } from "../platform/system/uuid";
import { npdReceiptKey, payoutDetailKey } from "./keys";
import { path } from "./path";
import { changeHeld, getAs, known, postAs, useAction } from "./requests";

/* What the tax service has of a payout to a self-employed person. */

export const useNpdReceipt = (payoutId?: string) =>
  useQuery({
    queryKey: npdReceiptKey(payoutId ?? "none"),
    queryFn: () =>
      getAs(
        NpdReceiptForPayoutResponseSchema,
        path`/users/me/payouts/${known(payoutId, "payout id")}/npd-receipt`,
      ),
    staleTime: 30_000,
    enabled: Boolean(payoutId),
  });

/** Says that the performer has written the receipt in the tax service's own application. */
export function useConfirmSelfReceipt(payoutId: string) {
  const cache = useQueryClient();
  const unanswered = useRef<string>(undefined);
  return useAction(
    async (body: NpdReceiptConfirmSelfRequest) => {
      const address = path`/users/me/payouts/${payoutId}/npd-receipt/confirm-self`;
      // Whoever repeats what got no answer says the same thing, not another one.
      unanswered.current ??= randomUuid();
      const idempotencyKey = unanswered.current;
      try {
        const answer = await postAs(NpdReceiptConfirmSelfResponseSchema, address, body, {
          idempotencyKey,
        });
        await changeHeld<NpdReceiptForPayoutResponse>(cache, npdReceiptKey(payoutId), () => answer);
        return answer;
      } catch (error) {
        if (error instanceof ApiError && error.status < 500) unanswered.current = undefined;
        throw error;
      }
    },
    [npdReceiptKey(payoutId), payoutDetailKey(payoutId)],
  );
}
