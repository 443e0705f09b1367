/*
 * Checks the outbox, the stored list of actions that wait to be sent, by running the application
 * on a test phone against a server that the tests control. `launch` starts the application anew
 * while `localStorage` stays, which stands for a killed process or an update. The first group is
 * about the list itself: its order, its storage and entries it can't read. In the second, two
 * people share the phone: requests are held with `control.intercept`, the user changes, and
 * `letGo` releases the answer, to see that nothing is sent or finished for the wrong person.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from "vitest";
import { type Phone, startWithPhone } from "#/testing/phone";
import { ANNA, HOME, IGOR } from "#/testing/sandbox";
import type { OutboxAction } from "./outbox";

const { control, launch, disk, close } = await startWithPhone();
afterAll(close);

/**
 * Each action has an entry of its own, so a test can spoil one and leave the others intact.
 */
const stored = (id: string) => `offline-outbox/item/${id}`;
/** Changes an item on the disk while the application isn't running. */
const rewrite = (id: string, old: string, text: string) =>
  localStorage.setItem(stored(id), (localStorage.getItem(stored(id)) ?? "").replace(old, text));
let phone: Phone;
let taskId: string;
beforeEach(async () => {
  // Comes first: a test that failed halfway may have left a frozen clock or a storage that refuses
  // to write, and the next launch would run with it.
  vi.restoreAllMocks();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.clear();
  ({ taskId } = await control.addTask({ customer: ANNA, performer: IGOR }));
  phone = await launch();
});

const arrival = (): OutboxAction => ({ kind: "task.arrive", taskId, payload: { location: HOME } });
const trail = (): OutboxAction => ({
  kind: "gps.trail",
  taskId,
  payload: { points: [{ ...HOME, recordedAt: new Date().toISOString() }] },
});
/**
 * Reads `phone` at every call, as the tests replace it when they launch again.
 */
const kinds = () => phone.outbox().items.map(({ kind }) => kind);

