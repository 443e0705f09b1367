import {
  FinalizeAddCardResponseSchema,
  InitAddCardResponseSchema,
  ListCardsResponseSchema,
  SetDefaultCardResponseSchema,
} from "@quorvel/contract/payments";
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { ApiError } from "#/base/errors";
import { useAuthStore } from "#/session/session";
import { FRESH_MS } from "./freshness";
import { cardsKey } from "./keys";
import { apiDelete } from "./request/client";
import { path } from "./request/path";
import { getAs, postAs } from "./request/requests";
import { mayBeOutdated } from "./request/unanswered";
import { useAction } from "./request/useAction";

/* The customer's bank cards. Their numbers stay with the bank. */

export const useCards = () =>
  useQuery({
    queryKey: cardsKey,
    queryFn: () => getAs(ListCardsResponseSchema, "/cards"),
    staleTime: FRESH_MS.daily,
  });

/** Begins an addition, which the customer goes on with on the bank's page. */
export const useInitAddCard = () =>
  useAction(() => postAs(InitAddCardResponseSchema, "/cards/init-add", {}));

/** Asks how an addition, named by its request key, has ended. */
export const useFinalizeCard = () =>
  useAction(
    (requestKey: string) =>
      postAs(FinalizeAddCardResponseSchema, path`/cards/${requestKey}/finalize`, {}),
    (card) => (card && card.status !== "ready" ? [] : [cardsKey]),
  );

/** Counts as running until the list of cards has been read again. */
function useCardChange(send: (id: string) => Promise<unknown>) {
  const cache = useQueryClient();
  const readList = () => cache.invalidateQueries({ queryKey: cardsKey });
  return useMutation({
    mutationFn: send,
    onSuccess: readList,
    onError: (error) => (mayBeOutdated(error) || isGone(error) ? readList() : undefined),
  });
}

/** Removed on another phone, for example. */
const isGone = (error: unknown) => error instanceof ApiError && error.status === 404;

export const useSetDefaultCard = () =>
  useCardChange((id) => postAs(SetDefaultCardResponseSchema, path`/cards/${id}/set-default`, {}));

export const useDeleteCard = () =>
  useCardChange(async (id) => {
    await apiDelete(path`/cards/${id}`);
    // The account says what the customer has to be told of saved cards.
    void useAuthStore.getState().refreshMe();
  });
