/*
 * Sends outbox items to a sandbox server and checks what becomes of them after a failure or a
 * refusal: kept for another try, shown to the user as a conflict, or removed. A test enqueues
 * actions, sets up trouble with `control.intercept`, and runs passes by hand with `runSyncOnce`.
 * It then compares what is left on the phone with what the server has received. The order matters:
 * an intercept must be in place before the pass that should meet it, and an item that pauses needs
 * a later clock or `endPauses` before it goes out again.
 */
import type { TaskStatus } from "@quorvel/contract/shared";
import { afterAll, beforeEach, describe, expect, it, vi } from "vitest";
import type { OutboxAction, OutboxItem } from "#/session/outbox";
import { actionsOf, type Phone, startWithPhone } from "#/testing/phone";
import { ANNA, HOME, IGOR, OLEG } from "#/testing/sandbox";

const { control, launch, disk, close } = await startWithPhone();
afterAll(close);

let phone: Phone;
let taskId: string;
beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  // Emptied before the launch, so that the new phone doesn't start from what the last test stored
  // there.
  localStorage.clear();
  await control.clearIntercepts();
  phone = await launch();
  await phone.signIn(IGOR);
  ({ taskId } = await control.addTask({ customer: ANNA, performer: IGOR }));
  // Comes last, so that the requests of the sign-in and the setup don't show up in the counts
  // below.
  await control.forgetRequests();
});

const enqueue = (action: OutboxAction) => phone.outbox().enqueue(action);
const say = (body: string) =>
  enqueue({
    kind: "chat.text",
    taskId,
    payload: { body, clientMessageId: crypto.randomUUID() },
  });
/**
 * Reads the texts from the server and not from the phone: an item that left the outbox without
 * arriving would be noticed.
 */
const said = async () =>
  (await control.task({ taskId })).messages.flatMap((each) =>
    each.messageType === "text" ? each.body : [],
  );
/**
 * Counts the attempts to upload, including refused ones, and not the files that were stored.
 */
const uploads = async () => (await control.requests({ method: "PUT" })).items.length;

