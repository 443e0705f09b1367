import {
  type SbpBanksResponse,
  SbpBanksResponseSchema,
  SelectSbpBankResponseSchema,
} from "@quorvel/contract/sbp-banks";
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { getOrCreateDeviceId } from "#/session/secureStorage";
import { FRESH_MS } from "./freshness";
import { activePayoutsKey, payoutDetailsRoot, payoutStatusKey, sbpBanksKey } from "./keys";
import { changeHeld, refresh } from "./request/refresh";
import { getAs, patchAs } from "./request/requests";
import { askTwice, orWhatHolds } from "./request/unanswered";

/* The bank to which payouts go, by the performer's phone number. */

const read = () => getAs(SbpBanksResponseSchema, "/payouts/sbp-banks");

export const useSbpBanks = () =>
  useQuery({
    queryKey: sbpBanksKey,
    queryFn: read,
    staleTime: FRESH_MS.setup,
    retry: false,
  });

/** Takes a bank's id. Quick choices are sent one after the other, so that the last one holds. */
export function useSelectSbpBank() {
  const cache = useQueryClient();
  return useMutation({
    scope: { id: "sbp-bank" },
    mutationFn: async (bankId: string) => {
      const headers = { "x-device-id": await getOrCreateDeviceId() };
      const { selected } = await askTwice(() =>
        patchAs(SelectSbpBankResponseSchema, "/payouts/sbp-bank", { bankId }, { headers }),
      ).catch((failure) =>
        orWhatHolds(failure, async () => {
          const { selected } = await read();
          return selected?.id === bankId ? { selected } : undefined;
        }),
      );
      return selected;
    },
    onSuccess: async (selected) => {
      await changeHeld<SbpBanksResponse>(cache, sbpBanksKey, ({ banks }) => ({
        banks,
        selected,
        selectedMissingFromList: false,
      }));
      // Payouts that were waiting for a bank are on their way now.
      refresh(cache, [payoutStatusKey, activePayoutsKey, payoutDetailsRoot]);
    },
  });
}
