import {
  type LknpdBindingStatus,
  LknpdBindingStatusSchema,
  LknpdBindStartResponseSchema,
  type LknpdBindVerifyRequest,
} from "@quorvel/contract/tax-status";
import { useQuery } from "@tanstack/react-query";
import { FRESH_MS } from "./freshness";
import { lknpdBindingStatusKey } from "./keys";
import { apiPost } from "./request/client";
import { getAs } from "./request/requests";
import { orWhatHolds } from "./request/unanswered";
import { useAction, useReplacement } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";

/* The link to a self-employed performer's account at the tax service, where receipts are made. */

const ADDRESS = "/users/me/self-employed/lknpd";

const read = () => getAs(LknpdBindingStatusSchema, `${ADDRESS}/status`);

export const useLknpdBindingStatus = () =>
  useQuery({
    queryKey: lknpdBindingStatusKey,
    queryFn: read,
    staleTime: FRESH_MS.news,
    retry: false,
  });

/** Has a code sent by SMS. After a lost answer the key stays, so the first code still works. */
export function useLknpdBindStart() {
  const post = usePostOnce();
  return useAction(() => post(LknpdBindStartResponseSchema, `${ADDRESS}/bind/start`, {}));
}

/** A code works once. After a lost answer, the status tells whether it was accepted. */
export function useLknpdBindVerify() {
  const post = usePostOnce();
  return useBindingChange((body: LknpdBindVerifyRequest) =>
    post(LknpdBindingStatusSchema, `${ADDRESS}/bind/verify`, body, async () => {
      const status = await read();
      return status.bound ? status : undefined;
    }),
  );
}

const unbound: LknpdBindingStatus = {
  bound: false,
  lknpdPhoneMasked: null,
  consentGranted: false,
  boundAt: null,
};

export const useLknpdRevoke = () =>
  useBindingChange(async () => {
    await apiPost(`${ADDRESS}/revoke`, {}).catch((failure) =>
      orWhatHolds(failure, async () => !(await read()).bound || undefined),
    );
    return unbound;
  });

/** Shows the new status at once, then reads it again: after a revocation it is only assumed. */
const useBindingChange = <Input = void>(send: (input: Input) => Promise<LknpdBindingStatus>) =>
  useReplacement(lknpdBindingStatusKey, send, [lknpdBindingStatusKey]);
