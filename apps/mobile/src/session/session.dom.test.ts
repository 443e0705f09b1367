/*
 * Tests the session from the sign-in to its end against a sandbox server, which `control` can take
 * down, slow down or make refuse. A new process is imitated by loading all modules again while
 * `localStorage` stays, so whatever survives `launch` must have been stored. Most tests sign
 * somebody in, cause some trouble, let the session react, and then look at the store, the storage
 * and the requests that the server received. The variable `app` always means the latest launch; an
 * older one must not be used after it.
 */
import type { MeResponse } from "@quorvel/contract/me";
import { afterAll, beforeEach, describe, expect, it, vi } from "vitest";
import { ANNA, IGOR, startTestSandbox } from "#/testing/sandbox";

const { control, close } = await startTestSandbox();
afterAll(close);

const TASK = "0b0e8a36-8f5c-4f0e-9a52-1f1b5a1c2d3e";

/** The application as a new process finds it: only what was stored is left. */
async function launch() {
  // Empties the module registry, so the imports below build new stores and a new query cache. They
  // have to follow the reset and belong to one launch, or they would not share the same session.
  vi.resetModules();
  const session = await import("./session");
  const { apiGet } = await import("#/api/request/client");
  const { queryClient } = await import("#/api/request/queryClient");
  const { renewPair } = await import("#/api/request/tokenPair");
  const { useOutbox } = await import("./outbox");
  const { pushRegState, registerPushToken } = await import("#/api/pushToken");
  const { getOrCreateDeviceId } = await import("./secureStorage");
  const { files } = await import("#/platform/storage/files");
  const { reportSignOuts } = await import("./signOuts");
  session.wireAuthClientRefresher();
  return {
    ...session,
    // A function, because the state is replaced with each change and a value read once would soon
    // be stale.
    auth: () => session.useAuthStore.getState(),
    apiGet,
    queryClient,
    renewPair,
    outbox: () => useOutbox.getState(),
    pushRegState,
    registerPushToken,
    getOrCreateDeviceId,
    files,
    reportSignOuts,
  };
}
type App = Awaited<ReturnType<typeof launch>>;

/**
 * The sandbox opens the session on its side, and `login` hands it to the application, as after a
 * real sign-in.
 */
async function signIn(app: App, phone: string): Promise<MeResponse> {
  const { accessToken, refreshToken, me } = await control.signIn({ phone });
  await app.auth().login({ tokens: { accessToken, refreshToken }, user: me });
  return me;
}

const stored = () => Object.keys(localStorage).sort();
/**
 * Counts since the last `forgetRequests`, which runs before each test.
 */
const sent = async (path: string) => (await control.requests({ path })).items.length;

let app: App;
beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.clear();
  // A test may end with the server down or with an intercept still set, so both are undone here.
  await control.comeBack();
  await control.clearIntercepts();
  await control.forgetRequests();
  // Comes after the storage was emptied: `secureStorage` reads its flag for noted sign-outs while
  // it loads, and would remember one from the test before.
  app = await launch();
});

