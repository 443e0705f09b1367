/*
 * Checks how the app follows an identity review: when a decision counts as news, and what the
 * cache holds right after a submission. Answers are set for each request, and the tests share the
 * query cache with the hooks, so they can refetch it or fill it by hand.
 */
import { act, waitFor } from "@testing-library/react";
import { expect, it } from "vitest";
import { answer, cache, ok, render, run } from "#/testing/hooks";

const { useIdentityDecisionSeenStore, useSubmitIdentity, useUnseenIdentityDecision } = await import(
  "./identity"
);

const at = "2030-01-01T10:00:00Z";
const reviewed = (status: string, reviewedAt: string | null) => ({
  verification: {
    id: "0b0e2f30-0000-4000-8000-000000000001",
    status,
    submittedAt: at,
    reviewedAt,
    rejectionReasonCode: null,
    rejectionReasonText: null,
  },
  lastRejection: { submittedAt: at, rejectionReasonCode: "other", rejectionReasonText: null },
  identityVerifiedAt: null,
  expiresAt: null,
});
const STATUS = "GET /users/me/identity-verification";

it("announces each decision of a review once", async () => {
  const decision = render(() => useUnseenIdentityDecision());
  // Plays one change on the server: sets the next status answer, refetches, and returns what the
  // mounted hook then reports.
  const decide = async (status: string, reviewedAt: string | null) => {
    answer({ [STATUS]: ok(reviewed(status, reviewedAt)) });
    await act(async () => {
      await cache.refetchQueries();
      // The cache tells its screens about the change a moment later.
      await new Promise((resolve) => setTimeout(resolve));
    });
    return decision.current;
  };
  expect(await decide("under_review", null)).toEqual({ unseen: false, marker: null });
  const marker = `approved:${at}`;
  expect(await decide("approved", at)).toEqual({ unseen: true, marker });
  act(() => useIdentityDecisionSeenStore.getState().markSeen(marker));
  expect(decision.current.unseen).toBe(false);
  // This status has a review time as well, yet it is neither an approval nor a rejection, so it
  // yields no marker.
  expect(await decide("re_verification_required", at)).toEqual({ unseen: false, marker: null });
  // The store still holds the approval's marker. Another status and time make another marker, so
  // the rejection is news again.
  expect((await decide("rejected", "2030-02-01T10:00:00Z")).unseen).toBe(true);
});

it("shows a submission as under review at once, beside the last rejection", async () => {
  const before = reviewed("rejected", at);
  const submitted = { id: before.verification.id, status: "pending", submittedAt: at };
  // The submission's answer has no last rejection. It can appear in the result only if it is taken
  // over from this entry.
  cache.setQueryData(["identity", "status"], before);
  answer({ "POST /users/me/identity-verification/submit": ok(submitted) });
  // Swaps the final 1 of the id for the number, so the three photos get different file names in
  // one folder.
  const key = (n: number) => `passports/${submitted.id}/${submitted.id.replace(/1$/, `${n}`)}.jpg`;
  await run(useSubmitIdentity, {
    passportFirstKey: key(1),
    passportSecondKey: key(2),
    selfieWithPassportKey: key(3),
    consentAccepted: true,
    consentTextVersion: "v3",
  });
  await waitFor(() =>
    expect(cache.getQueryData(["identity", "status"])).toEqual(reviewed("pending", null)),
  );
});
