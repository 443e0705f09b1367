/*
 * Tests how the chat's view develops over successive refreshes: which entries keep their identity,
 * key and place, and which photo address is drawn or opened. `opened` carries the view from one
 * `read` to the next, so the order of the reads is part of each test. Entries come back newest
 * first, while the messages passed in are oldest first.
 */
import type { Message, PhotoMessage } from "@quorvel/contract/chat";
import { expect, test } from "vitest";
import { addressOf, type ChatEntry, nextView, openedView } from "./chatList";

const sentAt = "2026-03-02T09:00:00.000Z";
/**
 * Messages share this one time unless a test overrides it, so among arrived messages their place
 * in the array decides the order.
 */
const common = { taskId: "task", isRead: false, createdAt: sentAt, sentAt };
const text = (id: string, senderId: string): Message => ({
  ...common,
  messageType: "text",
  id,
  senderId,
  body: id,
  antifraudMasked: false,
});
/**
 * The id is fixed and only the query of the addresses varies, so two calls give two signed
 * versions of the same photo.
 */
const photo = (signature: string): PhotoMessage => ({
  ...common,
  messageType: "photo",
  id: "photo",
  senderId: "igor",
  mediaUrl: `https://files/photo?${signature}`,
  mediaThumbUrl: `https://files/thumb?${signature}`,
  mediaMimeType: "image/jpeg",
  mediaImageWidth: 4,
  mediaImageHeight: 3,
});

/**
 * `chatList` doesn't export the type of an unsent message, so it is taken from the parameters of
 * `nextView`.
 */
type Unsent = Parameters<typeof nextView>[1]["unsent"];

/** Opens a chat with these messages. `read` tells what it draws after a refresh, newest first. */
function opened(...kept: Message[]) {
  // The messages given here only mark their photo addresses as kept on the device. No entries
  // exist until the first `read`.
  let view = openedView([{ items: kept, hasMore: false }]);
  let pages = [{ items: kept, hasMore: false }];
  return {
    addressOf: (shown: PhotoMessage) => addressOf(shown, pages, view),
    read(items: Message[], unsent: Unsent = []): readonly ChatEntry[] {
      pages = [{ items, hasMore: false }];
      view = nextView(view, { me: "anna", pages, unsent });
      // The same data must give the same view: React draws again until nothing changes.
      expect(nextView(view, { me: "anna", pages, unsent })).toBe(view);
      return view.entries;
    },
  };
}

test("a new message redraws only itself and its neighbour, a refresh only visible changes", () => {
  const { read } = opened();
  // "3" is new, and "2" changes because it no longer ends the group. "1" and the day mark stay the
  // same objects.
  const [first, second, third] = [text("1", "igor"), text("2", "igor"), text("3", "igor")];
  const before = read([first, second]);
  const after = read([first, second, third]);
  expect(after.filter((entry) => !before.includes(entry)).map(({ key }) => key)).toEqual([
    "m-3",
    "m-2",
  ]);

  const own = text("4", "anna");
  const drawn = read([first, second, third, own]);
  const isRead = true;
  // Both messages are now read, but only the user's own shows it, so "m-3" keeps its old object.
  const refreshed = read([first, second, { ...third, isRead }, { ...own, isRead }]);
  expect(refreshed.filter((entry) => !drawn.includes(entry)).map(({ key }) => key)).toEqual([
    "m-4",
  ]);
});

test("a photo is loaded once, but never from an address kept since an earlier start", () => {
  const { addressOf, read } = opened(photo("kept"));
  const thumbOf = ([entry]: ReturnType<typeof read>) =>
    entry?.kind === "message" &&
    entry.message.messageType === "photo" &&
    entry.message.mediaThumbUrl;
  read([photo("kept")]);
  // The answer to a read mark may change the message before the chat is refreshed.
  read([{ ...photo("kept"), isRead: true }]);
  // The address drawn so far is in the view's `kept` set, so the refresh replaces it.
  expect(thumbOf(read([photo("fresh")]))).toBe("https://files/thumb?fresh");
  // "fresh" came from a refresh and isn't in `kept`, so it stays while the server signs the photo
  // anew.
  expect(thumbOf(read([photo("later")]))).toBe("https://files/thumb?fresh");
  // Opening the photo looks it up in the current pages by id, and so gets the latest address
  // instead of the drawn one.
  expect(addressOf(photo("fresh"))).toBe("https://files/photo?later");
});