describe("a start", () => {
  it("without a stored session asks nothing and ends signed out", async () => {
    await app.hydrateAuthFromStorage();
    expect(app.auth()).toMatchObject({ isHydrating: false, tokens: null, user: null });
    expect(await sent("/users/me")).toBe(0);
  });

  it("restores the session, without a network from the last known record", async () => {
    const me = await signIn(app, ANNA);
    // Changes the name on the server only. The phone still has the former one, so the new name
    // proves that the start asked the server.
    await control.changePerson({ phone: ANNA, me: { firstName: "Аня" } });
    app = await launch();
    await app.hydrateAuthFromStorage();
    expect(app.auth()).toMatchObject({ isHydrating: false, user: { id: me.id } });
    // The start may finish before the server's answer is in, so the new name is waited for.
    await vi.waitFor(() => expect(app.auth().user).toMatchObject({ firstName: "Аня" }));
    expect(app.auth().profileFromCache).toBe(false);

    // The server is never told of "observer", so after the next launch this mode can only come
    // from the phone's own record.
    const known = { id: me.id, firstName: "Аня", defaultMode: "observer" } as const;
    app.auth().setUser({ ...me, ...known });
    await control.goDown();
    app = await launch();
    await app.hydrateAuthFromStorage();
    expect(app.auth()).toMatchObject({ isHydrating: false, profileFromCache: true });
    expect(app.auth().user).toMatchObject(known);

    await control.comeBack();
    await app.auth().refreshMe();
    expect(app.auth().profileFromCache).toBe(false);
  });

  it("doesn't wait long for a server that keeps silent", async () => {
    await signIn(app, ANNA);
    // The answer takes 5 seconds. That the record is still marked as cached shows that the start
    // went on without it.
    await control.intercept({ path: "/users/me", delayMs: 5_000 });
    app = await launch();
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    const started = app.hydrateAuthFromStorage();
    vi.useRealTimers();
    await started;
    expect(app.auth()).toMatchObject({ isHydrating: false, profileFromCache: true });
    // Otherwise the late answer would be stored in the middle of another test.
    await app.auth().logout();
  });

  it("doesn't take the phone's earlier user for the one who signed in last", async () => {
    await signIn(app, ANNA);
    // Loses the tokens but leaves Anna's record in the storage, where the next start will find it
    // beside Igor's tokens.
    localStorage.removeItem("secure/quorvel.auth.tokens");
    app = await launch();
    const { accessToken, refreshToken, me } = await control.signIn({ phone: IGOR });
    const tokens = { accessToken, refreshToken };
    await app.auth().login({ tokens, user: me, profileFromCache: true });
    await control.goDown();
    app = await launch();
    await app.hydrateAuthFromStorage();
    // Igor stays signed in without a record. Anna's belongs to somebody else, and his own was only
    // provisional at the sign-in.
    expect(app.auth()).toMatchObject({ tokens, user: null });
  });

  it("with a session that the server has ended ends signed out", async () => {
    await signIn(app, ANNA);
    await control.endSessions();
    app = await launch();
    await app.hydrateAuthFromStorage();
    await vi.waitFor(() =>
      expect(app.auth()).toMatchObject({ isHydrating: false, tokens: null, user: null }),
    );
  });

  // Each fails at another step of `loadTokens`: the first in `JSON.parse`, the second because
  // `pairOf` wants two strings, the third because null is no record. All three end with the entry
  // being removed.
  it.each(["no JSON", '{"accessToken":"a","refreshToken":7}', "null"])(
    "throws away stored tokens like %s",
    async (secret) => {
      const entry = "secure/quorvel.auth.tokens";
      // The entry is JSON that holds the secret as a string, so the secret's own text is parsed
      // separately.
      localStorage.setItem(entry, JSON.stringify({ account: "tokens", secret }));
      await app.hydrateAuthFromStorage();
      expect(app.auth().tokens).toBeNull();
      expect(localStorage.getItem(entry)).toBeNull();
    },
  );
});

