/*
 * Runs the real provider against a test sandbox, with a user whose profile is marked as coming
 * from the cache. The sandbox starts before the application's modules are imported, and the outbox
 * and socket modules are wrapped in spies. Each test then moves the timer, the session or the
 * network, and waits for the store to follow.
 */
import { cleanup, render } from "@testing-library/react";
import { afterAll, afterEach, beforeEach, expect, it, vi } from "vitest";
import { ANNA, startTestSandbox } from "#/testing/sandbox";

// With `spy: true` the real functions still run, and their calls are recorded.
vi.mock("#/offline/sync", { spy: true });
vi.mock("#/realtime/taskSocket", { spy: true });

const { control, close } = await startTestSandbox();
afterAll(close);
const { apiGet } = await import("#/api/request/client");
const { triggerOutboxSync } = await import("#/offline/sync");
const { reconnectAllTaskChatWs } = await import("#/realtime/taskSocket");
const { AuthProvider } = await import("./AuthProvider");
const { useConnectivity } = await import("#/base/connectivity");
const { useAuthStore } = await import("#/session/session");

const auth = () => useAuthStore.getState();
const reads = async () => (await control.requests({ path: "/users/me" })).items.length;

beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  // Just intervals are faked: the provider's tick can be moved by hand while requests run in real
  // time.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  render(<AuthProvider>{null}</AuthProvider>);
  await vi.waitFor(() => expect(auth().isHydrating).toBe(false));
  const { me, ...tokens } = await control.signIn({ phone: ANNA });
  // The empty date shows later whether the server's record has replaced this one.
  const provisional = { ...me, onboardingCompletedAt: null };
  await auth().login({ tokens, user: provisional, profileFromCache: true });
  await control.forgetRequests();
});
afterEach(async () => {
  cleanup();
  await auth().logout();
  vi.useRealTimers();
});

it("replaces a provisional user's record within seconds, and then stops reading it", async () => {
  // One full `TICK_MS`, so at least one tick calls `completeProfile`.
  vi.advanceTimersByTime(4_000);
  await vi.waitFor(() => expect(auth().user?.onboardingCompletedAt).not.toBeNull());
  // Three more ticks, and the count of reads has to stay at one.
  vi.advanceTimersByTime(12_000);
  expect(await reads()).toBe(1);
});

it("signs out when a request can no longer be authorised", async () => {
  await control.endSessions();
  await expect(apiGet("/users/me", { skipAutoRefresh: true })).rejects.toThrow();
  await vi.waitFor(() => expect(auth()).toMatchObject({ tokens: null, user: null }));
});

it("sends the outbox and reopens the live channels when the network is back", async () => {
  const setOnline = (online: boolean) => {
    vi.spyOn(navigator, "onLine", "get").mockReturnValue(online);
    window.dispatchEvent(new Event(online ? "online" : "offline"));
  };
  // Going offline first matters: `followNetwork` acts on a change from unconnected to connected.
  setOnline(false);
  expect(useConnectivity.getState().netConnected).toBe(false);
  vi.mocked(triggerOutboxSync).mockClear();
  vi.mocked(reconnectAllTaskChatWs).mockClear();
  setOnline(true);
  // Checked without waiting, as the outbox is sent within the event itself; the channels follow
  // later, from `onBackOnline`.
  expect(triggerOutboxSync).toHaveBeenCalled();
  await vi.waitFor(() => expect(reconnectAllTaskChatWs).toHaveBeenCalledTimes(1));
  await vi.waitFor(() => expect(auth().profileFromCache).toBe(false));
});