test("refused messages stay in place, waiting ones come last, each day has its mark", () => {
  const at = (sentAt: string, message: Message) => ({ ...message, sentAt });
  const items = [
    at("2026-03-01T09:00:00Z", text("yesterday", "igor")),
    at("2026-03-02T09:00:00Z", text("today", "igor")),
  ];
  // The refused message goes below everything newer, here "today". The waiting one looks only for
  // newer messages of its own sender, finds none and comes first.
  const entries = opened().read(items, [
    { message: at("2026-03-01T10:00:00Z", text("refused", "anna")), delivery: "failed" },
    { message: at("2026-03-01T11:00:00Z", text("waiting", "anna")), delivery: "waiting" },
  ]);
  const keys = entries.map(({ key }) => key);
  expect(keys.filter((key) => key.startsWith("m-"))).toEqual([
    "m-waiting",
    "m-today",
    "m-refused",
    "m-yesterday",
  ]);
  // Four messages and three day marks: the earlier day comes twice, split by "today", and its
  // second mark is keyed by a message to stay unique.
  expect(new Set(keys).size).toBe(7);
});

test("a sent message shows once and keeps its place, even before the answer to it has come", () => {
  const list = opened();
  const message = { ...photo("copy"), id: "written", senderId: "anna" };
  const read = (items: Message[], isAnswered: boolean) =>
    list.read(items, isAnswered ? [] : [{ message, delivery: "waiting" }]);
  // Only the waiting copy is there, so the first entry is that message, and its key is the one to
  // be kept.
  const [written] = read([], false);
  const arrived = { ...photo("server"), senderId: "anna" };
  const reply = { ...text("reply", "igor"), sentAt: "2026-03-02T09:01:00.000Z" };
  // In the first round the outbox still holds the message although the server's copy has arrived.
  // In the second it's gone, and the pairing of ids remembered in the view keeps the key.
  for (const isAnswered of [false, true]) {
    const shown = read([arrived, reply], isAnswered);
    expect(shown).toMatchObject([
      { key: "m-reply" },
      // The server's photo: the copy on the device is deleted together with the outbox entry.
      { key: written?.key, delivery: "sent", message: { mediaUrl: arrived.mediaUrl } },
      { kind: "day" },
    ]);
  }
  // The screen knows the photo by its outbox id while the pages hold the server's, so the lookup
  // must translate. The null address shows that the result comes from the pages.
  expect(list.addressOf({ ...arrived, id: "written", mediaUrl: null })).toBe(arrived.mediaUrl);
});

test("a photo stays where it was written when a later text overtakes it", () => {
  const sentAt = "2026-03-02T09:01:00.000Z";
  const written = [
    { ...photo("copy"), senderId: "anna" },
    { ...text("text", "anna"), createdAt: sentAt, sentAt },
  ];
  const list = opened();
  const keysWith = (arrived: Message[]) => {
    // `includes` compares by identity, so the arrived messages must be the very objects of
    // `written`.
    const waiting = written.filter((message) => !arrived.includes(message));
    const unsent = waiting.map((message) => ({ message, delivery: "waiting" as const }));
    return list.read(arrived, unsent).map(({ key }) => key);
  };
  const before = keysWith([]);
  expect(before.slice(0, 2)).toEqual(["m-text", "m-photo"]);
  // Only the text has arrived. The photo still waits, but the text is newer and from the same
  // sender, so the photo is put after it in the list.
  expect(keysWith(written.slice(1))).toEqual(before);
  expect(keysWith(written)).toEqual(before);
});

test("the same word written twice stays two messages, even if the server rounds their times", () => {
  const said = (id: string, ms: string) => {
    const sentAt = `2026-03-02T09:00:00.${ms}Z`;
    return { ...text(id, "anna"), sentAt, body: "да" } as Message;
  };
  const waiting = [said("one", "100"), said("two", "900")];
  const list = opened();
  const unsent = waiting.map((message) => ({ message, delivery: "waiting" as const }));
  const before = list.read([], unsent).map(({ key }) => key);
  const arrived = [said("server-1", "000"), said("server-2", "000")];
  // Pages are walked newest first: "server-2" pairs with "two", which is then taken, so "server-1"
  // is left with "one". Without that, both could claim the same written message.
  expect(list.read(arrived, unsent.slice(1)).map(({ key }) => key)).toEqual(before);
  expect(list.read(arrived).map(({ key }) => key)).toEqual(before);
});
