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

/** Begins to add a card. The customer enters its number on the bank's page. */
export const useInitAddCard = () =>
  useAction(() => postAs(InitAddCardResponseSchema, "/cards/init-add", {}));

/** Asks whether the card was added. The request key comes from `useInitAddCard`. */
export const useFinalizeCard = () =>
  useAction(
    (requestKey: string) =>
      postAs(FinalizeAddCardResponseSchema, path`/cards/${requestKey}/finalize`, {}),
    (card) => (card && card.status !== "ready" ? [] : [cardsKey]),
  );

/** A change of a card. It counts as running until the list of cards has been read again. */
function useCardChange(send: (id: string) => Promise<unknown>) {
  const cache = useQueryClient();
  const readList = () => cache.invalidateQueries({ queryKey: cardsKey });
  return useMutation({
    mutationFn: send,
    onSuccess: readList,
    onError: (error) => (mayBeOutdated(error) || isGone(error) ? readList() : undefined),
  });
}

/** Whether the card was removed already, on another phone for example. */
const isGone = (error: unknown) => error instanceof ApiError && error.status === 404;

export const useSetDefaultCard = () =>
  useCardChange((id) => postAs(SetDefaultCardResponseSchema, path`/cards/${id}/set-default`, {}));

export const useDeleteCard = () =>
  useCardChange(async (id) => {
    await apiDelete(path`/cards/${id}`);
    // The user's record says which legal notes about saved cards the customer has to see.
    void useAuthStore.getState().refreshMe();
  });
