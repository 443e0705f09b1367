/*
 * Runs sync passes of a whole phone against a controllable backend and checks both ends: what
 * stays in the outbox or cache, and which requests arrived in which order. A test usually sets up
 * tasks through control, queues actions, runs one pass or drains the outbox, then compares. The
 * server is shared by the whole file, while beforeEach restores the network, drops intercepts and
 * launches a new phone.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from "vitest";
import type { OutboxAction } from "#/session/outbox";
import { actionsOf, type Phone, startWithPhone } from "#/testing/phone";
import { ANNA, HOME, IGOR } from "#/testing/sandbox";

const { control, launch, disk, close } = await startWithPhone();
afterAll(close);

/**
 * Not a constant, because the first test launches again halfway and the helpers must then act on
 * the new phone.
 */
let phone: Phone;
beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.clear();
  await control.comeBack();
  await control.clearIntercepts();
  phone = await launch();
  await phone.signIn(IGOR);
  // Comes last, so that requests made by the launch and the sign-in don't show up in the lists
  // that the tests compare.
  await control.forgetRequests();
});

const requests = async () => (await control.requests({})).items;
/**
 * The signed-in user is the performer unless a test swaps the roles, as the first one does for the
 * task that it confirms and reviews.
 */
const addTask = async (more: Partial<Parameters<typeof control.addTask>[0]> = {}) =>
  (await control.addTask({ customer: ANNA, performer: IGOR, ...more })).taskId;
const text = (taskId: string, body: string): OutboxAction => ({
  kind: "chat.text",
  taskId,
  payload: { body, clientMessageId: crypto.randomUUID() },
});

const sentTo = async (taskId: string) =>
  actionsOf((await requests()).filter(({ path }) => path.includes(taskId)));

/** Lets passes run as the application does, until one of them sends nothing. */
async function drain() {
  // The count is of items that left the outbox, so some may remain when the loop ends, such as
  // conflicted ones. One pass may not be enough: it works through a list taken at its start, and
  // photos that follow a record become an item only later.
  while ((await phone.runSyncOnce()) > 0);
}

describe("after a day without a network", () => {
  it("every kind of action arrives once, in order, with its photos", async () => {
    const cargo = await addTask({ withRoute: true });
    const [first, second] = (await control.task({ taskId: cargo })).route;
    const plain = await addTask();
    await control.requestSelfie({ taskId: plain });
    const ordered = await addTask({ customer: IGOR, performer: ANNA, status: "pending_review" });
    await control.goDown();

    const at = new Date().toISOString();
    const photos = async () => [await phone.photo(), await phone.photo()];
    // Damage decides about photos: a damaged fact brings two pending ones, so a photo item follows
    // its record, while an undamaged one has an empty list and photosToFollow gives nothing.
    const fact = async (seq: number, kind: "received" | "delivered", damaged: boolean) => ({
      id: crypto.randomUUID(),
      kind,
      seq,
      clientRecordedAt: at,
      location: HOME,
      places: 1,
      condition: damaged ? "cargo_damaged" : "no_visible_damage",
      remarks: damaged ? "Царапина" : null,
      photos: [],
      photosExpected: damaged,
      pendingPhotoUris: damaged ? await photos() : [],
    });
    const media = async () => ({ uri: await phone.photo(), clientMessageId: crypto.randomUUID() });
    // The order here is not the order of arrival: the chat photo is queued first but expected near
    // the end, and the trail is queued last but expected first.
    const actions: OutboxAction[] = [
      {
        kind: "chat.photo",
        taskId: plain,
        payload: { ...(await media()), mimeType: "image/jpeg", width: 4, height: 3 },
      },
      {
        kind: "chat.voice",
        taskId: plain,
        payload: { ...(await media()), mimeType: "audio/mp4", durationSeconds: 2 },
      },
      text(plain, "Я на месте"),
      { kind: "task.review", taskId: ordered, payload: { rating: 5 } },
      { kind: "task.selfie", taskId: plain, payload: { uri: await phone.photo() } },
      {
        kind: "task.route.arrive",
        taskId: cargo,
        payload: {
          seq: 1,
          location: first?.location ?? HOME,
          startTask: true,
          photos: [],
          pendingPhotoUris: await photos(),
        },
      },
      { kind: "task.cargo", taskId: cargo, payload: await fact(1, "received", true) },
      {
        kind: "task.route.arrive",
        taskId: cargo,
        payload: { seq: 2, location: second?.location ?? HOME, photos: [] },
      },
      { kind: "task.cargo", taskId: cargo, payload: await fact(2, "delivered", false) },
      {
        kind: "task.incident",
        taskId: cargo,
        payload: { id: crypto.randomUUID(), reason: "breakdown", pendingPhotoUris: await photos() },
      },
      {
        kind: "task.complete",
        taskId: cargo,
        payload: { completionPhotos: [], pendingPhotoUris: await photos() },
      },
      { kind: "task.arrive", taskId: plain, payload: { location: HOME } },
      { kind: "task.confirm", taskId: ordered, payload: {} },
      { kind: "gps.trail", taskId: cargo, payload: { points: [{ ...HOME, recordedAt: at }] } },
    ];
    for (const action of actions) phone.outbox().enqueue(action);
    await phone.runSyncOnce();
    const before = phone.outbox().items;
    // A request without an answer leaves its item queued and ends the pass, so being offline must
    // turn nothing into "failed" or "conflicted".
    expect(before.map(({ state }) => state)).toEqual(actions.map(() => "queued"));

    phone = await launch();
    // The outbox has to survive a restart of the application unchanged, before any of it is sent.
    expect(phone.outbox().items).toEqual(before);
    await control.comeBack();
    await control.forgetRequests();
    await drain();

    expect(phone.outbox().items).toEqual([]);
    // Fourteen actions give seventeen names: the first arrival on the route also starts its task,
    // and the damaged cargo and the incident each come a second time with their photos. The
    // completion waits until both of those are through.
    expect(actionsOf(await requests())).toEqual([
      "gps-trail",
      "start",
      "route/1/arrive",
      "route/1/cargo",
      "route/2/arrive",
      "route/2/cargo",
      "incident",
      "start",
      "confirm",
      "selfie-check/submit",
      "messages",
      "review",
      "messages/photo/finalize",
      "messages/voice/finalize",
      "route/1/cargo",
      "incident",
      "complete",
    ]);
    const done = await control.task({ taskId: cargo });
    expect(done.record).toMatchObject({ status: "pending_review" });
    expect(done.record.completionPhotos).toHaveLength(2);
    expect(done.route[0]?.arrivalPhotos).toHaveLength(2);
    // Two facts, not three: the second cargo request added photos to the first fact instead of
    // creating another.
    expect(done.facts.map((each) => each.photos.length)).toEqual([2, 0]);
    expect(done.incidents.map((each) => each.photoUrls.length)).toEqual([2]);
    expect(done.trail).toHaveLength(1);
    const chat = await control.task({ taskId: plain });
    expect(chat.selfie?.status).toBe("pending");
    // Messages without a sender are left out by the empty array, which flatMap drops.
    expect(chat.messages.flatMap((each) => (each.senderId ? each.messageType : []))).toEqual([
      "text",
      "photo",
      "voice",
    ]);
    // Local copies must go together with their items, or sent photos and recordings would pile up
    // on the phone.
    expect(await disk.list(`${disk.documentDir}/offline-media`)).toEqual([]);
  });
});

