/*
 * Checks how the screens of a task share one live channel, from opening it through its events to
 * its release. Each opening returns the shared `ws` and a `release` of its own, and every test
 * must release what it opened, since timers are counted at the end. The sockets are fakes, but the
 * session store is the real one, filled with a token before each test.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { useAuthStore } from "#/session/session";
import { TestSocket } from "#/testing/socket";
import { openTaskChatWs, reconnectAllTaskChatWs } from "./taskSocket";

const TASK = "0b0e8a36-8f5c-4f0e-9a52-1f1b5a1c2d3e";
const { last } = TestSocket;

beforeEach(() => {
  TestSocket.install();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  useAuthStore.setState({ tokens: { accessToken: "access", refreshToken: "refresh" } });
});
afterEach(() => {
  // Runs the delayed closing of released channels. Timers that are set meanwhile aren't run, so
  // the count also finds a channel that goes on reconnecting.
  vi.runOnlyPendingTimers();
  expect(vi.getTimerCount()).toBe(0);
});

it("shares one channel among a task's screens and keeps it for the next one", () => {
  const first = openTaskChatWs(TASK);
  const second = openTaskChatWs(TASK);
  expect(second.ws).toBe(first.ws);
  first.release();
  // The second screen still holds the channel, so time doesn't count yet. After its release 4,900
  // ms pass, just under the 5,000 ms of grace, and the third screen takes over the same socket.
  vi.advanceTimersByTime(10_000);
  second.release();
  vi.advanceTimersByTime(4_900);
  const third = openTaskChatWs(TASK);
  vi.advanceTimersByTime(10_000);
  expect(last().closed).toBe(false);
  third.release();
  vi.advanceTimersByTime(5_000);
  expect(last().closed).toBe(true);
  expect(TestSocket.opened).toHaveLength(1);

  openTaskChatWs(TASK).release();
  expect(TestSocket.opened).toHaveLength(2);
});

it("opens a new channel for the next screen when an event came between the two", () => {
  openTaskChatWs(TASK).release();
  // No screen is there to hear this event. Keeping the channel would hide from the next screen
  // that something was missed, so it is closed before the 5 seconds are over.
  last().hear({ type: "task_status_changed" });
  expect(last().closed).toBe(true);
  openTaskChatWs(TASK).release();
  expect(TestSocket.opened).toHaveLength(2);
});

it("reconnects the channels that wait, and only those", () => {
  // Replacing the first digit gives a second task id of the same form. Only that task's socket is
  // lost, so two sockets become three, not four.
  const channels = [openTaskChatWs(TASK), openTaskChatWs(TASK.replace("0", "1"))];
  last().onclose({});
  reconnectAllTaskChatWs();
  expect(TestSocket.opened).toHaveLength(3);
  for (const { release } of channels) release();
});

it("hands on what it understands, and isn't disturbed by a broken listener", () => {
  const { ws, release } = openTaskChatWs(TASK);
  const heard = vi.fn();
  // Registered before the listener that is checked, so its error comes first and would keep the
  // event from the other one if it weren't caught.
  ws.onEvent(() => {
    throw new Error("broken");
  });
  const stop = ws.onEvent(heard);
  const position = { lat: 56.86, lng: 35.9, accuracyM: null, updatedAt: "2026-05-01T10:00:00Z" };
  const message = {
    id: TASK,
    taskId: TASK,
    isRead: false,
    createdAt: "2026-05-01T10:00:00Z",
    sentAt: "2026-05-01T10:00:00Z",
    messageType: "text",
    senderId: TASK,
    body: "Еду",
    antifraudMasked: false,
  };
  last().hear({ type: "connected" });
  last().hear({ type: "pong" });
  last().hear({ type: "error" });
  last().hear({ type: "message", message });
  // A body that isn't text makes the whole message invalid, and it is dropped. In the list of read
  // messages below, only the id that isn't text is left out.
  last().hear({ type: "message", message: { ...message, body: 7 } });
  last().hear({ type: "message_read", messageIds: [TASK, 7] });
  last().hear({ type: "performer_location", ...position });
  last().hear({ type: "performer_location", ...position, lat: "north" });
  last().onclose({ code: 4401, reason: "TASK_TERMINATED" });
  stop();
  release();

  expect(heard.mock.calls.flat()).toEqual([
    { type: "connected" },
    { type: "message", message },
    { type: "message_read", messageIds: [TASK] },
    { type: "performer_location", ...position },
    { type: "task_terminated" },
  ]);
});

it("stays silent after a refused token until the task is opened anew", () => {
  const { release } = openTaskChatWs(TASK);
  last().onclose({ code: 4401, reason: "UNAUTHORIZED" });
  reconnectAllTaskChatWs();
  vi.advanceTimersByTime(600_000);
  // Counted just before the release, so the one socket more is the one that the fresh opening
  // makes after the old channel's 5 seconds.
  const before = TestSocket.opened.length;
  release();
  vi.advanceTimersByTime(5_000);
  openTaskChatWs(TASK).release();
  expect(TestSocket.opened).toHaveLength(before + 1);
});
