/*
 * Tests UserEventsProvider against a sandbox: `control` sends events and closes sockets, and the
 * tests check the refreshed query keys, the banners and the session. The tests share one set of
 * modules, so the hooks reset the state kept there. Each test starts with ANNA signed in, the
 * socket connected and the record of refreshes empty.
 */
import { cleanup, render } from "@testing-library/react";
import { afterAll, afterEach, beforeEach, expect, it, vi } from "vitest";
import { ANNA, IGOR, startTestSandbox } from "#/testing/sandbox";

/**
 * The application's modules are imported dynamically below, because static imports would load
 * before the sandbox has started.
 */
const { control, signIn, close } = await startTestSandbox();
afterAll(close);
const { queryClient } = await import("#/api/request/queryClient");
const { activeChat, notificationBanner, useBanners } = await import("#/push/notificationBanner");
const { useAuthStore } = await import("#/session/session");
const { notificationDedup } = await import("#/push/dedup");
const { USER_EVENTS_RESYNC_KEYS } = await import("./outdated");
const { UserEventsProvider } = await import("./UserEventsProvider");

const TASK = "0b0e8a36-8f5c-4f0e-9a52-1f1b5a1c2d3e";

/**
 * The spies here and below only record: the real functions still run, so banners do reach the
 * queue.
 */
const refreshed = vi.spyOn(queryClient, "invalidateQueries");
const refreshedKeys = () => refreshed.mock.calls.map(([filters]) => filters?.queryKey);
const banner = vi.spyOn(notificationBanner, "show");

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Sends events until one arrives, and waits until their refreshes are over. */
async function untilConnected(phone: string) {
  // An event sent before the socket is connected may be lost, hence the repeats. The check needs
  // an empty dedup at the start, or it would pass at once.
  await vi.waitFor(async () => {
    await control.sendEvent({ phone, eventCode: "chat_rules_notice" });
    await pause(20);
    expect(notificationDedup.size()).toBeGreaterThan(0);
  });
  // Lets the refreshes of these trial events finish before their record is cleared, so that they
  // don't show up in a test's own results.
  await pause(250);
  refreshed.mockClear();
}

beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  notificationDedup.clear();
  banner.mockClear();
  await signIn(ANNA);
  render(<UserEventsProvider>{null}</UserEventsProvider>);
  await untilConnected(ANNA);
});
afterEach(() => {
  cleanup();
  activeChat.set(null);
  notificationBanner.clear();
});

it("refreshes exactly what an event touches, once", async () => {
  const context = { taskId: TASK };
  await control.sendEvent({ phone: ANNA, eventCode: "task_completed", context });
  await control.sendEvent({ phone: ANNA, eventCode: "task_accepted", context });
  await vi.waitFor(() => expect(refreshed).toHaveBeenCalled());
  // Both events concern the same task, yet each key appears once. The order is checked too.
  expect(refreshedKeys()).toEqual([
    ["tasks", "detail", TASK],
    ["tasks", "my-active"],
    ["notifications"],
  ]);
  expect(banner).not.toHaveBeenCalled();
});

it("shows urgent news in a banner, but not those of the chat on screen", async () => {
  activeChat.set(TASK);
  const news = { phone: ANNA, eventCode: "chat_message", priority: "high" } as const;
  await control.sendEvent({ ...news, context: { taskId: TASK } });
  // This message has no taskId, so it doesn't match the open chat and gets the only banner.
  const { notificationId } = await control.sendEvent(news);
  await vi.waitFor(() => expect(refreshedKeys()).toContainEqual(["messages", "list", TASK]));
  expect(banner.mock.calls.flat()).toMatchObject([{ notificationId, eventCode: "chat_message" }]);
});

it("drops a chat's waiting banners once the chat is opened", () => {
  const about = (taskId: string) => {
    const news = { notificationId: "", title: "", body: "", eventCode: "chat_message" };
    notificationBanner.show({ ...news, context: { taskId } });
  };
  [TASK, TASK, "another"].forEach(about);
  activeChat.set(TASK);
  const shown = useBanners.getState().queue.map(({ context }) => context.taskId);
  // The first TASK banner stays because it is already on screen; only the waiting one is dropped.
  expect(shown).toEqual([TASK, "another"]);
});

it("catches up after a reconnection, also with an expired token", async () => {
  // Tokens expire first, so the reconnection can't succeed with the old one.
  await control.expireAccessTokens();
  await control.closeSockets({ code: 4401, reason: "UNAUTHORIZED" });
  await vi.waitFor(() => expect(refreshedKeys()).toEqual(USER_EVENTS_RESYNC_KEYS));
});

it("reads the user's record anew when their standing changed", async () => {
  await control.changePerson({ phone: ANNA, me: { riskZone: "red" } });
  await control.sendEvent({ phone: ANNA, eventCode: "risk_zone_changed" });
  await vi.waitFor(() => expect(useAuthStore.getState().user?.riskZone).toBe("red"));
});

it("follows the signed-in user", async () => {
  await control.sendEvent({ phone: ANNA, eventCode: "task_accepted", priority: "high" });
  await vi.waitFor(() => expect(useBanners.getState().queue).not.toEqual([]));
  await useAuthStore.getState().logout();
  expect(useBanners.getState().queue).toEqual([]);
  await vi.waitFor(async () => expect((await control.closeSockets({ code: 1000 })).closed).toBe(0));
  // ANNA's remembered events would otherwise satisfy untilConnected before IGOR's socket is
  // connected.
  notificationDedup.clear();
  await signIn(IGOR);
  await untilConnected(IGOR);
});