describe("a pass", () => {
  it("keeps the order of what happened on a task, and holds up no other task", async () => {
    const fields = { completionPhotosRequiredMin: 0 };
    const [held, other] = [await addTask({ fields }), await addTask({ fields })];
    const { enqueue } = phone.outbox();
    for (const taskId of [held, other]) {
      enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
      enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
    }
    // A 500 leads to "serverFailed", which doesn't end the pass, so the other task still goes out
    // in the same one. It sets no nextRetryAt either, so the drain below can try again at once.
    await control.intercept({ path: `/tasks/${held}/start`, answer: { status: 500 } });
    await phone.runSyncOnce();
    const left = () => phone.outbox().items.map(({ taskId, kind }) => [taskId, kind]);
    expect(left().filter(([taskId]) => taskId === held)).toEqual([
      [held, "task.arrive"],
      [held, "task.complete"],
    ]);
    expect(await sentTo(other)).toEqual(["start", "complete"]);
    await drain();
    // The first start is the one answered with 500 and the second is the retry. The completion
    // appears once, as it was held back until the start had left.
    expect(await sentTo(held)).toEqual(["start", "start", "complete"]);
    expect(left()).toEqual([]);
  });

  it("sends a start that was made anew before the report that was written earlier", async () => {
    const taskId = await addTask({ fields: { completionPhotosRequiredMin: 0 } });
    const { enqueue } = phone.outbox();
    // Queued before the start on purpose of the case: what counts is the order in which a task
    // proceeds, not the order of queueing.
    enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
    enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
    await drain();
    expect(await sentTo(taskId)).toEqual(["start", "complete"]);
  });

  it("starts a route anew although what followed its first start was refused", async () => {
    const taskId = await addTask({ withRoute: true });
    const [first, second] = (await control.task({ taskId })).route;
    const { enqueue, patch } = phone.outbox();
    const arrival = (seq: number, location = HOME) => ({ seq, location, photos: [] });
    const kind = "task.route.arrive";
    const later = enqueue({ kind, taskId, payload: arrival(2, second?.location) });
    // A conflicted item waits for the user, so the first drain sends the new start alone; the
    // later arrival goes only after it is set back to "queued".
    patch(later.id, { state: "conflicted" });
    // With startTask this one item makes two requests, "start" and "route/1/arrive".
    const start = { ...arrival(1, first?.location), startTask: true };
    enqueue({ kind, taskId, payload: start });
    await drain();
    patch(later.id, { state: "queued" });
    await drain();
    expect(await sentTo(taskId)).toEqual(["start", "route/1/arrive", "route/2/arrive"]);
  });

  it("sends the others when one request never gets an answer, but the rest do", async () => {
    const taskId = await addTask({ status: "in_progress" });
    const { enqueue } = phone.outbox();
    const points = [{ ...HOME, recordedAt: new Date().toISOString() }];
    enqueue({ kind: "gps.trail", taskId, payload: { points } });
    enqueue({ kind: "gps.trail", taskId, payload: { points } });
    enqueue(text(taskId, "Я на месте"));
    // The limit is far above what three passes can use up, so no trail request is ever answered.
    await control.intercept({ path: "/tasks/:id/gps-trail", drop: "before", times: 100 });
    for (let pass = 0; pass < 3; pass += 1) {
      await phone.runSyncOnce();
      // This is the answered request that tells a stuck group from a dead network. The first pass
      // ends at a trail; the second ends there again although the backend was seen in between,
      // which marks the trails as stuck; the third puts them last, and the text gets through.
      await phone.session().refreshMe();
    }
    expect(phone.outbox().items).toMatchObject([{ kind: "gps.trail" }, { kind: "gps.trail" }]);
  });

  it("calls no report refused that a second tap has sent again with the same photos", async () => {
    const taskId = await addTask({ status: "in_progress" });
    // Both items share this payload and so name the same file: sending the first must not leave
    // the second without its photo or in conflict.
    const payload = { completionPhotos: [], pendingPhotoUris: [await phone.photo()] };
    const { enqueue } = phone.outbox();
    enqueue({ kind: "task.complete", taskId, payload });
    enqueue({ kind: "task.complete", taskId, payload });
    await drain();
    expect(phone.outbox().items).toEqual([]);
  });

  it("leaves out what was removed since it began", async () => {
    const taskId = await addTask();
    const { enqueue, remove } = phone.outbox();
    enqueue(text(taskId, "раз"));
    const second = enqueue(text(taskId, "два"));
    await control.intercept({ path: "/tasks/:id/messages", held: true });
    const pass = phone.runSyncOnce();
    // Waits until the first text has reached the server: by then the pass has taken its list with
    // both texts, so the removal below tests the fresh look that mayGo takes at the outbox.
    await vi.waitFor(async () => expect(await sentTo(taskId)).toHaveLength(1));
    remove(second.id);
    await control.letGo();
    await pass;
    expect(await sentTo(taskId)).toEqual(["messages"]);
  });

  it("leaves no moment in which a task could be reported again", async () => {
    const fields = { completionPhotosRequiredMin: 0 };
    const taskId = await addTask({ status: "in_progress", fields });
    const key = ["tasks", "detail", taskId, "performer"];
    // The network was back for a moment, so the task was read before the report went out.
    const task = { status: "in_progress", startedAt: "2030-01-01T10:00:00Z" };
    phone.queryClient.setQueryData(key, { role: "performer-accepted", task });
    const { enqueue } = phone.outbox();
    enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    // Once the item is gone, only the cache can tell that the report was made. It must show the
    // new status by the time the pass ends, or the stale "in_progress" would offer the report
    // again.
    expect(phone.queryClient.getQueryData(key)).toMatchObject({
      task: { status: "pending_review" },
    });
  });

  it("shows an arrival at once and asks for the task anew when all of it is through", async () => {
    const taskId = await addTask({ withRoute: true, status: "in_progress" });
    const { route } = await control.task({ taskId });
    const key = ["tasks", taskId, "route"];
    phone.queryClient.setQueryData(key, { points: route });
    const refreshed = vi.spyOn(phone.queryClient, "invalidateQueries");
    const { enqueue } = phone.outbox();
    enqueue({ kind: "task.route.arrive", taskId, payload: { seq: 1, location: HOME, photos: [] } });
    enqueue({ kind: "task.route.arrive", taskId, payload: { seq: 2, location: HOME, photos: [] } });
    await phone.runSyncOnce();
    const cached = phone.queryClient.getQueryData<{ points: typeof route }>(key);
    // Both points need an arrival time in the cache itself, as this test reads no route from the
    // server after the pass.
    expect(cached?.points.map(({ arrivedAt }) => typeof arrivedAt)).toEqual(["string", "string"]);
    // Both arrivals mark the task as outdated, but runPass calls refreshTask only at the index
    // that lastOfTask holds, here 1. A refresh after each arrival would raise this number.
    expect(refreshed).toHaveBeenCalledTimes(6);
  });
});
