import {
  type LknpdBindingStatus,
  LknpdBindingStatusSchema,
  LknpdBindStartResponseSchema,
  type LknpdBindVerifyRequest,
} from "@quorvel/contract/tax-status";
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { apiPost } from "./client";
import { lknpdBindingStatusKey } from "./keys";
import { getAs, postAs, useAction } from "./requests";

/* The tax service's cabinet of a self-employed person, bound so that receipts are made there. */

const ADDRESS = "/users/me/self-employed/lknpd";

const statusQuery = queryOptions({
  queryKey: lknpdBindingStatusKey,
  queryFn: () => getAs(LknpdBindingStatusSchema, `${ADDRESS}/status`),
  staleTime: 30_000,
  retry: false,
});

export const useLknpdBindingStatus = () => useQuery(statusQuery);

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

/** What was done shows at once: until the status is read again, the old one would deny it. */
function useBindingChange<Input = void>(send: (input: Input) => Promise<LknpdBindingStatus>) {
  const cache = useQueryClient();
  return useAction(
    async (input: Input) => {
      const status = await send(input);
      await cache.cancelQueries({ queryKey: statusQuery.queryKey });
      cache.setQueryData(statusQuery.queryKey, status);
      return status;
    },
    [lknpdBindingStatusKey],
  );
}
