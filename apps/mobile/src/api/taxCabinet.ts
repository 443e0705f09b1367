import {
  type LknpdBindingStatus,
  LknpdBindingStatusSchema,
  LknpdBindStartResponseSchema,
  type LknpdBindVerifyRequest,
} from "@quorvel/contract/tax-status";
import { useQuery } from "@tanstack/react-query";
import { lknpdBindingStatusKey } from "./keys";
import { apiPost } from "./request/client";
import { getAs, postAs, useAction, useReplacement } from "./request/requests";

/* The tax service's cabinet of a self-employed person, bound so that receipts are made there. */

const ADDRESS = "/users/me/self-employed/lknpd";

export const useLknpdBindingStatus = () =>
  useQuery({
    queryKey: lknpdBindingStatusKey,
    queryFn: () => getAs(LknpdBindingStatusSchema, `${ADDRESS}/status`),
    staleTime: 30_000,
    retry: false,
  });

/** Has a code sent by SMS. */
export const useLknpdBindStart = () =>
  useAction(() => postAs(LknpdBindStartResponseSchema, `${ADDRESS}/bind/start`, {}));

export const useLknpdBindVerify = () =>
  useBindingChange((body: LknpdBindVerifyRequest) =>
    postAs(LknpdBindingStatusSchema, `${ADDRESS}/bind/verify`, body),
  );

const unbound: LknpdBindingStatus = {
  bound: false,
  lknpdPhoneMasked: null,
  consentGranted: false,
  boundAt: null,
};

export const useLknpdRevoke = () =>
  useBindingChange(async () => {
    await apiPost(`${ADDRESS}/revoke`, {});
    return unbound;
  });

/** The status is read again all the same: an answer tells only what was done. */
const useBindingChange = <Input = void>(send: (input: Input) => Promise<LknpdBindingStatus>) =>
  useReplacement(lknpdBindingStatusKey, send, [lknpdBindingStatusKey]);
