import type { MeResponse } from "@quorvel/contract/me";
import { beforeEach, expect, test, vi } from "vitest";
import { answer, asked, ok, run } from "../testing/hooks";

const { useCompleteOnboarding, useDeleteAccount, useLogout, useUpdateSettings, useVerifyCode } =
  await import("./account");
const { ApiError } = await import("../base/errors");
const { getBearerToken } = await import("./client");
const { useAuthStore } = await import("../session/session");
const { useOutbox } = await import("../session/outbox");

const phone = "+79123456789";
const shortRecord = {
  id: "5b0c1f5e-8a38-4a55-9f0e-0d8f3a1c7b11",
  phone,
  firstName: "Анна",
  lastName: "Смирнова",
  customerActive: true,
  performerActive: false,
};
const record: MeResponse = {
  ...shortRecord,
  birthDate: null,
  defaultMode: "customer",
  avatarUrl: null,
  ratingAvg: null,
  ratingCount: null,
  isBlocked: false,
  riskZone: "green",
  completionRate: null,
  searchRadiusM: 3000,
  locationSharingConsent: true,
  geoIntegrityConsent: true,
  onboardingCompletedAt: "2026-03-02T09:00:00.000Z",
  identityVerifiedAt: null,
  npdStatus: null,
  npdCheckedAt: null,
  firstKSelfiesPassed: 0,
  performerCategories: null,
  homeLocation: { latitude: 56.8, longitude: 35.9 },
  homeLocationSet: true,
  createdAt: null,
  updatedAt: null,
};
const tokens = { accessToken: "access", refreshToken: "refresh" };
const session = () => useAuthStore.getState();
/** The session asks for it on its own when it ends. */
const pushTokenRemoval = { "DELETE /users/me/push-token": { status: 204 } };

beforeEach(() => session().login({ tokens, user: record }));

const verify = () => run(useVerifyCode, { phone, code: "123456", acceptedTerms: true });

test("a person whose record can't be read at once is signed in, and not for long as a new one", async () => {
  await session().logout();
  let reads = 0;
  const accessState = "waitlisted";
  answer({
    "POST /auth/verify-code": ok({ ...tokens, user: { ...shortRecord, accessState } }),
    "GET /users/me": () => (++reads === 1 ? { status: 503 } : ok(record)),
  });
  const seen: unknown[] = [];
  const stop = useAuthStore.subscribe(({ user, profileFromCache }) =>
    seen.push([user?.accessState, user?.onboardingCompletedAt, profileFromCache]),
  );
  await verify();
  await vi.waitFor(() => expect(session().user).toEqual(record));
  stop();
  expect(seen[0]).toEqual([accessState, null, true]);
  expect(session().profileFromCache).toBe(false);
});

test("a refused code signs nobody in and nobody out", async () => {
  answer({ "POST /auth/verify-code": { status: 401, body: { code: "UNAUTHORIZED" } } });
  await expect(verify()).rejects.toBeInstanceOf(ApiError);
  expect(asked()).toEqual(["POST /auth/verify-code"]);
  expect(session().tokens).toEqual(tokens);
});

test("only what a request changes reaches the held record: the rest may be older", async () => {
  answer({
    "PATCH /users/me/settings": ok({
      searchRadiusM: 500,
      locationSharingConsent: false,
      geoIntegrityConsent: false,
      homeLocation: null,
      homeLocationSet: false,
      defaultMode: null,
      performerActive: true,
      customerActive: false,
    }),
  });
  await run(useUpdateSettings, { searchRadiusM: 500 });
  expect(session().user).toEqual({
    ...record,
    searchRadiusM: 500,
    performerActive: true,
  });
  await expect(run(useUpdateSettings, {})).rejects.toThrow("хотя бы одно");
  expect(asked()).toHaveLength(1);
});

test("an onboarding that ends after the sign-out signs nobody in again", async () => {
  answer({
    ...pushTokenRemoval,
    "POST /users/me/onboarding/complete": async () => {
      await session().logout();
      return ok({ onboardingCompletedAt: "2026-03-02T09:00:00.000Z" });
    },
  });
  await run(useCompleteOnboarding, undefined);
  expect(session().user).toBeNull();
});

test("signing out ends the session here whatever the server says", async () => {
  answer({ ...pushTokenRemoval, "POST /auth/logout": "drop" });
  await run(useLogout, undefined);
  expect(asked()[0]).toBe("POST /auth/logout");
  expect([session().user, session().tokens, getBearerToken()]).toEqual([null, null, null]);
});

test("a deleted account leaves no unsent work on the device; a refused deletion leaves all", async () => {
  const message = { body: "Привет", clientMessageId: "1" };
  useOutbox.getState().enqueue({ kind: "chat.text", taskId: "1", payload: message });
  const remove = () => run(useDeleteAccount, { phoneConfirmation: phone });

  answer({ "DELETE /users/me/account": { status: 401, body: {} } });
  await expect(remove()).rejects.toBeInstanceOf(ApiError);
  expect(session().user).toEqual(record);
  expect(useOutbox.getState().items).toHaveLength(1);

  const deletion = { deletedAt: "2026-03-02T09:00:00.000Z", biometricKeysPurged: 0 };
  answer({ ...pushTokenRemoval, "DELETE /users/me/account": ok(deletion) });
  expect(await remove()).toEqual(deletion);
  await vi.waitFor(() => expect(session().user).toBeNull());
  await session().login({ tokens, user: record });
  expect(useOutbox.getState().items).toEqual([]);
});
