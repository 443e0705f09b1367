/*
 * Runs the account hooks against scripted server replies and checks what they leave in the session
 * store, in local storage and in the list of requests sent. Each test starts with `record` signed
 * in; the deletion tests then sign in a person of their own. Many replies are functions that
 * change the session while a request is still open, because the hooks must not apply an answer to
 * whoever has signed in since. The reply "drop" stands for a request that got no answer, after
 * which the hooks read the user's record to learn what happened.
 */
import type { MeResponse } from "@quorvel/contract/me";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { answer, asked, ok, origin, render, run } from "#/testing/hooks";

const {
  useCompleteOnboarding,
  useDeleteAccount,
  useLogout,
  useUpdateMe,
  useUpdateSettings,
  useVerifyCode,
} = await import("./account");
const { useUploadAvatar } = await import("./avatar");
const { ApiError } = await import("#/base/errors");
const { getBearerToken } = await import("./request/client");
const { accountDeleted } = await import("#/session/accountDeletion");
const { useAuthStore, wireAuthClientRefresher } = await import("#/session/session");
const { useOutbox } = await import("#/session/outbox");
const { reportSignOuts } = await import("#/session/signOuts");

const phone = "+79123456789";
/**
 * The few fields that the sign-in answer carries. The full record below extends them, so both
 * describe the same person.
 */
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
/** What the server is told of every sign-out. */
const signOut = {
  "DELETE /users/me/push-token": { status: 204 },
  "POST /auth/logout": { status: 204 },
};

// The promise is returned so that a test starts only once the session is in place.
beforeEach(() => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  return session().login({ tokens, user: record });
});

const verify = () => run(useVerifyCode, { phone, code: "123456", acceptedTerms: true });

test("a person whose record can't be read at first is signed in, and the record follows", async () => {
  await session().logout();
  let reads = 0;
  const accessState = "waitlisted";
  // The first two reads fail, so `signIn` has to log in with the provisional record. A later read
  // succeeds and replaces it.
  answer({
    "POST /auth/verify-code": ok({ ...tokens, user: { ...shortRecord, accessState } }),
    "GET /users/me": () => (++reads <= 2 ? { status: 503 } : ok(record)),
  });
  // The provisional record is soon replaced, so the states are collected as they change.
  // Subscribing after the sign-out keeps that change out of the list.
  const seen: unknown[] = [];
  const stop = useAuthStore.subscribe(({ user, profileFromCache }) =>
    seen.push([user?.accessState, user?.onboardingCompletedAt, profileFromCache]),
  );
  await verify();
  await vi.waitFor(() => expect(session().user).toEqual(record));
  stop();
  // The access state comes from the sign-in answer and must survive in the provisional record,
  // which is marked as not yet read from the server.
  expect(seen[0]).toEqual([accessState, null, true]);
  expect(session().profileFromCache).toBe(false);
});

test("a refused code changes nothing about who is signed in", async () => {
  answer({ "POST /auth/verify-code": { status: 401, body: { code: "UNAUTHORIZED" } } });
  await expect(verify()).rejects.toBeInstanceOf(ApiError);
  // This 401 is about the code, not the session: no renewal of the tokens and no sign-out may
  // follow it.
  expect(asked()).toEqual(["POST /auth/verify-code"]);
  expect(session().tokens).toEqual(tokens);
});

test("an answer changes only the requested fields of the held record: its others may be older", async () => {
  // Nearly every field here differs from the held record, but only the radius was requested. The
  // consents, the home and the null mode are therefore ignored. Of the roles, `performerActive:
  // true` is taken because an answer may open a role, and `customerActive: false` is dropped
  // because it may not close one.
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
  // An empty change fails the check of the request body, so the count of requests stays at one.
  await expect(run(useUpdateSettings, {})).rejects.toThrow("хотя бы одно");
  expect(asked()).toHaveLength(1);
});

