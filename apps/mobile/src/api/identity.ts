/*
 * Reads the state of the user's identity check, submits documents for it, and tells whether its
 * latest decision has been seen. One cached status entry feeds all of this: it is polled while a
 * review is open, and a submission writes into it directly. The marker of the last seen decision
 * lives apart from it, in a store kept on the device. A decision is news when the marker derived
 * from the status differs from the stored one.
 */
import {
  IdentityVerificationPresignRequestSchema,
  IdentityVerificationPresignResponseSchema,
  type IdentityVerificationStatusResponse,
  IdentityVerificationStatusResponseSchema,
  IdentityVerificationSubmitRequestSchema,
  IdentityVerificationSubmitResponseSchema,
} from "@quorvel/contract/identity-verification";
import { type QueryClient, queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { create } from "zustand";
import { createJSONStorage, persist } from "zustand/middleware";
import { kvStorage } from "#/platform/storage/kvStorage";
import { useAuthStore } from "#/session/session";
import { changeHeldUser } from "./account";
import { FRESH_MS, POLL_MS } from "./freshness";
import { identityStatusKey } from "./keys";
import { checked, getAs, postAs } from "./request/requests";
import { orWhatHolds } from "./request/unanswered";
import { useAction } from "./request/useAction";
import { useSendOnce } from "./request/useSendOnce";

/**
 * Shared by the query and by the submission's check after a failure, which needs the server's
 * present answer and not the cached one.
 */
const readStatus = () =>
  getAs(IdentityVerificationStatusResponseSchema, "/users/me/identity-verification");

const identityStatusQuery = queryOptions({
  queryKey: identityStatusKey,
  queryFn: readStatus,
  staleTime: FRESH_MS.settled,
  // Evaluated against the latest data, so polling begins when a review opens and ends by itself
  // once a decision arrives.
  refetchInterval: ({ state }) => (isUnderReview(state.data) ? POLL_MS.staff : false),
});

function isUnderReview(entry: IdentityVerificationStatusResponse | undefined): boolean {
  const status = entry?.verification?.status;
  return status === "pending" || status === "under_review";
}

/** Looks only into the cache: false when the status was never read. */
export const isIdentityUnderReview = (cache: QueryClient): boolean =>
  isUnderReview(cache.getQueryData(identityStatusQuery.queryKey));

export const useIdentityStatus = (enabled = true) => useQuery({ ...identityStatusQuery, enabled });

/**
 * Copies a freshly read verification time into the user's record, which other screens use. A stale
 * answer is left out: the record may be newer.
 */
export function useVerifiedTime({ data, isStale }: ReturnType<typeof useIdentityStatus>): void {
  // Undefined means that nothing is known, and the record is left alone. Null is a real answer,
  // "not verified", and is copied like a time.
  const identityVerifiedAt = isStale ? undefined : data?.identityVerifiedAt;
  useEffect(() => {
    if (identityVerifiedAt === undefined) return;
    // Skips the write when the record already has this value, so that its other readers aren't
    // updated for nothing.
    if (useAuthStore.getState().user?.identityVerifiedAt === identityVerifiedAt) return;
    changeHeldUser((user) => ({ ...user, identityVerifiedAt }));
  }, [identityVerifiedAt]);
}

export const useIdentityPresign = () =>
  useAction(
    checked(() => IdentityVerificationPresignRequestSchema)((body) =>
      postAs(
        IdentityVerificationPresignResponseSchema,
        "/users/me/identity-verification/presign",
        body,
      ),
    ),
  );

const SUBMISSION = "/users/me/identity-verification/submit";

/**
 * Sends the documents under an idempotency key. If the sending fails, the status is read to find
 * out whether the submission arrived all the same; if so, the caller gets that entry as though the
 * answer had come.
 */
export function useSubmitIdentity() {
  const cache = useQueryClient();
  const sendOnce = useSendOnce();
  return useAction(
    checked(() => IdentityVerificationSubmitRequestSchema)(async (body) => {
      // Must be taken before sending, because it is what tells a new submission from the former
      // one. If the cached entry says 10:00 and the server then reports 10:05, the new one has
      // arrived; if it still says 10:00, it has not.
      const before = cache.getQueryData(identityStatusQuery.queryKey)?.verification?.submittedAt;
      const submitted = await sendOnce(body, (idempotencyKey) =>
        postAs(IdentityVerificationSubmitResponseSchema, SUBMISSION, body, { idempotencyKey }),
      ).catch((failure) =>
        orWhatHolds(failure, async () => {
          const { verification } = await readStatus();
          // Undefined means that the server shows no new submission, so there is nothing to put in
          // place of the failure.
          return verification && verification.submittedAt !== before ? verification : undefined;
        }),
      );
      // Show the review at once, which also starts the polling. The server's own entry follows.
      cache.setQueryData(identityStatusQuery.queryKey, (previous) => ({
        verification: {
          ...submitted,
          reviewedAt: null,
          rejectionReasonCode: null,
          rejectionReasonText: null,
        },
        lastRejection: previous?.lastRejection ?? null,
        identityVerifiedAt: null,
        expiresAt: null,
      }));
      return submitted;
    }),
    [identityStatusKey],
  );
}

type DecisionSeen = { seenMarker: string | null; markSeen: (marker: string) => void };

/** The last decision that the user has seen. It stays on the device after a sign-out. */
export const useIdentityDecisionSeenStore = create<DecisionSeen>()(
  persist(
    (set) => ({
      seenMarker: null,
      // Holds a single marker: seeing a newer decision replaces the older one.
      markSeen: (seenMarker) => set({ seenMarker }),
    }),
    {
      name: "identity-decision-seen",
      storage: createJSONStorage(() => kvStorage("identity-decision-seen")),
    },
  ),
);

/** Identifies a decision of a review; null while there is none. */
export function identityDecisionMarker(
  entry: IdentityVerificationStatusResponse | undefined,
): string | null {
  // The fallback to an empty object covers both a status that hasn't loaded and a user who never
  // submitted anything. Both end in null.
  const { status, reviewedAt } = entry?.verification ?? {};
  const isDecided = status === "approved" || status === "rejected";
  // The time is part of the marker, so a second rejection differs from the first: "rejected:"
  // followed by January's time is not the same as with February's.
  return isDecided && reviewedAt ? `${status}:${reviewedAt}` : null;
}

/**
 * While the status loads, the marker is null and nothing is reported as unseen. Pass the returned
 * marker to the store's `markSeen` once the user has seen the decision.
 */
export function useUnseenIdentityDecision(): { unseen: boolean; marker: string | null } {
  const marker = identityDecisionMarker(useIdentityStatus().data);
  const seenMarker = useIdentityDecisionSeenStore((state) => state.seenMarker);
  return { unseen: marker !== null && marker !== seenMarker, marker };
}