describe("an item whose request ends with", () => {
  // An answer of the backend itself: JSON with a code. `page` below is what something else on the
  // way might answer, such as a Wi-Fi login page. Its status says nothing about the action, so
  // even 403 and 410 only pause the item.
  const refusal = (status: number, code: string, more = {}) => ({
    answer: { status, body: { code, message: "Нет", ...more } },
  });
  const page = (status: number) => ({
    answer: { status, body: "<html>", contentType: "text/html" },
  });
  // `nextRetryAt` in these expectations is a distance in milliseconds. The test adds the frozen
  // `now` to it before comparing.
  const PAUSED = { state: "queued", retries: 1, nextRetryAt: 4_000 } as const;
  const QUEUED = { state: "queued", retries: 0 } as const;
  const FAILED = { state: "failed", retries: 1 } as const;

  // The last column says whether the second message leaves in the same pass. Trouble with the
  // line, the app's version or the request rate would meet the next item as well, so that one
  // waits. Trouble with one item holds up nobody else.
  type Row = [string, object, Partial<OutboxItem>, "next goes too" | "next waits"];
  it.each<Row>([
    ["a broken connection", { drop: "before" }, QUEUED, "next waits"],
    ["a lost answer", { drop: "after" }, QUEUED, "next waits"],
    ["somebody else's page", page(200), PAUSED, "next waits"],
    ["somebody else's refusal", page(403), PAUSED, "next waits"],
    ["somebody else's 410", page(410), PAUSED, "next waits"],
    ["426", refusal(426, "APP_OUTDATED"), QUEUED, "next waits"],
    ["429", refusal(429, "RATE_LIMIT"), { ...FAILED, nextRetryAt: 60_000 }, "next waits"],
    [
      "429 and no time to wait",
      refusal(429, "RATE_LIMIT", { retryAfter: 0 }),
      { ...FAILED, nextRetryAt: 1_000 },
      "next waits",
    ],
    ["500", refusal(500, "OOPS"), { ...FAILED, lastError: "500 OOPS" }, "next goes too"],
    [
      "a demand for a selfie",
      refusal(409, "SELFIE_CHECK_PENDING"),
      { ...PAUSED, lastError: "SELFIE_CHECK_PENDING" },
      "next goes too",
    ],
    [
      "a conflict",
      refusal(409, "TASK_STATE_CHANGED"),
      { state: "conflicted", conflictReason: "TASK_STATE_CHANGED" },
      "next goes too",
    ],
    [
      "another refusal",
      refusal(422, "TOO_LONG"),
      { state: "conflicted", conflictReason: "TOO_LONG", lastError: "Нет" },
      "next goes too",
    ],
    [
      "410",
      refusal(410, "TASK_FINISHED"),
      { state: "conflicted", conflictReason: "TASK_FINISHED" },
      "next goes too",
    ],
    [
      "an answer that can't be read",
      { answer: { status: 200, body: { fine: true } } },
      { ...FAILED, nextRetryAt: 4_000 },
      "next goes too",
    ],
  ])("%s", async (_, trouble, expected, next) => {
    const now = Date.now();
    // With the clock standing still, the time of the next try can be compared exactly: a pause of
    // 4 seconds is `now + 4_000`.
    vi.spyOn(Date, "now").mockReturnValue(now);
    const first = say("раз");
    say("два");
    // An intercept without `times` is spent on one request. It meets the first message, and
    // whatever follows reaches the sandbox.
    await control.intercept({ path: "/tasks/:id/messages", ...trouble });
    await phone.runSyncOnce();

    const [held, ...others] = phone.outbox().items;
    const { nextRetryAt } = expected;
    // The item must keep its idempotency key through the failure. With a new one, the server
    // couldn't tell a repeated message from a second one.
    expect(held).toMatchObject({
      ...expected,
      id: first.id,
      idempotencyKey: first.idempotencyKey,
      ...(nextRetryAt && { nextRetryAt: now + nextRetryAt }),
    });
    expect(others).toHaveLength(next === "next waits" ? 1 : 0);

    // 60 seconds is the longest pause in the table, so by now each item that may be repeated is
    // due.
    vi.mocked(Date.now).mockReturnValue(now + 60_000);
    await phone.runSyncOnce();
    const isOver = held?.state === "conflicted";
    // A conflicted message is not sent again. The others arrive once, even after a lost answer,
    // when the server already had the message. Sorting is needed because the second message may
    // have overtaken the first.
    expect((await said()).sort()).toEqual(isOver ? ["два"] : ["два", "раз"]);
    vi.mocked(Date.now).mockRestore();
  });

  it("an expired token goes out with a new one, also when nobody else renews it", async () => {
    say("раз");
    say("два");
    await control.expireAccessTokens();
    await phone.runSyncOnce();
    expect(await said()).toEqual(["раз", "два"]);
  });

  it("the end of the session waits for the next sign-in", async () => {
    const item = say("раз");
    await control.endSessions();
    await phone.runSyncOnce();
    expect(phone.session().tokens).toBeNull();
    // Compared whole: the end of the session counts as no try, so neither `retries` nor the state
    // may change.
    expect(phone.outbox().items).toEqual([item]);
    await phone.signIn(IGOR);
    await phone.runSyncOnce();
    expect(await said()).toEqual(["раз"]);
  });

  it("no request, as the file is gone, is shown to the user", async () => {
    const uri = await phone.photo();
    // The file goes before the pass, while the item still points to it. No later try could bring
    // it back, so the item becomes a conflict at once instead of pausing.
    await disk.delete(uri);
    const payload = { uri, clientMessageId: crypto.randomUUID(), width: 1, height: 1 };
    enqueue({ kind: "chat.photo", taskId, payload: { ...payload, mimeType: "image/jpeg" } });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([
      { state: "conflicted", conflictReason: "MEDIA_UNAVAILABLE" },
    ]);
  });
});

