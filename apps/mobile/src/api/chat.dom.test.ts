/*
 * Runs the chat hooks against scripted replies and checks what ends up in the query cache and the
 * outbox. A typical test sets the replies by method and address, opens the chat of one task, sends
 * or reads on, and compares the cached pages. Several tests hinge on order: a reading that
 * overlaps a sending, a receipt that overtakes the answer, a message that comes late. The outbox
 * and the signed-in user live in stores outside the cache, so they are set anew before each test.
 */
import type { Message } from "@quorvel/contract/chat";
import { act, waitFor } from "@testing-library/react";
import { beforeEach, describe, expect, it } from "vitest";
import { answer, asked, cache, ok, origin, render, run } from "#/testing/hooks";

const { useOutbox } = await import("#/session/outbox");
const { useAuthStore } = await import("#/session/session");
const { persistOfflineMedia } = await import("#/session/offlineMedia");
const { useMessages, useSendChatMedia, useSendText } = await import("./chat");
const { _addPendingReadMark, receiveMessage } = await import("./chatCache");

const id = (n: number) => `0b0e2f30-0000-4000-8000-00000000000${n}`;
const [TASK, ME, OTHER, CLIENT_ID, SERVER_ID] = [id(1), id(2), id(3), id(4), id(5)];
const MESSAGES = `/tasks/${TASK}/messages`;

const message = (number: number, sentAt: string) => ({
  id: id(number),
  taskId: TASK,
  messageType: "text",
  senderId: OTHER,
  body: "Здравствуйте",
  antifraudMasked: false,
  isRead: true,
  createdAt: "2020-01-01T09:00:00Z",
  sentAt,
});
const earlier = message(6, "2020-01-01T10:00:00Z");
const page = (...items: unknown[]) => ok({ items, hasMore: false });
const taken = ok({
  messageId: SERVER_ID,
  createdAt: "2020-01-01T11:00:00Z",
  antifraudMasked: false,
});
const text = { body: "Выезжаю", clientMessageId: CLIENT_ID };

/**
 * Has to equal the key the hooks use for this task, because the tests read and fill the cache
 * directly.
 */
const CHAT = ["messages", "list", TASK];
/**
 * Joins the pages as they are cached, the newest page first and each with its oldest message
 * first. With two pages the result is therefore not in order of time.
 */
const shown = () =>
  cache.getQueryData<{ pages: { items: unknown[] }[] }>(CHAT)?.pages.flatMap(({ items }) => items);

async function openChat() {
  const chat = render(() => useMessages(TASK));
  await waitFor(() => expect(chat.current.isSuccess).toBe(true));
}

/**
 * A promise that is opened from outside, to hold one request back until another has finished. The
 * promise runs its callback at once, so the returned open is already the real one.
 */
function gate() {
  let open = () => {};
  const opened = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { opened, open };
}

beforeEach(() => {
  useOutbox.setState({ items: [] });
  useAuthStore.setState({ userId: ME });
});