test("after a lost answer, the record tells whether the change was made", async () => {
  const me = { ...record, defaultMode: "performer" };
  answer({ "PATCH /users/me/settings": "drop", "GET /users/me": ok(me) });
  await run(useUpdateSettings, { defaultMode: "performer" });
  expect(session().user).toEqual(me);
  // The record still says "performer", which isn't the requested "observer", so the original
  // failure stands.
  await expect(run(useUpdateSettings, { defaultMode: "observer" })).rejects.toThrow();

  const newcomer = { ...record, firstName: "", onboardingCompletedAt: null };
  session().setUser(newcomer);
  const lost = { "PATCH /users/me": "drop", "POST /users/me/onboarding/complete": "drop" } as const;
  // The server's record is unchanged: the first name is still empty and the onboarding still open.
  // Both actions must therefore fail.
  answer({ ...lost, "GET /users/me": ok(newcomer) });
  await expect(run(useUpdateMe, { firstName: "Анна" })).rejects.toThrow();
  await expect(run(useCompleteOnboarding, undefined)).rejects.toThrow();
  // Now the record that is read back holds both changes, so the same lost answers count as
  // success.
  answer({ ...lost, "GET /users/me": ok(record) });
  await run(useUpdateMe, { firstName: "Анна" });
  expect(session().user).toEqual(record);
  session().setUser(newcomer);
  await run(useCompleteOnboarding, undefined);
  expect(session().user).toEqual(record);
});

test("an answer for somebody who has signed out doesn't reach the phone's next user", async () => {
  const next = {
    ...record,
    id: "5b0c1f5e-8a38-4a55-9f0e-0d8f3a1c7b12",
    onboardingCompletedAt: null,
  };
  answer({
    ...signOut,
    "POST /users/me/onboarding/complete": async () => {
      // The user changes while the request is open, so its answer belongs to somebody who is gone.
      await session().logout();
      await session().login({ tokens, user: next });
      return ok({ onboardingCompletedAt: "2026-03-02T09:00:00.000Z" });
    },
  });
  const told = vi.fn();
  const onboarding = render(useCompleteOnboarding);
  // Not awaited, because the promise is expected to stay unsettled: neither success nor failure
  // may reach the next user's screen.
  void onboarding.current.mutateAsync().then(told, told);
  await vi.waitFor(() => expect(session().user?.id).toBe(next.id));
  // Leaves time for a late write to the store, which would otherwise go unnoticed.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(session().user).toEqual(next);
  expect(told).not.toHaveBeenCalled();
});

test("signing out ends the session here whatever the server says", async () => {
  answer({ "DELETE /users/me/push-token": "drop" });
  await run(useLogout, undefined);
  // The request client holds its bearer token apart from the store, so it has to be cleared as
  // well.
  expect([session().user, session().tokens, getBearerToken()]).toEqual([null, null, null]);
});

