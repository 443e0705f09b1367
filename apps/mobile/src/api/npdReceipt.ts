import {
  type NpdReceiptConfirmSelfRequest,
  NpdReceiptConfirmSelfResponseSchema,
  type NpdReceiptForPayoutResponse,
  NpdReceiptForPayoutResponseSchema,
} from "@quorvel/contract/receipts";
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { npdReceiptKey, payoutDetailKey } from "./keys";
import { path } from "./request/path";
import { changeHeld } from "./request/refresh";
import { getAs, known } from "./request/requests";
import { orTakenBefore } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";

/* The tax service's receipt for a payout to a self-employed performer. */

const read = (payoutId: string) =>
  getAs(NpdReceiptForPayoutResponseSchema, path`/users/me/payouts/${payoutId}/npd-receipt`);

export const useNpdReceipt = (payoutId?: string) =>
  useQuery({
    queryKey: npdReceiptKey(payoutId ?? "none"),
    queryFn: () => read(known(payoutId, "payout id")),
    staleTime: FRESH_MS.news,
    enabled: Boolean(payoutId),
  });

/** Tells the server that the performer has made the receipt in the tax service's application. */
export function useConfirmSelfReceipt(payoutId: string) {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    async (body: NpdReceiptConfirmSelfRequest) => {
      const address = path`/users/me/payouts/${payoutId}/npd-receipt/confirm-self`;
      const markedBefore = async () => {
        const { receipt } = await read(payoutId);
        return receipt && receipt.status !== "awaiting_self" ? { receipt } : undefined;
      };
      const answer = await post(NpdReceiptConfirmSelfResponseSchema, address, body).catch(
        (failure: unknown) => orTakenBefore(failure, markedBefore),
      );
      await changeHeld<NpdReceiptForPayoutResponse>(cache, npdReceiptKey(payoutId), () => answer);
      return answer;
    },
    [npdReceiptKey(payoutId), payoutDetailKey(payoutId)],
  );
}