describe("a text", () => {
  it("is saved before it goes out, and then gets the server's id", async () => {
    let meanwhile: unknown;
    const reply = () => {
      // Looks into the outbox while the request is still unanswered, which shows that the text was
      // stored before it went out.
      meanwhile = useOutbox.getState().items;
      // The other party reads the message before its sender gets the answer.
      _addPendingReadMark(TASK, SERVER_ID);
      return taken;
    };
    answer({ [`GET ${MESSAGES}`]: page(earlier), [`POST ${MESSAGES}`]: reply });
    await openChat();
    await run(() => useSendText(TASK), text);
    expect(meanwhile).toMatchObject([{ kind: "chat.text", payload: text, state: "syncing" }]);
    expect(useOutbox.getState().items).toEqual([]);
    // The message is read from the start, because adding it uses up the mark that was left under
    // the server's id.
    expect(shown()).toMatchObject([earlier, { id: SERVER_ID, body: "Выезжаю", isRead: true }]);
  });

  it.each(["before", "after"])(
    "stays when a refresh that misses it ends %s sending",
    async (when) => {
      // What the server holds. With "before", the sending waits until the refresh has ended, and
      // the answer then adds the text. With "after", the refresh is held until the text is in the
      // chat, and its old answer must not remove it.
      const known: unknown[] = [earlier];
      const refreshed = gate();
      const sent = gate();
      let reads = 0;
      answer({
        async [`GET ${MESSAGES}`]() {
          // Copied before the wait, so a delayed reading answers with what was known when it was
          // asked, without the new text.
          const items = [...known];
          reads += 1;
          // The first reading opens the chat and the second is the refresh. A later one must pass
          // freely, as it brings the chat up to date.
          if (reads === 2 && when === "after") await sent.opened;
          return page(...items);
        },
        async [`POST ${MESSAGES}`]() {
          if (when === "before") await refreshed.opened;
          known.push({ ...message(5, "2020-01-01T11:00:00Z"), senderId: ME, body: text.body });
          return taken;
        },
      });
      await openChat();
      const refresh = cache.refetchQueries({ queryKey: CHAT }).then(refreshed.open);
      await run(() => useSendText(TASK), text);
      sent.open();
      await act(() => refresh);
      // Adding a message during a reading starts another one, so the check waits until none is
      // left.
      await waitFor(() => expect(cache.isFetching()).toBe(0));
      expect(shown()).toMatchObject([earlier, { id: SERVER_ID, senderId: ME }]);
    },
  );

  it("doesn't count as the whole chat when the chat couldn't be read before", async () => {
    const sent = { ...message(5, "2020-01-01T11:00:00Z"), senderId: ME };
    answer({ [`GET ${MESSAGES}`]: { status: 400, body: {} }, [`POST ${MESSAGES}`]: taken });
    const chat = render(() => useMessages(TASK));
    await waitFor(() => expect(chat.current.isError).toBe(true));
    // From here on the chat can be read. The failed reading left a query without data, so sending
    // has to cause a new reading, or the chat would seem to hold the sent text alone.
    answer({ [`GET ${MESSAGES}`]: page(earlier, sent), [`POST ${MESSAGES}`]: taken });
    await run(() => useSendText(TASK), text);
    await waitFor(() => expect(shown()).toEqual([earlier, sent]));
  });

  it("waits in the outbox without a network", async () => {
    answer({ [`GET ${MESSAGES}`]: page(earlier), [`POST ${MESSAGES}`]: "drop" });
    await openChat();
    await expect(run(() => useSendText(TASK), text)).rejects.toThrow("queued-offline");
    expect(useOutbox.getState().items).toMatchObject([{ payload: text, state: "queued" }]);
  });

  it("doesn't bring back a chat that has left the cache, after a sign-out for example", async () => {
    const reply = () => {
      // Empties the cache while the answer is on its way. With no cached chat left, the answer
      // must not create one.
      cache.getQueryCache().clear();
      return taken;
    };
    answer({ [`POST ${MESSAGES}`]: reply });
    await run(() => useSendText(TASK), text);
    expect(shown()).toBeUndefined();
  });

  it("fails and leaves the outbox when the server refuses it", async () => {
    const refusal = { status: 409, body: { code: "CHAT_CLOSED" } };
    answer({ [`GET ${MESSAGES}`]: page(earlier), [`POST ${MESSAGES}`]: refusal });
    await openChat();
    await expect(run(() => useSendText(TASK), text)).rejects.toMatchObject({ code: "CHAT_CLOSED" });
    // A refused text is dropped, while one that met no network stays queued.
    expect(useOutbox.getState().items).toEqual([]);
  });
});

