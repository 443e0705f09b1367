import { BusinessDocumentUrlResponseSchema } from "@quorvel/contract/business";
import {
  type BusinessIdentityStatus,
  BusinessIdentityStatusSchema,
  type BusinessIdentityUploadRequest,
  BusinessIdentityUploadResponseSchema,
  type SubmitBusinessIdentity,
} from "@quorvel/contract/business-identity";
import type { PassportData } from "@quorvel/contract/shared";
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { POLL_MS } from "./freshness";
import { businessIdentityKey } from "./keys";
import { apiDelete, parseResponse } from "./request/client";
import { path } from "./request/path";
import { changeHeld, refresh } from "./request/refresh";
import { getAs, postAs } from "./request/requests";
import { mayBeOutdated, orWhatHolds } from "./request/unanswered";

/*
 * The identity of a person who connects a business. A moderator confirms it by a signed statement,
 * so no photos and selfies are needed.
 */

const ADDRESS = "/users/me/business-identity";

const read = () => getAs(BusinessIdentityStatusSchema, ADDRESS);

const identityQuery = queryOptions({
  queryKey: businessIdentityKey,
  queryFn: read,
  staleTime: 0,
  refetchInterval: ({ state }) =>
    state.data?.application?.status === "pending" ? POLL_MS.staff : false,
});

export const useBusinessIdentity = (enabled = true) => useQuery({ ...identityQuery, enabled });

/** Creates a draft of the application. The tax service may take a minute to answer. */
export const prepareBusinessIdentity = (inn: string, passport: PassportData) =>
  postAs(
    BusinessIdentityStatusSchema,
    `${ADDRESS}/prepare`,
    { inn, passport },
    { timeoutMs: 60_000 },
  );

export const submitBusinessIdentity = (body: SubmitBusinessIdentity, idempotencyKey?: string) =>
  postAs(BusinessIdentityStatusSchema, `${ADDRESS}/submit`, body, { idempotencyKey });

export const withdrawBusinessIdentity = async (applicationId: string) =>
  parseResponse(
    await apiDelete(`${ADDRESS}${path`/${applicationId}`}`),
    BusinessIdentityStatusSchema,
  );

/** Where to upload the statement, or the signature under it. */
export const businessIdentityUpload = (
  applicationId: string,
  kind: BusinessIdentityUploadRequest["kind"],
) =>
  postAs(BusinessIdentityUploadResponseSchema, `${ADDRESS}${path`/${applicationId}/upload`}`, {
    kind,
  });

export const businessIdentityDocument = (applicationId: string) =>
  getAs(BusinessDocumentUrlResponseSchema, `${ADDRESS}${path`/${applicationId}/document`}`);

/** Differs after every change of the application: each changes its id or its status. */
const stageOf = (state: BusinessIdentityStatus | undefined) =>
  `${state?.application?.id} ${state?.application?.status}`;

/**
 * Sends a change of the application and shows the answer. It is no mutation, because the library
 * would keep the passport's data in memory.
 */
export function useBusinessIdentityChange() {
  const cache = useQueryClient();
  return async (send: () => Promise<BusinessIdentityStatus>): Promise<void> => {
    const before = stageOf(cache.getQueryData(identityQuery.queryKey));
    try {
      const state = await send().catch((failure) =>
        orWhatHolds(failure, async () => {
          const held = await read();
          return stageOf(held) === before ? undefined : held;
        }),
      );
      await changeHeld(cache, businessIdentityKey, () => state);
    } catch (error) {
      if (mayBeOutdated(error)) refresh(cache, [businessIdentityKey]);
      throw error;
    }
  };
}