describe("the deletion of an account", () => {
  const remove = async () => {
    await run(useDeleteAccount, { phoneConfirmation: phone });
  };
  const deletion = { deletedAt: "2026-03-02T09:00:00.000Z", biometricKeysPurged: 0 };
  const isAsked = () => asked().includes("DELETE /users/me/account");
  const renewed = { accessToken: "access 2", refreshToken: "refresh 2" };
  // The hook renews the token before it asks for the deletion. The renewal therefore succeeds
  // until that request is seen and is refused from then on, as for an account that no longer
  // exists.
  const gone = {
    "GET /users/me": { status: 401 } as const,
    "POST /auth/refresh": () => (isAsked() ? { status: 401 } : ok(renewed)),
    "DELETE /users/me/push-token": { status: 401 } as const,
  };
  const told = vi.fn();
  // Added once for the whole group, so the calls are cleared before each test.
  accountDeleted.add(told);
  // Each test deletes an account of its own, because a deletion is remembered.
  const person = { ...record, id: "" };

  beforeEach(async () => {
    // Wait until the former test's user is signed out: both have the same tokens.
    await reportSignOuts();
    wireAuthClientRefresher();
    told.mockClear();
    // The object is changed in place, so replies and expectations that use `person` see the new
    // id.
    person.id = crypto.randomUUID();
    await session().login({ tokens, user: person });
    // The id serves as the message's text, by which `left` recognises the entry. The draft below
    // holds it too.
    const message = { body: person.id, clientMessageId: "1" };
    useOutbox.getState().enqueue({ kind: "chat.text", taskId: "1", payload: message });
    localStorage.setItem("cust-create-draft/cust-create-draft", person.id);
  });
  /** The entries on the phone that still hold the person's unsent texts. */
  const left = () =>
    Object.keys(localStorage).filter(
      (entry) => /draft|item/.test(entry) && localStorage[entry].includes(person.id),
    );

  test.each([
    ["that is confirmed", { ...gone, "DELETE /users/me/account": ok(deletion) }],
    ["whose answer is lost", { ...gone, "DELETE /users/me/account": "drop" }],
    [
      "that ends the session before its answer",
      {
        ...gone,
        "DELETE /users/me/account": async () => {
          // By now the deletion has been asked for, so this renewal is refused and ends the
          // session. The confirmation that follows must not tell the person a second time.
          await session().refresh();
          return ok(deletion);
        },
      },
    ],
  ] as const)("%s leaves nothing on the phone, and its person is told once", async (_, replies) => {
    answer(replies);
    // With a lost answer the hook rejects although the account is gone, so the test judges by the
    // session and not by this promise.
    await remove().catch(() => {});
    await vi.waitFor(() => expect(session().tokens).toBeNull());
    expect(left()).toEqual([]);
    expect(told).toHaveBeenCalledTimes(1);
  });

  test.each([
    ["is refused", { status: 401, body: {} }],
    ["never arrived", "drop"],
  ] as const)("that %s leaves all, also when the session ends later", async (_, reply) => {
    // The record can still be read, which proves that the account exists.
    answer({ ...gone, "GET /users/me": ok(person), "DELETE /users/me/account": reply });
    await expect(remove()).rejects.toThrow();
    // After a lost answer this read settles the question. A later 401 then ends the session like
    // any other and isn't taken for a deletion.
    await session().refreshMe();
    expect(session().user).toEqual(person);
    await session().refresh();
    expect(session().user).toBeNull();
    // The unsent message and the draft are both still there.
    expect(left()).toHaveLength(2);
    expect(told).not.toHaveBeenCalled();
  });

  test("isn't asked for in the name of the person who signs in meanwhile", async () => {
    const next = { ...record, id: crypto.randomUUID() };
    const own = { accessToken: "access", refreshToken: crypto.randomUUID() };
    await session().login({ tokens: own, user: person });
    answer({
      "POST /auth/refresh": async () => {
        // The other person signs in during the renewal that precedes the deletion. The hook then
        // finds a different sign-in number and stops before sending the request.
        await session().login({ tokens, user: next });
        return ok(renewed);
      },
      "DELETE /users/me/account": ok(deletion),
    });
    render(useDeleteAccount).current.mutate({ phoneConfirmation: phone });
    await vi.waitFor(() => expect(session().user).toEqual(next));
    // The request would go out only after the renewal's answer, so the test waits before it checks
    // that none was sent.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(isAsked()).toBe(false);
  });
});

test("a photo that is still uploading when another person signs in doesn't become their avatar", async () => {
  const avatarUrl = `${origin}/store/face`;
  const slot = { uploadUrl: avatarUrl, s3Key: "face", expiresAt: "2030-01-01T10:00:00Z" };
  // Does nothing during the first upload. Before the second it is replaced by a sign-in, which
  // then happens while the last request is open.
  let meanwhile = async () => {};
  answer({
    "POST /users/me/avatar/presign": ok(slot),
    "PUT /store/face": { status: 200 },
    "POST /users/me/avatar/finalize": async () => {
      await meanwhile();
      return ok({ avatarUrl, expiresAt: slot.expiresAt });
    },
  });
  const photo = { uri: "data:image/jpeg,face", contentType: "image/jpeg" } as const;
  await run(useUploadAvatar, photo);
  expect(session().user).toEqual({ ...record, avatarUrl });

  const other = { ...record, id: "5b0c1f5e-8a38-4a55-9f0e-0d8f3a1c7b12" };
  meanwhile = () => session().login({ tokens, user: other });
  await expect(run(useUploadAvatar, photo)).rejects.toThrow();
  // The whole record is compared, so the other person's avatar must still be null.
  expect(session().user).toEqual(other);
});
