import type { MeResponse } from "@quorvel/contract/me";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import type { PushData } from "#/platform/push/fcm.types";

const phone = vi.hoisted(() => ({
  os: "android",
  source: "sideload",
  fcmToken: "fcm-1" as string | null,
  rustoreWorks: true,
  rustoreToken: "rustore-1" as string | null,
  launch: {} as { fcm?: PushData; rustore?: PushData },
  refresh: (_token: string) => {},
  open: (_data: PushData) => {},
}));
const register = vi.hoisted(() =>
  vi.fn(async (_path: string, _registration: object) => ({ ok: true })),
);
const links = vi.hoisted(() => [] as (string | null)[]);

const follow = (linkFor: (mode: "customer") => string | null) => links.push(linkFor("customer"));

const orFail = async (token: string | null) => {
  if (token === null) throw new Error("No token today");
  return token;
};
vi.mock("#/platform/system/system", () => ({ system: phone }));
vi.mock("#/platform/system/appLauncher", () => ({
  appLauncher: { getInstallSource: async () => phone.source },
}));
vi.mock("#/platform/push/fcm", () => ({
  fcm: {
    requestPermission: async () => {},
    getToken: () => orFail(phone.fcmToken),
    onTokenRefresh: (listener: typeof phone.refresh) => {
      phone.refresh = listener;
    },
    onOpened: (listener: typeof phone.open) => {
      phone.open = listener;
    },
    getInitialNotification: async () => phone.launch.fcm ?? null,
  },
}));
vi.mock("#/platform/push/rustore", () => ({
  rustore: {
    isAvailable: async () => phone.rustoreWorks,
    getToken: () => orFail(phone.rustoreToken),
    createEmitter: () => {},
    on: () => {},
    getInitialNotification: async () => phone.launch.rustore && { data: phone.launch.rustore },
  },
}));
vi.mock("#/api/request/client", async (original) => ({
  ...(await original<typeof import("#/api/request/client")>()),
  apiPost: register,
}));

const ANNA = { id: "anna" } as MeResponse;
const BORIS = { id: "boris" } as MeResponse;
const TASK = "0b0d5e0a-1111-4222-8333-444455556666";
const untouched = { ...phone };

async function launch(user: MeResponse | null = ANNA) {
  vi.resetModules();
  const { useAuthStore } = await import("#/session/session");
  const { initPushProvider } = await import("./start");
  const { resetPushRegistrationState } = await import("#/api/pushToken");
  const { notificationDedup } = await import("./dedup");
  const signIn = (next: MeResponse | null) => useAuthStore.setState({ user: next });
  signIn(user);
  const started = initPushProvider({ openLink: follow, onOpened: () => {} });
  await vi.runAllTimersAsync();
  await started;
  return { signIn, initPushProvider, resetPushRegistrationState, notificationDedup };
}

const registered = () => register.mock.calls.map(([, registration]) => registration);

beforeEach(() => {
  Object.assign(phone, untouched);
  links.length = 0;
  register.mockReset();
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

describe("takes the service", () => {
  it.each([
    ["of the shop", { source: "rustore" }, "", "rustore"],
    ["of Google elsewhere", { source: "play" }, "", "fcm"],
    ["that the build names", { source: "sideload" }, "rustore", "rustore"],
    ["that the build names, in the other shop too", { source: "rustore" }, "fcm", "fcm"],
    ["that works on the phone", { source: "rustore", rustoreWorks: false }, "", "fcm"],
    ["that gives a token", { source: "rustore", rustoreToken: null }, "", "fcm"],
    ["that iOS has", { os: "ios", source: "rustore" }, "rustore", "fcm"],
  ])("%s", async (_, settings, override, provider) => {
    Object.assign(phone, settings);
    vi.stubEnv("EXPO_PUBLIC_PUSH_PROVIDER", override);
    await launch();
    expect(registered()).toEqual([
      expect.objectContaining({ provider, token: `${provider}-1`, platform: phone.os }),
    ]);
  });
});

describe("registers the token", () => {
  it("once for each sign-in", async () => {
    const { signIn, resetPushRegistrationState } = await launch(null);
    expect(register).not.toHaveBeenCalled();
    signIn(ANNA);
    signIn({ ...ANNA, firstName: "Анна" });
    expect(register).toHaveBeenCalledTimes(1);
    resetPushRegistrationState();
    signIn(null);
    signIn(BORIS);
    expect(register).toHaveBeenCalledTimes(2);
  });

  it("again when the token changes or the request failed", async () => {
    register.mockRejectedValueOnce(new Error("No network"));
    const { signIn } = await launch();
    signIn(BORIS);
    await vi.runAllTimersAsync();
    expect(register).toHaveBeenCalledTimes(2);
    phone.refresh("fcm-2");
    expect(registered()[2]).toMatchObject({ token: "fcm-2" });
  });

  it("for the next user, even if the former user's answer comes late", async () => {
    let answer = (_: { ok: boolean }) => {};
    register.mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    );
    const { signIn, resetPushRegistrationState } = await launch();
    resetPushRegistrationState();
    signIn(null);
    answer({ ok: true });
    await vi.runAllTimersAsync();
    signIn(BORIS);
    expect(register).toHaveBeenCalledTimes(2);
  });
});

describe("opens what a notification is about", () => {
  const data = { notificationId: "n1", eventCode: "task_accepted", taskId: TASK };

  it("while the application runs, and remembers it, so that no banner shows it again", async () => {
    const { notificationDedup } = await launch();
    phone.open(data);
    expect(links).toEqual([`quorvel://tasks/${TASK}/accepted`]);
    expect(notificationDedup.hasSeen("n1")).toBe(true);
  });

  it("while the application runs with a service that was not the first choice", async () => {
    Object.assign(phone, { source: "rustore", rustoreToken: null });
    await launch();
    phone.open(data);
    expect(links).toEqual([`quorvel://tasks/${TASK}/accepted`]);
  });

  it.each([
    { source: "play", launch: { fcm: data } },
    { source: "rustore", launch: { rustore: data } },
    { source: "rustore", launch: { fcm: data } },
  ])("when it launched the application: %o", async (settings) => {
    Object.assign(phone, settings);
    await launch();
    expect(links).toEqual([`quorvel://tasks/${TASK}/accepted`]);
  });

  it("when it reopens closed screens in the same process, but never the same one twice", async () => {
    const { initPushProvider } = await launch();
    phone.open(data);
    phone.launch = { fcm: data };
    await initPushProvider({ openLink: follow, onOpened: () => {} });
    expect(links).toHaveLength(1);
    phone.launch = { fcm: { notificationId: "n2", eventCode: "chat_message", taskId: TASK } };
    await initPushProvider({ openLink: follow, onOpened: () => {} });
    expect(links.slice(1)).toEqual([`quorvel://chat/task/${TASK}`]);
    expect(register).toHaveBeenCalledTimes(1);
  });
});