describe("a refused action", () => {
  const byPerformer = { customer: ANNA, performer: IGOR };
  // The phone is signed in as IGOR, so he has to be the customer in the row where a customer acts.
  const byCustomer = { customer: IGOR, performer: ANNA };
  // The two statuses are those of the task before the action and after it has succeeded.
  type Row = [OutboxAction["kind"], object, typeof byPerformer, TaskStatus, TaskStatus];
  const rows: Row[] = [
    ["task.arrive", { location: HOME }, byPerformer, "accepted", "in_progress"],
    ["task.complete", { completionPhotos: [] }, byPerformer, "in_progress", "pending_review"],
    ["task.confirm", {}, byCustomer, "pending_review", "confirming"],
  ];

  it.each(rows)("%s counts as sent when an earlier attempt did it", async (...row) => {
    const [kind, payload, people, , after] = row;
    // The task starts out in the status that the action leads to, as if an earlier answer had been
    // lost. The refusal alone looks like a conflict; the task's own status shows that the work is
    // done.
    const task = await control.addTask({ ...people, status: after });
    enqueue({ kind, payload, ...task } as OutboxAction);
    await control.intercept({
      path: "/tasks/:id/*",
      answer: { status: 409, body: { code: "TASK_STATE_CHANGED" } },
    });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it.each(rows)("%s is a conflict when the task took another way", async (...row) => {
    const [kind, payload, people, before] = row;
    const task = await control.addTask({ ...people, status: before });
    enqueue({ kind, payload, ...task } as OutboxAction);
    // The task is neither where the action could begin nor where it would have led, so the refusal
    // stands.
    await control.moveTask({ ...task, status: "disputed" });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([{ kind, state: "conflicted" }]);
  });

  it.each<[string, Partial<Parameters<typeof control.moveTask>[0]>]>([
    ["cancelled", { status: "cancelled_by_customer" }],
    ["given to another performer", { status: "accepted", performer: OLEG }],
  ])("of a task that was %s goes, and only words stay to be seen", async (_, change) => {
    const arrival = enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
    enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
    enqueue({
      kind: "task.incident",
      taskId,
      payload: { id: crypto.randomUUID(), reason: "breakdown", pendingPhotoUris: [] },
    });
    const { id } = say("Я на месте");
    // The arrival is already refused, and the rest was queued behind it. Once the task is lost to
    // this performer, the arrival, the report and the incident go, as the last two carry no
    // photos. The message stays, because it holds the user's own words.
    phone.outbox().patch(arrival.id, { state: "conflicted" });
    await control.moveTask({ taskId, status: "accepted", ...change });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([{ id, state: "conflicted" }]);
  });

  it.each([409, 410])(
    "of a task that was cancelled (%i) leaves the report on the work, with its photos",
    async (status) => {
      const photo = await phone.photo();
      enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
      // The photo is what sets this report apart from the one in the test above, which is removed.
      const payload = { completionPhotos: [], pendingPhotoUris: [photo] };
      enqueue({ kind: "task.complete", taskId, payload });
      await control.moveTask({ taskId, status: "cancelled_by_customer" });
      const answer = { status, body: { code: "TASK_CANCELLED" } };
      await control.intercept({ path: "/tasks/:id/complete", answer });
      await phone.runSyncOnce();
      expect(phone.outbox().items).toMatchObject([{ kind: "task.complete", state: "conflicted" }]);
      // The item alone wouldn't be enough: its photo must also still be on the disk.
      expect(await disk.exists(photo)).toBe(true);
    },
  );

  it("of a task that was cancelled leaves what its carrier remarked on the cargo", async () => {
    const task = await control.addTask({ ...byPerformer, status: "in_progress", withRoute: true });
    const fact = { seq: 1, kind: "received", places: 2, condition: "no_visible_damage" } as const;
    const clientRecordedAt = new Date().toISOString();
    const more = { location: HOME, clientRecordedAt, photos: [], pendingPhotoUris: [] };
    // The two records differ in their remarks and their id, so what is left at the end shows that
    // the remark decides.
    const record = (remarks: string | null) => {
      const payload = { ...fact, ...more, id: crypto.randomUUID(), remarks };
      return enqueue({ kind: "task.cargo", ...task, payload });
    };
    record(null);
    const { id } = record("Одной коробки нет");
    await control.moveTask({ ...task, status: "cancelled_by_customer" });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([{ id, state: "conflicted" }]);
  });

  it("a message that the chat had before it closed counts as sent", async () => {
    say("Спасибо!");
    // The server takes the message, but the phone doesn't hear of it and keeps the item. The
    // refusal in the second pass then concerns a message that the chat already holds.
    await control.intercept({ path: "/tasks/:id/messages", drop: "after" });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toHaveLength(1);
    const closed = { status: 409, body: { code: "CHAT_CLOSED" } };
    await control.intercept({ method: "POST", path: "/tasks/:id/messages", answer: closed });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it("of a task that is over is removed silently when it proves no work", async () => {
    enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
    // A text with the same 410 stays as a conflict in the table above. An arrival holds nothing
    // that the user would miss.
    const over = { status: 410, body: { code: "TASK_FINISHED" } };
    await control.intercept({ path: "/tasks/:id/start", answer: over });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it.each([
    ["holds up nothing when the task can't be read either", ["/tasks/:id", "/tasks/:id/*"], []],
    ["stays while the task says that it hasn't begun", ["/tasks/:id/*"], ["task.arrive"]],
  ])("whose answers can never be read %s", async (_, paths, arrivals) => {
    const answer = { status: 200, body: { fine: true } };
    for (const path of paths) await control.intercept({ path, answer, times: 100 });
    enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
    enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
    say("Я на месте");
    for (let pass = 0; pass < 15; pass += 1) {
      // Without this the items would still be pausing, and most of the passes would try nothing.
      phone.outbox().endPauses();
      await phone.runSyncOnce();
    }
    const left = phone.outbox().items.map(({ kind }) => kind);
    // The arrival is given up only where the task can't be read either. The report and the message
    // outlast the passes in both rows.
    expect(left).toEqual([...arrivals, "task.complete", "chat.text"]);
  });

  it("that the phone recorded by itself asks for no attention", async () => {
    const points = [{ ...HOME, recordedAt: new Date().toISOString() }];
    enqueue({ kind: "gps.trail", taskId, payload: { points } });
    // The performer has given the task up, and the last piece of the way goes out after that.
    await control.moveTask({ taskId, status: "accepted", performer: OLEG });
    await phone.runSyncOnce();
    expect((await control.requests({ path: "/tasks/:id/gps-trail" })).items).toHaveLength(1);
    expect(phone.outbox().items).toEqual([]);
  });

  it("stays queued while the server can't tell whether an earlier attempt did it", async () => {
    await control.moveTask({ taskId, status: "cancelled_by_customer" });
    enqueue({ kind: "task.arrive", taskId, payload: { location: HOME } });
    const reading = { method: "GET", path: "/tasks/:id", drop: "before" } as const;
    // Two breaks use up the reading and its repeat within one pass, so the question stays open and
    // the item stays queued. Removing it here could lose an arrival that never happened on the
    // server.
    await control.intercept({ ...reading, times: 2 });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([{ state: "queued" }]);

    // On a line that breaks every third request, no pass would get through all its questions.
    await control.intercept(reading);
    // A single break is made good within the pass: the repeated reading finds the task cancelled,
    // and the arrival goes.
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it("the first arrival goes on after a start that an earlier attempt made", async () => {
    const task = await control.addTask({ ...byPerformer, status: "in_progress", withRoute: true });
    // With `startTask` this one item makes two requests, the start and then the arrival at the
    // point. The refused start must not end the item, since the task is in progress already.
    enqueue({
      kind: "task.route.arrive",
      ...task,
      payload: { seq: 1, location: HOME, photos: [], startTask: true },
    });
    await control.intercept({
      path: "/tasks/:id/start",
      answer: { status: 409, body: { code: "TASK_STATE_CHANGED" } },
    });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    // An empty outbox would also fit an item that was dropped after the start, so the server is
    // asked for the arrival itself.
    expect((await control.task(task)).route[0]?.arrivedAt).not.toBeNull();
  });
});

describe("photos", () => {
  const PHOTOS_REFUSED = { status: 403, body: { code: "PHOTO_KEY_NOT_AUTHORIZED" } };

  // Runs after the outer setup and leaves one report with two photos still to upload, hence the
  // counts of 2 and 4 below.
  beforeEach(async () => {
    await control.moveTask({ taskId, status: "in_progress" });
    enqueue({
      kind: "task.complete",
      taskId,
      payload: {
        completionPhotos: [],
        pendingPhotoUris: [await phone.photo(), await phone.photo()],
      },
    });
  });

  it("go up once, however often the server fails", async () => {
    await control.intercept({ path: "/tasks/:id/complete", times: 3, answer: { status: 503 } });
    // Three passes meet the 503 and the fourth gets through. Uploading anew in each pass would
    // make 8 uploads instead of 2.
    for (let pass = 0; pass < 4; pass += 1) await phone.runSyncOnce();
    expect(await uploads()).toBe(2);
    expect((await control.task({ taskId })).record.completionPhotos).toHaveLength(2);
  });

  it("already uploaded stay so when the network breaks off between them", async () => {
    // This intercept changes nothing: it lets the first photo's request through, so that the next
    // one breaks the second photo's. One upload in each pass makes 2.
    await control.intercept({ path: "/tasks/:id/photos/presign" });
    await control.intercept({ path: "/tasks/:id/photos/presign", drop: "before" });
    await phone.runSyncOnce();
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    expect(await uploads()).toBe(2);
  });

  it.each<[string, object]>([
    ["refused", { answer: { status: 500 } }],
    ["without an answer", { drop: "before" }],
    [
      "taken by somebody else's page",
      { answer: { status: 200, body: "<html>", contentType: "text/html" } },
    ],
  ])("%s hold up nothing but their own item, which waits longer each time", async (_, trouble) => {
    const now = Date.now();
    const clock = vi.spyOn(Date, "now").mockReturnValue(now);
    say("Почти готово");
    // Two troubles for two tries: the first photo's failure ends the item's try, so each pass that
    // reaches the store spends one.
    await control.intercept({ method: "PUT", path: "/objects/*", times: 2, ...trouble });
    await phone.runSyncOnce();
    expect(await said()).toEqual(["Почти готово"]);
    expect(phone.outbox().items).toMatchObject([{ state: "failed", nextRetryAt: now + 4_000 }]);
    await phone.runSyncOnce();
    // The pass just before found the item pausing and uploaded nothing, so the count is still 1.
    expect(await uploads()).toBe(1);

    clock.mockReturnValue(now + 4_000);
    await phone.runSyncOnce();
    // The second pause is twice the first: 4 seconds, then 8, counted from the moment of the
    // second failure, which is `now + 12_000` in all.
    expect(phone.outbox().items).toMatchObject([{ nextRetryAt: now + 4_000 + 8_000 }]);
    phone.outbox().endPauses();
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    clock.mockRestore();
  });

  it("too large for the store are shown to the user, and their report doesn't count as sent", async () => {
    const refreshed = vi.spyOn(phone.queryClient, "invalidateQueries");
    await control.intercept({ method: "PUT", path: "/objects/*", answer: { status: 413 } });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([
      { state: "conflicted", conflictReason: "PAYLOAD_TOO_LARGE" },
    ]);
    // Cached data is refreshed after the refusal too, although the pass has sent nothing.
    expect(refreshed).toHaveBeenCalled();
  });

  it("that the server has lost go up again when the user tries again", async () => {
    const lost = { status: 422, body: { code: "MEDIA_UPLOAD_MISSING", message: "Нет" } };
    await control.intercept({ path: "/tasks/:id/complete", answer: lost });
    await phone.runSyncOnce();
    const [item] = phone.outbox().items;
    expect(item).toMatchObject({ state: "conflicted", conflictReason: "MEDIA_UPLOAD_MISSING" });
    // Puts the item back in the queue as a new try by the user would. The keys of the first upload
    // must not be used again: 2 uploads before and 2 after make 4.
    phone.outbox().patch(item?.id ?? "", { state: "queued" });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    expect(await uploads()).toBe(4);
  });

  it("set to a later hour by a clock that ran ahead go up at once", async () => {
    const [item] = phone.outbox().items;
    // A day is far longer than the pauses seen here, so the pass takes such a time for a wrong
    // clock and doesn't wait for it.
    phone.outbox().patch(item?.id ?? "", { nextRetryAt: Date.now() + 24 * 60 * 60_000 });
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
  });

  it("go up again when the server refuses their keys", async () => {
    await control.intercept({ path: "/tasks/:id/complete", answer: PHOTOS_REFUSED });
    await phone.runSyncOnce();
    // The first refusal of the keys is no conflict yet: the item is marked for a new upload, and
    // the next pass sends both photos again, 2 + 2 = 4.
    expect(phone.outbox().items).toMatchObject([
      { state: "failed", retries: 1, lastError: "PHOTO_REUPLOAD_REQUIRED" },
    ]);
    await phone.runSyncOnce();
    expect(phone.outbox().items).toEqual([]);
    expect(await uploads()).toBe(4);
  });

  it("refused again right after the upload are shown to the user", async () => {
    // The second refusal meets keys that are fresh from the upload, so another upload wouldn't
    // help. The item becomes a conflict instead of going round for ever.
    await control.intercept({ path: "/tasks/:id/complete", times: 2, answer: PHOTOS_REFUSED });
    await phone.runSyncOnce();
    await phone.runSyncOnce();
    expect(phone.outbox().items).toMatchObject([
      { state: "conflicted", conflictReason: "PHOTO_KEY_NOT_AUTHORIZED" },
    ]);
    // Two reports and no third: the item stopped after the second refusal.
    expect(actionsOf((await control.requests({})).items)).toEqual(["complete", "complete"]);
  });
});
