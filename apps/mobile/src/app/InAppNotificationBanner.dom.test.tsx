/*
 * Drives the banner through its real queue, from `notificationBanner.show` to the rendered button,
 * on fake timers. Navigation, screen insets and the spoken announcement are replaced, so the tests
 * can read what would be opened or said. The queue lives in a module and outlasts each render, so
 * every test has to leave it empty for the next.
 */
import type { MeResponse } from "@quorvel/contract/me";
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { system } from "#/platform/system/system";

/**
 * `vi.mock` is moved above the other statements, so a function that its factory uses has to be
 * hoisted too.
 */
const followed = vi.hoisted(() => vi.fn());
vi.mock("#/navigation/linking", () => ({ navigateToDeepLink: followed }));
vi.mock("react-native-safe-area-context", () => ({ useSafeAreaInsets: () => ({ top: 0 }) }));
const announced = vi.hoisted(() => vi.fn());
vi.mock("#/platform/window/announce", () => ({ announce: announced }));
// Test as on iOS, where the application itself has to have texts read out.
vi.mock("#/platform/window/announcement", () => import("#/platform/window/announcement.ios"));
const { InAppNotificationBanner } = await import("./InAppNotificationBanner");
const { notificationBanner, shouldShowBanner } = await import("#/push/notificationBanner");
const { useAuthStore } = await import("#/session/session");

const TASK = "0b0d5e0a-1111-4222-8333-444455556666";
/**
 * Never reset, so that ids stay new across tests: the queue drops an id it has already had.
 */
let lastId = 0;
const show = (title: string, eventCode = "task_accepted", notificationId = `n${++lastId}`) =>
  act(() =>
    notificationBanner.show({
      notificationId,
      title,
      body: "",
      eventCode,
      context: { taskId: TASK },
    }),
  );
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const title = () => screen.queryByRole("button")?.textContent;

beforeEach(() => {
  vi.useFakeTimers();
  useAuthStore.setState({ user: { id: "1", defaultMode: "customer" } as MeResponse });
  render(<InAppNotificationBanner />);
});
afterEach(async () => {
  // Long enough for waiting banners to show and leave before the component is unmounted.
  await pass(60_000);
  cleanup();
  vi.useRealTimers();
});

it("shows one after the other, each for four seconds, and none twice", async () => {
  show("Первое", "task_accepted", "same");
  show("Второе");
  show("Первое", "task_accepted", "same");
  // A banner stays for 4,000 ms and slides out in 180 ms. At 3,900 ms the first is still there; at
  // 4,300 ms the second has taken its place.
  await pass(3_900);
  expect(title()).toBe("Первое");
  await pass(400);
  expect(title()).toBe("Второе");
  await pass(4_300);
  expect(title()).toBeUndefined();
});

it("has each banner read out once, as it closes before VoiceOver would reach it", async () => {
  announced.mockClear();
  show("Первое");
  show("Второе");
  await pass(4_300);
  expect(announced.mock.calls).toEqual([["Первое"], ["Второе"]]);
});

it("opens its link at a tap and makes room for the next", async () => {
  show("Первое");
  show("Второе");
  // `fireEvent` sends the click straight to the element, so it arrives even while `pointerEvents`
  // is "none" during the slide.
  fireEvent.click(screen.getByRole("button"));
  expect(followed.mock.calls).toEqual([[`quorvel://tasks/${TASK}/accepted`]]);
  expect(title()).toBe("Второе");
});

it("lets taps through to the screen below while it slides in", async () => {
  show("Первое");
  const taps = () => {
    const slide = screen.getByRole("button").parentElement as HTMLElement;
    return getComputedStyle(slide).pointerEvents;
  };
  // The slide takes 220 ms, but `useTakesTaps` holds taps back for longer: they still pass through
  // at 400 ms and reach the banner by 600 ms.
  await pass(400);
  expect(taps()).toBe("none");
  await pass(200);
  expect(taps()).toBe("auto");
});

it("vibrates for urgent notifications, and shows them even if that fails", async () => {
  const vibrate = vi.spyOn(system, "vibrate").mockImplementation(() => {
    throw new Error("No motor");
  });
  const toast = vi.spyOn(system, "longToast");
  vi.spyOn(console, "warn").mockImplementation(() => {});
  show("Обычное");
  show("Селфи", "selfie_check_requested");
  // The urgent one is still queued here. `signal` runs when its banner mounts, after the ordinary
  // one has gone.
  expect(vibrate).not.toHaveBeenCalled();
  await pass(4_300);
  expect(vibrate.mock.calls).toEqual([[400]]);
  // Vibration and toast have separate `try` blocks, so the failed motor doesn't stop the toast.
  expect(toast.mock.calls).toEqual([["Селфи"]]);
});

it("shows no banner for the chat on screen, but for every other chat", () => {
  const allowed = (code: string, ids: object) => shouldShowBanner(code, { ...ids }, TASK);
  expect(allowed("chat_message", { taskId: TASK })).toBe(false);
  expect(allowed("chat_message", { taskId: "another" })).toBe(true);
  expect(allowed("task_accepted", { taskId: TASK })).toBe(true);
  expect(allowed("support_admin_replied", { ticketId: TASK })).toBe(false);
  // Support replies are matched by ticket alone; a `taskId` equal to the open id doesn't hide
  // them.
  expect(allowed("support_admin_replied", { ticketId: "another", taskId: TASK })).toBe(true);
  // A missing id and no open chat don't count as a match.
  expect(shouldShowBanner("chat_message", {}, null)).toBe(true);
});