it("shows a photo that the server has, even if the chat can't be read again", async () => {
  // The first reading works and the one after the sending is refused. Anything later finds no
  // reply left and is dropped.
  const reads = [page(earlier), { status: 400, body: {} }];
  const slot = { uploadUrl: `${origin}/store`, s3Key: "key", expiresAt: "2030-01-01T10:00:00Z" };
  answer({
    [`GET ${MESSAGES}`]: () => reads.shift() ?? "drop",
    [`POST ${MESSAGES}/photo/presign`]: ok(slot),
    "PUT /store": { status: 200 },
    [`POST ${MESSAGES}/photo/finalize`]: taken,
  });
  await openChat();
  const uri = await persistOfflineMedia("data:image/jpeg,photo");
  const photo = { uri, mimeType: "image/jpeg", width: 4, height: 3 } as const;
  const payload = { ...photo, clientMessageId: CLIENT_ID };
  await run(() => useSendChatMedia(TASK), { kind: "chat.photo", taskId: TASK, payload });
  // Wait until the refused reading was asked for. Otherwise the photo might be there merely
  // because nothing had been read since.
  await waitFor(() => expect(reads).toEqual([]));
  expect(shown()).toMatchObject([earlier, { id: SERVER_ID, messageType: "photo", senderId: ME }]);
});

it("sorts a message that waited for the network by the time it was written", () => {
  const said = (n: number) => message(n, `2020-01-01T10:0${n}:00Z`) as Message;
  const pages = [
    [5, 6],
    [2, 3],
  ].map((page) => ({ items: page.map(said), hasMore: true }));
  cache.setQueryData(CHAT, { pages, pageParams: [undefined, "cursor"] });
  // Nothing on the first page is older than 10:04, so the message goes to the second page, behind
  // 2 and 3.
  receiveMessage(cache, said(4));
  // Older than everything loaded while more pages exist, so it is left out and comes with the next
  // page.
  receiveMessage(cache, said(1));
  expect(shown()).toEqual([5, 6, 2, 3, 4].map(said));
});

it("reads older pages from the oldest message on", async () => {
  const pages = [
    { items: [message(7, ""), earlier], hasMore: true },
    { items: [], hasMore: true },
  ];
  answer({ [`GET ${MESSAGES}`]: () => ok(pages.shift()) });
  const chat = render(() => useMessages(TASK));
  await waitFor(() => expect(chat.current.hasNextPage).toBe(true));
  await act(() => chat.current.fetchNextPage());
  // The cursor is 09:00, the creation time of the first message on the page, and not 10:00, when
  // the other one was sent.
  expect(asked()).toEqual([
    `GET ${MESSAGES}?limit=30`,
    `GET ${MESSAGES}?limit=30&before=2020-01-01T09%3A00%3A00Z`,
  ]);
  // The second page claims that more follows but is empty, so it gives no message to go on from,
  // and paging ends.
  await waitFor(() => expect(chat.current.hasNextPage).toBe(false));
});

it("reads new messages in one request, however many older pages are loaded", async () => {
  const said = (n: number) => message(n, `2020-01-01T10:0${n}:00Z`);
  const bodies: unknown[] = [
    { items: [said(3), said(4)], hasMore: true },
    { items: [said(1), said(2)], hasMore: false },
    { items: [said(4), said(5)], hasMore: true },
  ];
  answer({ [`GET ${MESSAGES}`]: () => ok(bodies.shift()) });
  const chat = render(() => useMessages(TASK));
  await waitFor(() => expect(chat.current.hasNextPage).toBe(true));
  await act(() => chat.current.fetchNextPage());
  await act(() => cache.invalidateQueries({ queryKey: CHAT }));
  // Two requests loaded the pages and one refreshed them. Reading both pages again would have made
  // four.
  expect(asked()).toHaveLength(3);
  // Message 4 is in the old and the new answer but appears once. Message 5 joins the newest page,
  // and the older page stays loaded.
  expect(shown()).toEqual([3, 4, 5, 1, 2].map(said));
});
