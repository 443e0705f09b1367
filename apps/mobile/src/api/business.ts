import {
  BusinessConfigResponseSchema,
  BusinessDocumentUploadResponseSchema,
  BusinessDocumentUrlResponseSchema,
  type BusinessEmailConfirmRequest,
  BusinessEmailStatusSchema,
  BusinessOwnershipResponseSchema,
  BusinessPartyLookupResponseSchema,
  BusinessRecheckResponseSchema,
  type LegalEntityResponse,
  LegalEntityResponseSchema,
  type SetupLegalEntityRequest,
} from "@quorvel/contract/business";
import type { PassportData } from "@quorvel/contract/shared";
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { ApiError } from "#/base/errors";
import { FRESH_MS, POLL_MS } from "./freshness";
import {
  businessConfigKey,
  businessEmailKey,
  businessIdentityKey,
  businessProfileKey,
} from "./keys";
import { apiDelete } from "./request/client";
import { changeHeld, refresh } from "./request/refresh";
import { getAs, postAs } from "./request/requests";
import { orWhatHolds } from "./request/unanswered";
import { useAction, useReplacement } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";

/* The customer who orders for an organisation or as an entrepreneur. */

const ADDRESS = "/users/me/legal-entity";

/** One more try, and none after "too many requests". */
const retryRead = (failures: number, error: Error) =>
  failures === 0 && !(error instanceof ApiError && error.status === 429);

export const useBusinessConfig = (enabled = true) =>
  useQuery({
    queryKey: businessConfigKey,
    queryFn: () => getAs(BusinessConfigResponseSchema, `${ADDRESS}/config`),
    staleTime: FRESH_MS.daily,
    retry: retryRead,
    enabled,
  });

/** The server answers 404 when there is no business profile. */
function nullWhenMissing(error: unknown): null {
  if (error instanceof ApiError && error.status === 404) return null;
  throw error;
}

const readProfile = () => getAs(LegalEntityResponseSchema, ADDRESS).catch(nullWhenMissing);

export const useBusinessProfile = (enabled = true) =>
  useQuery({
    queryKey: businessProfileKey,
    queryFn: readProfile,
    staleTime: 0,
    refetchInterval: ({ state }) =>
      state.data?.business.status === "pending" ? POLL_MS.staff : false,
    retry: retryRead,
    enabled,
  });

const emailQuery = queryOptions({
  queryKey: businessEmailKey,
  queryFn: () => getAs(BusinessEmailStatusSchema, `${ADDRESS}/email`),
  staleTime: 0,
  retry: retryRead,
});

export const useBusinessEmailStatus = (enabled = true) => useQuery({ ...emailQuery, enabled });

const profileAndIdentity = [businessProfileKey, businessIdentityKey];

type Profile = LegalEntityResponse | null;

/**
 * Saves or removes the business profile, and shows the result at once, even if reading it again
 * then fails. When the answer got lost, `isMade` tells from the profile whether it was done.
 */
function useProfileChange<Input>(
  send: (input: Input) => Promise<Profile>,
  isMade: (profile: Profile, input: Input) => boolean,
) {
  const cache = useQueryClient();
  return useAction(async (input: Input) => {
    const profile = await send(input).catch((failure) =>
      orWhatHolds(failure, async () => {
        const held = await readProfile();
        return isMade(held, input) ? held : undefined;
      }),
    );
    await changeHeld<Profile>(cache, businessProfileKey, () => profile);
  }, profileAndIdentity);
}

export const useSaveBusiness = () =>
  useProfileChange(
    ({ idempotencyKey, ...body }: SetupLegalEntityRequest & { idempotencyKey?: string }) =>
      postAs(LegalEntityResponseSchema, ADDRESS, body, { idempotencyKey }),
    (profile, { inn }) => profile?.inn === inn,
  );

export const useDisconnectBusiness = () =>
  useProfileChange<void>(
    async () => {
      // The business may have been disconnected on another device already.
      await apiDelete(ADDRESS).catch(nullWhenMissing);
      return null;
    },
    (profile) => profile === null,
  );

export const useBusinessEmailSend = () => {
  const cache = useQueryClient();
  return useReplacement(emailQuery.queryKey, async (email: string) => {
    try {
      return await postAs(BusinessEmailStatusSchema, `${ADDRESS}/email/send`, { email });
    } catch (error) {
      // A refused request may still have changed when a code can be asked for or tried again.
      refresh(cache, [businessEmailKey]);
      throw error;
    }
  });
};

/** A code works once, so after a lost answer a new request would be refused. */
export function useBusinessEmailConfirm() {
  const post = usePostOnce();
  return useReplacement(
    emailQuery.queryKey,
    (body: BusinessEmailConfirmRequest) =>
      post(BusinessEmailStatusSchema, `${ADDRESS}/email/confirm`, body),
    profileAndIdentity,
  );
}

/* Single requests. Their callers refresh the profile themselves. */

export const lookupBusiness = (inn: string) =>
  postAs(BusinessPartyLookupResponseSchema, `${ADDRESS}/lookup`, { inn });

export const recheckBusinessProfile = (applicationId: string) =>
  postAs(BusinessRecheckResponseSchema, `${ADDRESS}/recheck`, { applicationId });

export const renewBusinessAuthority = (
  applicationId: string,
  authorityDocumentKey: string,
  idempotencyKey?: string,
) =>
  postAs(
    LegalEntityResponseSchema,
    `${ADDRESS}/renew-authority`,
    { applicationId, authorityDocumentKey },
    { idempotencyKey },
  );

/** The tax service may take a minute. */
export const verifyBusinessIdentity = (passport: PassportData) =>
  postAs(
    BusinessOwnershipResponseSchema,
    `${ADDRESS}/verify-identity`,
    { passport },
    { timeoutMs: 60_000 },
  );

/** Where to upload the document that proves the representative's authority. */
export const businessDocumentUpload = (mimeType: string) =>
  postAs(BusinessDocumentUploadResponseSchema, `${ADDRESS}/document-upload`, { mimeType });

export const businessDocumentUrl = () =>
  getAs(BusinessDocumentUrlResponseSchema, `${ADDRESS}/document`);