describe("a token refresh", () => {
  it("serves everybody who was refused meanwhile", async () => {
    await signIn(app, ANNA);
    await control.expireAccessTokens();
    // Five requests are refused for their expired token while a sixth caller asks for a refresh
    // directly. All of them have to share one renewal, since each further one would be another
    // request to `/auth/refresh`.
    const answers = await Promise.all([
      ...Array.from({ length: 5 }, () => app.apiGet("/users/me")),
      app.auth().refresh(),
    ]);
    expect(await sent("/auth/refresh")).toBe(1);
    // The last answer is that of the direct call, which gives the new access token.
    expect(answers.at(-1)).toBe(app.auth().tokens?.accessToken);
  });

  it("that fails in passing leaves the session as it is", async () => {
    await signIn(app, ANNA);
    const before = app.auth();
    // A status of 500 says nothing about the session, unlike a refusal. So the caller gets null,
    // but tokens and user stay.
    await control.intercept({ path: "/auth/refresh", answer: { status: 500 } });
    expect(await app.auth().refresh()).toBeNull();
    expect(app.auth()).toEqual(before);
  });

  it("works on a full phone, too, and is saved once there is room", async () => {
    await signIn(app, ANNA);
    await control.expireAccessTokens();
    // Makes every write to the storage fail, so the renewed pair exists in memory only.
    const full = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
      throw new Error("disk full");
    });
    // Restores the storage also when the request fails, or later tests would have a full phone,
    // too.
    await app.apiGet("/users/me").finally(() => full.mockRestore());
    // By the end of this call the pair must have been saved, as the launch below keeps nothing
    // else.
    await app.auth().refreshMe();
    const { tokens } = app.auth();
    app = await launch();
    await app.hydrateAuthFromStorage();
    expect(app.auth().tokens).toEqual(tokens);
    expect(await app.auth().refresh()).not.toBeNull();
  });

  it("whose answer was lost is repeated under its key, also by the next start", async () => {
    await signIn(app, ANNA);
    // Loses the answers to the first two attempts, so the application can't know whether its
    // tokens were renewed.
    await control.intercept({ path: "/auth/refresh", drop: "after", times: 2 });
    expect(await app.auth().refresh()).toBeNull();
    expect(await app.auth().refresh()).toBeNull();
    app = await launch();
    await app.hydrateAuthFromStorage();
    expect(await app.auth().refresh()).not.toBeNull();
    expect(await app.auth().refresh()).not.toBeNull();
    const { items } = await control.requests({ path: "/auth/refresh" });
    // Four attempts: two lost, one after the new launch that succeeds, and one more. The first
    // three carry the same key, so the key has to be stored. The fourth is a new renewal and needs
    // a key of its own.
    const [lost, again, later, next] = items.map(({ headers }) => headers["x-idempotency-key"]);
    expect([again, later]).toEqual([lost, lost]);
    expect(next).not.toBe(lost);
  });

  it("gives the next start the same pair when the application ended before it was saved", async () => {
    await signIn(app, ANNA);
    const entry = "secure/quorvel.auth.tokens";
    const former = localStorage.getItem(entry) ?? "";
    const renewed = await app.auth().refresh();
    // Puts the former tokens back, as if the process had ended between the server's answer and the
    // write.
    localStorage.setItem(entry, former);
    app = await launch();
    await app.hydrateAuthFromStorage();
    // The former refresh token has been used once already, yet the same access token comes back
    // instead of a refusal.
    expect(await app.auth().refresh()).toBe(renewed);
  });

  it("happens once, also while another person's tokens are renewed", async () => {
    const others = await control.signIn({ phone: IGOR });
    await signIn(app, ANNA);
    const { refresh } = app.auth();
    // Igor's renewal starts between Anna's two calls and must not make the second forget the
    // first. Two requests are right: one for her, one for him.
    const [first, , second] = await Promise.all([refresh(), app.renewPair(others), refresh()]);
    expect(second).toBe(first);
    expect(await sent("/auth/refresh")).toBe(2);
  });
});

