/*
 * Reads and changes what a performer may do: categories, access to subcategories, tax status, work
 * mode and limits. The reads that a change also has to touch are kept as shared query options, so
 * that hooks, fresh reads and cache writes agree on the key and the shape of the data. A change
 * sends its request, puts the answer into the cache where the answer is complete enough, and names
 * the keys of other reads that it affects.
 */
import {
  PerformerCategoriesRequestSchema,
  PerformerCategoriesResponseSchema,
} from "@quorvel/contract/account";
import { GetMyLimitsResponseSchema } from "@quorvel/contract/limits";
import type { CargoVatRate } from "@quorvel/contract/shared";
import {
  PerformerSubcategoryAccessListResponseSchema,
  PerformerSubcategoryAccessRequestSchema,
  PerformerSubcategoryAccessResponseSchema,
} from "@quorvel/contract/subcategory-access";
import {
  type PerformerIpStatusRequest,
  PerformerIpStatusResponseSchema,
  type PerformerTaxKindUpdateRequest,
  PerformerTaxKindUpdateResponseSchema,
  type PerformerWorkMode,
  PerformerWorkModeStateSchema,
} from "@quorvel/contract/tax-status";
import { queryOptions, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useAuthStore } from "#/session/session";
import { FRESH_MS, READ_NOW } from "./freshness";
import {
  myLimitsKey,
  payoutStatusKey,
  performerIpStatusKey,
  performerWorkModeKey,
  subcategoryAccessKey,
} from "./keys";
import { refresh } from "./request/refresh";
import { checked, getAs, patchAs, postAs } from "./request/requests";
import { askTwice } from "./request/unanswered";
import { useAction, useReplacement } from "./request/useAction";
import { usePostOnce } from "./request/useSendOnce";

/** Gives the saved categories. The caller writes them into the user's record. */
export const useUpdatePerformerCategories = () =>
  useAction(
    checked(() => PerformerCategoriesRequestSchema)((body) =>
      askTwice(() =>
        patchAs(PerformerCategoriesResponseSchema, "/users/me/performer-profile/categories", body),
      ),
    ),
  );

// Access to subcategories that not every performer may work in

const ACCESS = "/users/me/subcategory-access";

const accessQuery = queryOptions({
  queryKey: subcategoryAccessKey,
  // The cache holds the bare access records, not the items that wrap them. Whatever is written
  // under this key has to have the same shape.
  queryFn: async () => {
    const { items } = await getAs(PerformerSubcategoryAccessListResponseSchema, ACCESS);
    return items.map(({ access }) => access);
  },
  staleTime: FRESH_MS.news,
});

export const useSubcategoryAccess = () => useQuery(accessQuery);

export function useRequestProAccess() {
  const cache = useQueryClient();
  const post = usePostOnce();
  return useAction(
    checked(() => PerformerSubcategoryAccessRequestSchema)(async (body) => {
      const answer = PerformerSubcategoryAccessResponseSchema;
      // The callback is the lookup for a lost reply: it reads the list again and returns the
      // access in the form of a normal answer, so the code below needn't know which of the two it
      // got.
      const { access } = await post(answer, ACCESS, body, async () => {
        // READ_NOW is spread last so that its settings win over those of accessQuery.
        const rows = await cache.fetchQuery({ ...accessQuery, ...READ_NOW });
        const held = rows.find(({ subcategoryId }) => subcategoryId === body.subcategoryId);
        // The comparison with null is strict on purpose: a missing row gives undefined and a
        // revoked one a value, and neither may pass for access that is held.
        return held?.revokedAt === null ? { access: held } : undefined;
      });
      // Until the list is read again, the old one would still lack the new access.
      await cache.cancelQueries({ queryKey: accessQuery.queryKey });
      // A read still under way could overwrite this, hence the cancelling first. The new record
      // replaces the old one of its subcategory and goes to the front: rows A, B and a new B
      // become B, A. An empty cache starts from an empty list.
      cache.setQueryData(accessQuery.queryKey, (rows = []) => [
        access,
        ...rows.filter(({ subcategoryId }) => subcategoryId !== access.subcategoryId),
      ]);
    }),
    [subcategoryAccessKey],
  );
}

// How the performer works and pays taxes

const ipStatusQuery = queryOptions({
  queryKey: performerIpStatusKey,
  queryFn: () => getAs(PerformerIpStatusResponseSchema, "/users/me/performer/ip-status"),
  staleTime: FRESH_MS.settled,
});

export const usePerformerIpState = () => useQuery(ipStatusQuery);

/** Has the server ask the state register, which may take a minute. */
export function useCheckIpStatus() {
  const cache = useQueryClient();
  return useMutation({
    mutationFn: (body: PerformerIpStatusRequest) =>
      postAs(PerformerIpStatusResponseSchema, "/users/me/performer/ip-status", body, {
        timeoutMs: 60_000,
      }),
    // The check answers in the same schema as the plain read, so its result can stand in the cache
    // as the current status.
    onSuccess: (status) => cache.setQueryData(ipStatusQuery.queryKey, status),
    // Runs after a failure as well: when the request times out here, the server may still have
    // finished the check. Neither reload is awaited, so the mutation doesn't stay pending for
    // them.
    onSettled: () => {
      refresh(cache, [performerIpStatusKey, performerWorkModeKey, payoutStatusKey]);
      void useAuthStore.getState().refreshMe();
    },
  });
}

export const useSetTaxKind = () =>
  useAction(
    (body: PerformerTaxKindUpdateRequest) =>
      patchAs(PerformerTaxKindUpdateResponseSchema, "/users/me/performer/tax-kind", body),
    [performerIpStatusKey, myLimitsKey()],
  );

/**
 * With a staleTime of 0 the cached mode is stale at once. It can be shown straight away, but a
 * reader that mounts later asks the server again by default.
 */
const workModeQuery = queryOptions({
  queryKey: performerWorkModeKey,
  queryFn: () => getAs(PerformerWorkModeStateSchema, "/users/me/performer/work-mode"),
  staleTime: 0,
});

export const usePerformerWorkMode = (enabled = true) => useQuery({ ...workModeQuery, enabled });

/**
 * The server answers with the whole work mode state, in the schema of workModeQuery, which is why
 * the answer can take the place of the cached one. The same holds for the VAT rate below.
 */
export const useDeclareWorkMode = () =>
  useReplacement(
    workModeQuery.queryKey,
    (mode: PerformerWorkMode) =>
      patchAs(PerformerWorkModeStateSchema, "/users/me/performer/work-mode", { mode }),
    [payoutStatusKey],
  );

export const useDeclareVatRate = () =>
  useReplacement(workModeQuery.queryKey, (vatRate: CargoVatRate) =>
    patchAs(PerformerWorkModeStateSchema, "/users/me/performer/vat-rate", { vatRate }),
  );

export const useMyLimits = () =>
  useQuery({
    queryKey: myLimitsKey(),
    queryFn: () => getAs(GetMyLimitsResponseSchema, "/users/me/limits"),
    staleTime: FRESH_MS.settled,
  });
