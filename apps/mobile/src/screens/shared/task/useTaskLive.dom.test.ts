import type { Message } from "@quorvel/contract/chat";
import { act } from "@testing-library/react";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { answer, asked, cache, ok, render } from "#/testing/hooks";
import type { Answer } from "#/testing/server";
import { TestSocket } from "#/testing/socket";

const { useMessages, useUnreadCount } = await import("#/api/chat");
const { _consumePendingReadMark } = await import("#/api/chatCache");
const { messagesKey } = await import("#/api/keys");
const { useOutbox } = await import("#/session/outbox");
const { useAuthStore } = await import("#/session/session");
const { useLivePosition } = await import("./useLivePosition");
const { useTaskLive } = await import("./useTaskLive");

const TASK = "0b0e8a36-8f5c-4f0e-9a52-1f1b5a1c2d3e";
const ME = "5f0b6f0a-0000-4000-8000-000000000001";
const OTHER = "5f0b6f0a-0000-4000-8000-000000000002";
const counting = `GET /tasks/${TASK}/messages/unread-count`;

const message = (id: number, senderId = OTHER): Message => ({
  id: `5f0b6f0a-0000-4000-8000-00000000010${id}`,
  taskId: TASK,
  isRead: false,
  createdAt: "2026-05-01T10:00:00Z",
  sentAt: "2026-05-01T10:00:00Z",
  messageType: "text",
  senderId,
  body: `Сообщение ${id}`,
  antifraudMasked: false,
});

const send = (event: { type: string; [field: string]: unknown }) =>
  act(async () => TestSocket.last().hear(event));
const shown = () => {
  const chat = cache.getQueryData<{ pages: { items: Message[] }[] }>(messagesKey(TASK));
  return chat?.pages.flatMap(({ items }) => items).map((each) => "body" in each && each.body);
};
const openChat = (...items: Message[]) =>
  cache.setQueryData(messagesKey(TASK), {
    pages: [{ items, hasMore: false }],
    pageParams: [undefined],
  });

beforeEach(() => {
  TestSocket.install();
  useAuthStore.setState({
    tokens: { accessToken: "access", refreshToken: "refresh" },
    user: { id: ME } as never,
  });
  answer({ [counting]: ok({ count: 1 }) });
});
afterEach(() => {
  vi.runOnlyPendingTimers();
});

it("shows each new message once, and reloads the unread counter once for several", async () => {
  openChat(message(1));
  render(() => [useTaskLive(TASK), useUnreadCount(TASK)]);
  await vi.waitFor(() => expect(asked()).toEqual([counting]));

  for (const each of [message(1), message(2), message(2)]) {
    await send({ type: "message", message: each });
  }
  expect(shown()).toEqual(["Сообщение 1", "Сообщение 2"]);
  await send({ type: "message_updated", message: { ...message(1), body: "Исправлено" } });
  expect(shown()).toEqual(["Исправлено", "Сообщение 2"]);
  // Written earlier: this message waited for a network on the other phone.
  await send({ type: "message", message: { ...message(4), sentAt: "2026-05-01T09:00:00Z" } });
  expect(shown()).toEqual(["Сообщение 4", "Исправлено", "Сообщение 2"]);
  await act(() => vi.advanceTimersByTimeAsync(250));
  await vi.waitFor(() => expect(asked()).toEqual([counting, counting]));
});

it("shows what the user writes on another device, but not what this one is sending", async () => {
  openChat(message(1));
  render(() => useTaskLive(TASK));
  const { enqueue, begin, remove } = useOutbox.getState();
  const payload = { body: "Сообщение 2", clientMessageId: ME };
  const clientRecordedAt = message(2).sentAt;
  const { id } = enqueue({ kind: "chat.text", taskId: TASK, payload, clientRecordedAt });
  begin(id);
  await send({ type: "message", message: message(2, ME) });
  await send({ type: "message", message: message(3, ME) });
  expect(shown()).toEqual(["Сообщение 1", "Сообщение 3"]);
  remove(id);
});

it.each([
  ["first read", undefined],
  ["refresh", message(1)],
])("keeps a message that the %s under way doesn't know yet", async (_, known) => {
  const page = (...items: Message[]) => ok({ items, hasMore: false });
  let end = (_answer: Answer) => {};
  const underWay = new Promise<Answer>((resolve) => {
    end = resolve;
  });
  const replies = [underWay, page(message(1), message(2))];
  answer({
    [counting]: ok({ count: 1 }),
    [`GET /tasks/${TASK}/messages`]: () => replies.shift() ?? page(),
  });
  if (known) openChat(known);
  render(() => [useTaskLive(TASK), useMessages(TASK)]);
  void cache.refetchQueries({ queryKey: messagesKey(TASK) });
  await vi.waitFor(() => expect(replies).toHaveLength(1));
  await send({ type: "message", message: message(2) });
  end(page(message(1)));
  await vi.waitFor(() => expect(cache.isFetching()).toBe(0));
  expect(shown()).toEqual(["Сообщение 1", "Сообщение 2"]);
});

it("keeps a read receipt for a message whose id isn't known yet", async () => {
  openChat(message(1, ME));
  render(() => useTaskLive(TASK));
  await send({ type: "message_read", messageIds: [message(1).id, message(4).id] });
  expect(_consumePendingReadMark(TASK, message(1).id)).toBe(false);
  expect(_consumePendingReadMark(TASK, message(4).id)).toBe(true);
});

it("passes positions only to useLivePosition, and drops impossible ones", async () => {
  let draws = 0;
  render(() => {
    draws += 1;
    useTaskLive(TASK);
  });
  const position = render(() => useLivePosition(TASK));
  const fix = { lat: 56.86, lng: 35.9, accuracyM: 12, updatedAt: "2026-05-01T10:00:00Z" };
  await send({ type: "performer_location", ...fix });
  await send({ type: "performer_location", ...fix, lat: "56.9" });
  await send({ type: "performer_location", ...fix, lat: 560 });
  expect(position.current).toEqual(fix);
  expect(draws).toBe(1);
});