describe("the list", () => {
  it("gives what is due by priority and age", () => {
    const now = Date.now();
    // With the clock standing still all five actions have the same time, so the arrivals can only
    // be told apart by the order in which they were added.
    vi.spyOn(Date, "now").mockReturnValue(now);
    const { enqueue, patch, syncable } = phone.outbox();
    const [late, first, second, refused, gps] = [
      enqueue(arrival()),
      enqueue(arrival()),
      enqueue(arrival()),
      enqueue(arrival()),
      enqueue(trail()),
    ];
    // A failed action waits for its retry time, here one second ahead. A conflicted one isn't due
    // at all, whatever the time.
    patch(late.id, { state: "failed", nextRetryAt: now + 1_000 });
    patch(refused.id, { state: "conflicted" });
    const due = () => syncable().map(({ id }) => id);
    // The trail was added last but goes first: priority counts before age.
    expect(due()).toEqual([gps.id, first.id, second.id]);
    vi.mocked(Date.now).mockReturnValue(now + 1_000);
    // An action is due at exactly its retry time, and then takes its old place before the younger
    // arrivals.
    expect(due()).toEqual([gps.id, late.id, first.id, second.id]);
  });

  it("keeps the order of what was done when the clock is set back", () => {
    const now = Date.now();
    vi.spyOn(Date, "now").mockReturnValue(now);
    const first = phone.outbox().enqueue(arrival());
    // The second action now bears a time one hour before the first, yet must stay behind it.
    vi.mocked(Date.now).mockReturnValue(now - 3_600_000);
    const second = phone.outbox().enqueue(arrival());
    expect(phone.outbox().syncable()).toEqual([first, second]);
    // The recorded time remains what the clock said, so the order can't be derived from it.
    expect(Date.parse(second.clientRecordedAt)).toBe(now - 3_600_000);
  });

  it("counts a refused action neither as pending nor as lost", () => {
    const { enqueue, patch, hasPending, conflictedCount } = phone.outbox();
    const { id } = enqueue(arrival());
    // A failed action will be tried again and so is still pending; once conflicted, it is counted
    // separately.
    patch(id, { state: "failed" });
    expect(hasPending("task.arrive", taskId)).toBe(true);
    patch(id, { state: "conflicted" });
    expect(hasPending("task.arrive", taskId)).toBe(false);
    expect(conflictedCount()).toBe(1);
  });

  it("survives a killed process, also in the middle of a request", async () => {
    const { enqueue, begin } = phone.outbox();
    const item = enqueue(arrival());
    // Marks the action as being sent. After the launch it equals the item as it was queued, so an
    // interrupted request doesn't block it.
    begin(item.id);
    const next = enqueue(trail());
    phone = await launch();
    expect(phone.outbox().items).toEqual([item, next]);
  });

  it("refuses an action that cannot be written down", () => {
    // Only the first write fails. The caller must get the error, and the list must not show an
    // action that a restart would lose.
    vi.spyOn(Storage.prototype, "setItem").mockImplementationOnce(() => {
      throw new Error("disk full");
    });
    expect(() => phone.outbox().enqueue(arrival())).toThrow("disk full");
    expect(phone.outbox().items).toEqual([]);
  });

  it("makes up for what the disk refused for a while", async () => {
    const { enqueue, remove } = phone.outbox();
    const [recorded, sent] = [enqueue(arrival()), enqueue(arrival())];
    // Only `setItem` fails from here on; `removeItem` still works.
    const write = vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
      throw new Error("disk full");
    });
    remove(sent.id);
    phone = await launch();
    // The action that was sent must not come back after a restart, or it would be sent twice.
    expect(phone.outbox().items).toEqual([recorded]);
    // The second argument takes the place of the removed action. It can't be written yet, so at
    // first it exists in memory only.
    phone.outbox().remove(recorded.id, { kind: "task.confirm", taskId, payload: {} });
    write.mockRestore();
    // The first write that succeeds must also bring the earlier change to the disk; the launch
    // that follows reads both from there.
    phone.outbox().enqueue(trail());
    phone = await launch();
    // `items` has the order in which things were done, whereas `syncable` would put the trail
    // first.
    expect(kinds()).toEqual(["task.confirm", "gps.trail"]);
  });

  it("takes no text for the address of a photo", async () => {
    // The text looks like the address of an offline copy, and its ".." would lead to the directory
    // above. Once the message is sent, a cleanup that searched every field for addresses would try
    // to delete that.
    const payload = { body: "file:///offline-media/..", clientMessageId: crypto.randomUUID() };
    await phone.signIn(IGOR);
    phone.outbox().enqueue({ kind: "chat.text", taskId, payload });
    const remove = vi.spyOn(disk, "delete");
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    expect(remove).not.toHaveBeenCalled();
  });

  it("finds its photos after the application has moved", async () => {
    const uri = await phone.photo();
    const { id } = phone.outbox().enqueue({ kind: "task.selfie", taskId, payload: { uri } });
    // Gives the stored address another document directory, as an update of the application may do.
    // The launch must translate it to today's.
    rewrite(id, "file:///documents", "file:///before/it");
    phone = await launch();
    expect(phone.outbox().items).toMatchObject([{ payload: { uri } }]);
  });

  it("keeps what another version of the application left", async () => {
    await phone.signIn(IGOR);
    const { id } = phone.outbox().enqueue(arrival());
    const damaged = phone.outbox().enqueue(arrival());
    // Stands for an action from a version that knows more kinds than this one.
    rewrite(id, "task.arrive", "task.teleport");
    // Without its first brace the entry is no longer JSON. It doesn't appear in the list, and must
    // not keep the other entry from being read.
    rewrite(damaged.id, "{", "");
    phone = await launch();
    const conflict = { id, state: "conflicted", conflictReason: "UNKNOWN_KIND" };
    expect(phone.outbox().items).toMatchObject([{ ...conflict, kind: "unknown" }]);

    // Even when queued again by hand, the action can't be sent by this version and returns to its
    // conflict.
    phone.outbox().patch(id, { state: "queued" });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([conflict]);

    // The kind is known again, as after an update. The payload must come back complete, so the
    // entry has to keep what this version couldn't read.
    rewrite(id, "task.teleport", "task.arrive");
    phone = await launch();
    expect(phone.outbox().items).toMatchObject([
      { kind: "task.arrive", payload: { location: HOME } },
    ]);
  });

  it("is shared by two windows of one browser", async () => {
    // Both windows use the same `localStorage`. Neither is launched again below, so each has to
    // notice what the other wrote.
    const other = await launch();
    const first = phone.outbox().enqueue(arrival());
    const second = other.outbox().enqueue(trail());
    phone.outbox().remove(first.id);
    other.outbox().patch(second.id, { state: "failed" });
    expect(phone.outbox().syncable()).toMatchObject([{ id: second.id, state: "failed" }]);
    expect(phone.outbox().items).toEqual(other.outbox().items);
  });

  it("writes only what changes, and leaves nothing behind", () => {
    const items = Array.from({ length: 50 }, () => phone.outbox().enqueue(arrival()));
    const write = vi.spyOn(Storage.prototype, "setItem");
    for (const { id } of items) phone.outbox().patch(id, { retries: 1 });
    // Fifty changes make fifty writes of items, one for each. Were every item written at each
    // change, there would be 2,500.
    expect(write.mock.calls.filter(([entry]) => entry.includes("/item/"))).toHaveLength(50);
    phone.outbox().remove(items[0]?.id ?? "", trail());
    for (const { id } of phone.outbox().items) phone.outbox().remove(id);
    // Only the entry of the list itself remains, and none for an item, including the one that
    // replaced the first.
    expect(Object.keys(localStorage)).toEqual(["offline-outbox/offline-outbox"]);
  });
});

