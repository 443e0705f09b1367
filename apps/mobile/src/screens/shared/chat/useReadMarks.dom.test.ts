import { act, waitFor } from "@testing-library/react";
import { expect, it, vi } from "vitest";
import { answer, asked, ok, render } from "#/testing/hooks";

vi.doMock("@react-navigation/native", () => ({ useIsFocused: () => true }));
const { useMessages } = await import("#/api/chat");
const { useReadMarks } = await import("./useReadMarks");

const id = (n: number) => `0b0e2f30-0000-4000-8000-00000000000${n}`;
const [TASK, ME, OTHER] = [id(1), id(2), id(3)];
const READ = `POST /tasks/${TASK}/messages/read`;

it("a lost read mark is sent again, even if the chat has nothing new", async () => {
  const at = "2020-01-01T09:00:00Z";
  const message = {
    id: id(4),
    taskId: TASK,
    messageType: "text",
    senderId: OTHER,
    body: "Жду",
    antifraudMasked: false,
    isRead: false,
    createdAt: at,
    sentAt: at,
  };
  const marks = ["drop", ok({ updated: 1 })] as const;
  let tries = 0;
  answer({
    [`GET /tasks/${TASK}/messages`]: ok({ items: [message], hasMore: false }),
    [`GET /tasks/${TASK}/messages/unread-count`]: ok({ count: 1 }),
    [READ]: () => marks[tries++] ?? "drop",
  });
  const chat = render(() => {
    const messages = useMessages(TASK);
    useReadMarks(TASK, ME, messages.data?.pages, messages.dataUpdatedAt);
    return messages;
  });
  const sent = () => asked().filter((each) => each === READ).length;
  await waitFor(() => expect(sent()).toBe(1));
  await waitFor(async () => {
    await act(() => chat.current.refetch());
    expect(sent()).toBe(2);
  });
});
