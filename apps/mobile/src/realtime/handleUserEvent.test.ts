/*
 * Checks the path from a server event to the cache: an event code and its payload become query
 * keys, and the debounced invalidator hands those to a real QueryClient. The first two tests
 * replace the invalidator with a stub, so they see keys and feed events before any delay. The last
 * one runs on fake timers and watches what reaches the client.
 */
import { QueryClient } from "@tanstack/react-query";
import { expect, it, vi } from "vitest";
import { feedEvents } from "./feedEvents";
import { createDebouncedInvalidator, handleUserEvent } from "./handleUserEvent";

const notification = (eventCode: string, payload: Record<string, unknown> = {}) => ({
  notificationId: "1",
  eventCode,
  title: "",
  body: "",
  payload,
});

const NEWS = ["notifications"];
const DETAIL = ["tasks", "detail", "7"];
const LISTS = ["tasks", "my-active"];
const UNKNOWN = [LISTS, ["tasks", "feed"], ["tasks", "nearby"], NEWS];

it.each([
  ["task_completed", { taskId: "7" }, [DETAIL, LISTS, NEWS]],
  ["task_completed", { taskId: 7 }, [LISTS, NEWS]],
  ["task_cargo_milestone", { taskId: "7" }, [DETAIL, ["tasks", "7", "route"], LISTS, NEWS]],
  [
    "task_payout_initiated",
    { taskId: "7" },
    [
      ["payouts", "active"],
      ["payouts", "history"],
      ["users", "me", "hold-policy"],
      DETAIL,
      LISTS,
      NEWS,
    ],
  ],
  [
    "ip_status_lapsed",
    {},
    [
      ["users", "me", "performer", "ip-status"],
      ["performer", "work-mode"],
      ["payout-status"],
      NEWS,
    ],
  ],
  ["task_question_asked", {}, [NEWS]],
  [
    "chat_message",
    { taskId: "7" },
    [["messages", "list", "7"], ["messages", "unread-count", "7"], NEWS],
  ],
  [
    "support_admin_replied",
    { ticketId: "5" },
    [
      ["support", "ticket", "5"],
      ["support", "tickets"],
      ["support", "unread-count"],
      ["support", "by-task"],
      NEWS,
    ],
  ],
  ["staff_alert", { taskId: "7" }, [["staff-feed"], ["staff-binding"]]],
  ["of_a_newer_server", { taskId: "7" }, UNKNOWN],
  ["constructor", {}, UNKNOWN],
])("%s about %o refreshes what it touches", (code, payload, keys) => {
  // Each call holds one key, so flattening by one level gives the list of keys in the order they
  // were queued; a different order fails, too.
  const enqueue = vi.fn();
  handleUserEvent(notification(code, payload), { enqueue });
  expect(enqueue.mock.calls.flat()).toEqual(keys);
});

it("tells the performer's feed of tasks that come and go", () => {
  const heard = vi.fn();
  const stop = feedEvents.on(heard);
  // "task_accepted" has no entry among the feed events, so three codes give only two calls.
  for (const code of ["task_new_nearby", "task_accepted", "task_accepted_by_other"]) {
    handleUserEvent(notification(code), { enqueue: () => {} });
  }
  stop();
  expect(heard.mock.calls).toEqual([["new"], ["removed"]]);
});

it("refreshes each key of a burst once, 200 ms after the first", () => {
  vi.useFakeTimers();
  const client = new QueryClient();
  const refreshed = vi.spyOn(client, "invalidateQueries");
  const { enqueue, clear } = createDebouncedInvalidator(client);
  // The first key starts the timer and later ones don't restart it: 150 ms and 50 ms make the 200
  // ms. The copied DETAIL is another array with the same JSON text, so it replaces the first entry
  // instead of adding one.
  enqueue(DETAIL);
  vi.advanceTimersByTime(150);
  enqueue(LISTS);
  enqueue([...DETAIL]);
  expect(refreshed).not.toHaveBeenCalled();
  vi.advanceTimersByTime(50);
  expect(refreshed.mock.calls).toEqual([[{ queryKey: DETAIL }], [{ queryKey: LISTS }]]);

  // Clearing drops the key together with its timer, so the count stays at the two calls made
  // before.
  enqueue(DETAIL);
  clear();
  vi.advanceTimersByTime(1_000);
  expect(refreshed).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