describe("two people with one phone", () => {
  // The tokens with which actions reached the server, in the order of the requests: they show in
  // whose name each was sent.
  const senders = async () =>
    (await control.requests({ method: "POST", path: "/tasks/:id/*" })).items.map(
      ({ headers }) => headers.authorization,
    );

  it("see, count and send only their own actions", async () => {
    // Added before anybody has signed in; it goes to the person who signs in next, as the list
    // further down shows.
    phone.outbox().enqueue(trail());
    await phone.signIn(IGOR);
    phone.outbox().enqueue(arrival());
    await phone.session().logout();

    await phone.signIn(ANNA);
    expect(kinds()).toEqual([]);
    // Anna's pass runs while Igor's actions are still stored. They must neither be sent with her
    // token nor disappear.
    await phone.runSyncOnce();
    phone.outbox().enqueue({ kind: "task.confirm", taskId, payload: {} });
    phone = await launch();
    expect(kinds()).toEqual(["task.confirm"]);
    await phone.session().logout();

    await phone.signIn(IGOR);
    expect(kinds()).toEqual(["gps.trail", "task.arrive"]);
    // Forgets the requests made so far, so that the senders below are those of Igor's pass alone.
    await control.forgetRequests();
    await phone.runSyncOnce();
    expect(kinds()).toEqual([]);
    const own = `Bearer ${phone.session().tokens?.accessToken}`;
    expect(await senders()).toEqual([own, own]);

    await phone.session().logout();
    await phone.signIn(ANNA);
    // Igor's pass has emptied his own list and left Anna's action waiting.
    expect(kinds()).toEqual(["task.confirm"]);
  });

  it("do not send for each other when the phone changes hands during a request", async () => {
    await phone.signIn(IGOR);
    phone.outbox().enqueue(trail());
    phone.outbox().enqueue(arrival());
    await control.forgetRequests();
    // The trail has priority, so it is the request that is held while the arrival still waits
    // behind it.
    await control.intercept({ path: "/tasks/:id/gps-trail", held: true });
    const pass = phone.runSyncOnce();
    // The user may change only once the request has reached the server; before that, the test
    // would prove nothing.
    await vi.waitFor(async () => expect(await senders()).toHaveLength(1));
    await phone.session().logout();
    await phone.signIn(ANNA);
    await control.letGo();
    await pass;
    // Still one request: the pass that Igor began must not go on to his arrival with Anna's token.
    expect(await senders()).toHaveLength(1);
    expect(kinds()).toEqual([]);

    await phone.session().logout();
    await phone.signIn(IGOR);
    // The answer came when Igor was gone, so it didn't settle his action, and both are queued as
    // before.
    expect(phone.outbox().items).toMatchObject([{ state: "queued" }, { state: "queued" }]);
    await phone.runSyncOnce();
    // The trail goes out again although the server has seen it before, and must still be there
    // only once.
    expect((await control.task({ taskId })).trail).toHaveLength(1);
  });

  it("keep their photos when the phone changes hands before the answer", async () => {
    await phone.signIn(IGOR);
    const photo = { uri: await phone.photo(), clientMessageId: crypto.randomUUID() };
    const payload = { ...photo, mimeType: "image/jpeg", width: 4, height: 3 } as const;
    phone.outbox().enqueue({ kind: "chat.photo", taskId, payload });
    await control.forgetRequests();
    // Holds the last step: the picture is uploaded by then, but the action isn't finished.
    await control.intercept({ path: "/tasks/:id/messages/photo/finalize", held: true });
    const pass = phone.runSyncOnce();
    // The second POST is the held one; the first came before the upload.
    await vi.waitFor(async () => expect(await senders()).toHaveLength(2));
    // Signs in without a logout before it, so one user directly replaces the other.
    await phone.signIn(ANNA);
    await control.letGo();
    await pass;

    phone = await launch();
    await phone.signIn(IGOR);
    // Igor's action is completed only now, so his photo had to outlast Anna's session and a
    // restart.
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it.each([
    [
      "has signed out",
      async () => {
        await phone.session().logout();
        const { setBearerToken } = await import("#/api/request/client");
        // The next sign-in is under way: it has a token already, but no user yet.
        setBearerToken((await control.signIn({ phone: ANNA })).accessToken);
      },
    ],
    ["was replaced", () => phone.signIn(ANNA)],
  ])("do not finish what somebody who %s began", async (_, leave) => {
    await phone.signIn(IGOR);
    const photo = { uri: await phone.photo(), clientMessageId: crypto.randomUUID() };
    const payload = { ...photo, mimeType: "image/jpeg", width: 4, height: 3 } as const;
    phone.outbox().enqueue({ kind: "chat.photo", taskId, payload });
    await control.forgetRequests();
    // Holds the upload itself, which lies between the two POST requests of a photo.
    await control.intercept({ method: "PUT", path: "/objects/*", held: true });
    const pass = phone.runSyncOnce();
    const uploads = async () => (await control.requests({ method: "PUT" })).items;
    await vi.waitFor(async () => expect(await uploads()).toHaveLength(1));
    await leave();
    await control.letGo();
    await pass;
    // Only the request before the upload was made. The one that would finish the message must not
    // follow under another person's token.
    expect((await senders()).length).toBe(1);
    await phone.signIn(IGOR);
    expect(phone.outbox().items).toMatchObject([{ kind: "chat.photo", state: "queued" }]);
  });

  it.each([
    ["has signed out", () => phone.session().logout()],
    ["was replaced", () => phone.signIn(ANNA)],
  ])("find no photo of a form that somebody who %s never sent", async (_, leave) => {
    await phone.signIn(IGOR);
    // Both photos are on the disk, but only the first belongs to an action in the outbox.
    const [sent, unsent] = [await phone.photo("sent"), await phone.photo("unsent")];
    phone.outbox().enqueue({ kind: "task.selfie", taskId, payload: { uri: sent } });
    // The form itself was last open before the application was started anew.
    phone = await launch();
    await leave();
    // The test has to wait, as the files are deleted in the background. A photo that no action
    // refers to must not be left for the next user.
    await vi.waitFor(async () => expect(await disk.exists(unsent)).toBe(false));
    await phone.signIn(IGOR);
    expect(phone.outbox().items).toMatchObject([{ payload: { uri: sent } }]);
    expect(await disk.exists(sent)).toBe(true);
  });

  it("lose only the actions of the one whose account is deleted", async () => {
    const igor = await phone.signIn(IGOR);
    const uri = await phone.photo();
    phone.outbox().enqueue({ kind: "task.selfie", taskId, payload: { uri } });
    await phone.session().logout();
    await phone.signIn(ANNA);
    phone.outbox().enqueue({ kind: "task.confirm", taskId, payload: {} });

    // Igor's actions are deleted by his id while Anna is signed in, so the current user must not
    // decide whose list is emptied.
    phone.forgetOutboxOf(igor.id);
    // The photo goes with the action that referred to it; nobody else could use or delete it
    // later.
    await vi.waitFor(async () => expect(await disk.exists(uri)).toBe(false));
    expect(kinds()).toEqual(["task.confirm"]);
    await phone.session().logout();
    await phone.signIn(IGOR);
    expect(kinds()).toEqual([]);
  });
});
