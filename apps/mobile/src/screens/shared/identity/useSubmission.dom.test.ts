import { act } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { answer, cache, render } from "#/testing/hooks";
import { AppDialog } from "#/ui/dialog/dialogStore";

const { useIdentityDraft } = await import("./identityDraft");
const { useSubmission } = await import("./useSubmission");
const { identityStatusKey } = await import("#/api/keys");
const { useAuthStore } = await import("#/session/session");

const draft = useIdentityDraft.getState;
const sent = { verification: { status: "pending" } };
const key = (n: number) =>
  `passports/0b0e2f30-0000-4000-8000-000000000001/0b0e2f30-0000-4000-8000-00000000000${n}.jpg`;

it.each([
  ["to a user who has left the check meanwhile", () => draft().reset(), 1],
  ["to nobody when the photos arrived", () => cache.setQueryData(identityStatusKey, sent), 0],
  ["to nobody after another sign-in", () => useAuthStore.setState({ userId: "another" }), 0],
])("a failure is told %s", async (_case, meanwhile, times) => {
  const alert = vi.spyOn(AppDialog, "alert").mockReset();
  answer({
    "GET /policies/pdn_consent/current": { status: 404, body: { code: "DOCUMENT_NOT_FOUND" } },
    "POST /users/me/identity-verification/submit": () => {
      meanwhile();
      return { status: 503, body: {} };
    },
  });
  draft().consent();
  draft().setPassportKey("first", key(1), "");
  draft().setPassportKey("second", key(2), "");
  draft().setSelfieKey(key(3), "");
  const submission = render(() => useSubmission(true));
  act(() => submission.current.submit());
  // The first of these tests also loads the application, which a busy machine does slowly.
  await vi.waitFor(() => expect(submission.current.isPending).toBe(false), 10_000);
  expect(alert).toHaveBeenCalledTimes(times);
});