describe("the end of a session", () => {
  // Two ways to the same end: the user leaves, or the server refuses the refresh. Both have to
  // clean up alike.
  const endings = {
    "a sign-out": () => app.auth().logout(),
    "a refused refresh": async () => {
      await control.endSessions();
      await app.auth().refresh();
    },
  };

  it.each(Object.entries(endings))(
    "by %s leaves only the device's name and unsent work",
    async (_, end) => {
      await signIn(app, ANNA);
      const deviceId = await app.getOrCreateDeviceId();
      await app.registerPushToken({
        deviceId,
        token: "push",
        platform: "android",
        provider: "fcm",
      });
      app.pushRegState.lastRegisteredToken = "push";
      app.queryClient.setQueryData(["tasks", "detail", TASK], "Анин шкаф");
      // Written by hand, so that the test doesn't depend on the delayed write of the query cache.
      localStorage.setItem("query-cache/quorvel-offline-query-cache", "Анин шкаф");
      const photos = `${app.files.documentDir}/media-cache`;
      await app.files.makeDir(photos);
      // The one item in the outbox has an empty payload and refers to no photo, so nothing holds
      // this file back.
      await app.files.copy("data:,", `${photos}/wardrobe.jpg`);
      app.outbox().enqueue({ kind: "task.confirm", taskId: TASK, payload: {} });

      await end();
      expect(app.auth()).toMatchObject({ tokens: null, user: null });
      expect(app.queryClient.getQueryCache().getAll()).toEqual([]);
      expect(app.pushRegState.lastRegisteredToken).toBeNull();
      // Leaves the outbox aside, which is meant to survive. The rest shows that tokens, profile,
      // cached queries and the flag for noted sign-outs are gone.
      const left = stored().filter((entry) => !entry.startsWith("offline-outbox/"));
      expect(left).toEqual(["secure/quorvel.device.id"]);
      expect(app.outbox().items).toHaveLength(1);
      // The sign-out doesn't wait for the files to be deleted, hence the polling.
      await vi.waitFor(async () => expect(await app.files.exists(photos)).toBe(false));

      app = await launch();
      // Asked after a new launch, because `getOrCreateDeviceId` remembers its answer within a
      // process and would give the same one even if nothing were stored.
      expect(await app.getOrCreateDeviceId()).toBe(deviceId);
    },
  );

  it("that is reported late leaves a user who is back their notifications", async () => {
    await control.goDown();
    // With the server down neither sign-out can be reported, so both wait on the phone.
    for (const phone of [ANNA, IGOR]) {
      await signIn(app, phone);
      await app.auth().logout();
    }
    await control.comeBack();
    await control.forgetRequests();
    await control.intercept({ path: "/users/me/push-token", held: true });
    const told = app.reportSignOuts();
    // Makes sure that the report is under way and held before Igor returns. His sign-in then falls
    // into the middle of it.
    await vi.waitFor(async () => expect(await sent("/users/me/push-token")).toBe(1));

    await signIn(app, IGOR);
    const deviceId = await app.getOrCreateDeviceId();
    await app.registerPushToken({ deviceId, token: "push", platform: "android", provider: "fcm" });
    // The report goes on only now, with Igor's old sign-out still on its way. Carrying that out
    // would take away the registration he has just made.
    await control.letGo();
    await told;
    expect((await control.person({ phone: IGOR })).pushTokens).toMatchObject([{ deviceId }]);
  });

  it("by a sign-out takes the phone off the user's notifications, later without a network", async () => {
    // Asks the server, not the application, whether this device is among those that Anna's
    // notifications go to.
    const isOnList = async () => {
      const { pushTokens } = await control.person({ phone: ANNA });
      const deviceId = await app.getOrCreateDeviceId();
      return pushTokens.some((device) => device.deviceId === deviceId);
    };
    const register = async () => {
      await signIn(app, ANNA);
      const deviceId = await app.getOrCreateDeviceId();
      const device = { deviceId, token: "push", platform: "android", provider: "fcm" } as const;
      await app.registerPushToken(device);
      expect(await isOnList()).toBe(true);
      // Most sessions end long after their last request.
      await control.expireAccessTokens();
    };
    // First case: the server can be reached, and the sign-out reports itself although the access
    // token has expired.
    await register();
    await app.auth().logout();
    expect(await isOnList()).toBe(false);

    // Second case: the report waits on the phone through a new launch and is sent while Igor is
    // signed in. It has to use Anna's tokens and leave his session alone.
    await register();
    await control.goDown();
    await app.auth().logout();
    app = await launch();
    await control.comeBack();
    await signIn(app, IGOR);
    await app.reportSignOuts();
    expect(await isOnList()).toBe(false);
    expect(app.auth().user).not.toBeNull();

    // Third case: Anna is back before the report was sent. It is void by then, and sending it
    // would silence her present session.
    await register();
    await control.goDown();
    await app.auth().logout();
    await control.comeBack();
    await register();
    await app.reportSignOuts();
    expect(await isOnList()).toBe(true);
  });

  it("by the server keeps what the user was writing until somebody else signs in", async () => {
    // Instance and entry as `PERSONAL_ENTRIES` names them, so `clearPersonalStorage` deletes this
    // draft.
    const draft = "cust-create-draft/cust-create-draft";
    await signIn(app, ANNA);
    // In both rounds it is Anna's session that the server ends, as the first round signs her in
    // again. Then she returns and finds her draft; in the second round Igor comes, and it is gone.
    for (const phone of [ANNA, IGOR]) {
      localStorage.setItem(draft, "домофон 17");
      await control.endSessions();
      await app.auth().refresh();
      expect(app.auth().tokens).toBeNull();
      await signIn(app, phone);
      expect(localStorage.getItem(draft)).toBe(phone === ANNA ? "домофон 17" : null);
    }
  });

  it("keeps one user's work and data from the next, and gives the work back", async () => {
    await signIn(app, ANNA);
    app.outbox().enqueue({ kind: "task.confirm", taskId: TASK, payload: {} });
    app.queryClient.setQueryData(["tasks", "detail", TASK], "Анин шкаф");
    // The stored tokens were lost, so nobody signed out.
    await signIn(app, IGOR);
    // The item is hidden from Igor but not lost: it shows up again below once Anna signs in.
    expect(app.outbox().items).toEqual([]);
    expect(app.queryClient.getQueryCache().getAll()).toEqual([]);
    await app.auth().logout();
    await signIn(app, ANNA);
    expect(app.outbox().items).toHaveLength(1);
  });
});

describe("a late answer", () => {
  // Each entry has the path whose answer is held and the call that asks for it. The calls are
  // functions because `app` is set only before each test, after this object was made.
  const questions = {
    "a token refresh": { path: "/auth/refresh", ask: () => app.auth().refresh() },
    "a refused token refresh": {
      path: "/auth/refresh",
      answer: { status: 401 },
      ask: () => app.auth().refresh(),
    },
    "the user's record": { path: "/users/me", ask: () => app.auth().refreshMe() },
    "the read at the start": { path: "/users/me", ask: () => app.hydrateAuthFromStorage() },
    "a sign-out": { path: "/users/me/push-token", ask: () => app.auth().logout() },
  };
  /** Resolves while the answer is still under way, with what lets it come. */
  async function askSlowly({ ask, ...trouble }: (typeof questions)[keyof typeof questions]) {
    // Forgets the requests of the sign-in, so that the one counted below is the question's own.
    await control.forgetRequests();
    await control.intercept({ ...trouble, held: true });
    const answered: Promise<unknown> = ask();
    await vi.waitFor(async () => {
      expect((await control.requests({ path: trouble.path })).items).toHaveLength(1);
    });
    // Gives a function and not the promise `answered` itself: an async function that returns a
    // promise waits for it, and this one would never end while the answer is held.
    return async () => {
      await control.letGo();
      await answered;
    };
  }

  it.each(Object.entries(questions))(
    "to %s changes nothing after a sign-out",
    async (_, question) => {
      await signIn(app, ANNA);
      const comes = await askSlowly(question);
      await app.auth().logout();
      await comes();
      expect(app.auth()).toMatchObject({ tokens: null, user: null });
      // Covers tokens, profile and noted sign-outs. A late answer may write none of them back.
      expect(stored().filter((entry) => entry.includes("auth"))).toEqual([]);
    },
  );

  it.each(Object.entries(questions))("to %s leaves the next user alone", async (_, question) => {
    await signIn(app, ANNA);
    const comes = await askSlowly(question);
    await app.auth().logout();
    const { id } = await signIn(app, IGOR);
    const { tokens } = app.auth();
    await comes();
    expect(app.auth()).toMatchObject({ tokens, user: { id } });

    // A late write could leave the memory right and the storage wrong, which only another start
    // would show.
    app = await launch();
    await app.hydrateAuthFromStorage();
    expect(app.auth()).toMatchObject({ tokens, user: { id } });
  });

  it("doesn't undo a change of the user's record, and its news isn't lost", async () => {
    const me = await signIn(app, ANNA);
    // The record in `me` is from before the block, so `isBlocked` can reach the application only
    // through the held answer or a later question.
    await control.changePerson({ phone: ANNA, me: { isBlocked: true } });
    const comes = await askSlowly(questions["the user's record"]);
    await control.changePerson({ phone: ANNA, me: { defaultMode: "observer" } });
    app.auth().setUser({ ...me, defaultMode: "observer" });
    // Collects each mode that the store shows while the answer comes in. An end state alone would
    // hide a short return to the former mode.
    const modes = new Set<unknown>();
    const stop = app.useAuthStore.subscribe(({ user }) => modes.add(user?.defaultMode));
    await comes();
    stop();
    expect(app.auth().user).toMatchObject({ defaultMode: "observer", isBlocked: true });
    // The set would be empty if the store had not changed at all, so this also proves that the
    // news arrived.
    expect([...modes]).toEqual(["observer"]);
  });

  it("to a change of the record doesn't bring back who signed out", async () => {
    const me = await signIn(app, ANNA);
    await app.auth().logout();
    // Such a call may come from a screen whose request was answered after the sign-out. Without a
    // session the record is ignored, and below also when it is somebody else's.
    app.auth().setUser(me);
    expect(app.auth().user).toBeNull();
    const { id } = await signIn(app, IGOR);
    app.auth().setUser(me);
    expect(app.auth().user?.id).toBe(id);
  });
});

it("takes a changed copy of a provisional record for a provisional one", async () => {
  const { accessToken, refreshToken, me } = await control.signIn({ phone: ANNA });
  const tokens = { accessToken, refreshToken };
  const user = { ...me, onboardingCompletedAt: null };
  await app.auth().login({ tokens, user, profileFromCache: true });
  app.auth().setUser({ ...user, firstName: "Аня" });
  // The edited record is still based on one that the server hasn't confirmed, so `setUser` must
  // not clear the mark.
  expect(app.auth().profileFromCache).toBe(true);
});
