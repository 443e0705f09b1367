/*
 * Checks what the user is told about an action, and what the outbox and the server hold
 * afterwards. Messages, steps and ratings go through their hooks, incidents through `record`.
 * `control` spoils chosen requests, and `runSyncOnce` plays the later pass that sends what has
 * waited. The tests share one sandbox and one outbox store, so `beforeEach` empties the outbox and
 * adds a new task. The recurring question is whether something arrives exactly once and is never
 * called sent or saved wrongly.
 */
import { act, cleanup } from "@testing-library/react";
import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { NoRoomError, SenderGoneError } from "#/base/errors";
import type { OutboxAction, OutboxItemState } from "#/session/outbox";
import { render, run } from "#/testing/hooks";
import { ANNA, IGOR, startTestSandbox } from "#/testing/sandbox";

const { control, signIn, close } = await startTestSandbox();
afterAll(close);

/**
 * These modules are loaded only after the sandbox has started, so a static import at the top would
 * change the order.
 */
const { runSyncOnce } = await import("#/offline/sync");
const { persistOfflineMedia } = await import("#/session/offlineMedia");
const { useOutbox } = await import("#/session/outbox");
const { usePerform } = await import("./perform");
const { record } = await import("./record");
const { useMessages, useSendChatMedia, useSendText } = await import("../chat");
const { useCompleteTask, useConfirmTask, useReviewTask } = await import("../taskProgress");

const outbox = () => useOutbox.getState().items;
let taskId: string;

beforeEach(async () => {
  vi.restoreAllMocks();
  await control.clearIntercepts();
  await signIn(ANNA);
  useOutbox.setState({ items: [] });
  const people = { customer: ANNA, performer: IGOR };
  // The customer can confirm a task in this state. Tests about ratings or the performer's work
  // move it on first.
  ({ taskId } = await control.addTask({ ...people, status: "pending_review" }));
  await control.forgetRequests();
});

const write = (body: string) => {
  // Each call makes a new id, so two calls are two messages, while a repetition from the outbox
  // keeps the id it was given.
  const message = { body, clientMessageId: crypto.randomUUID() };
  return run(() => useSendText(taskId), message);
};
const showPhoto = async () => {
  const uri = await persistOfflineMedia("data:image/jpeg,photo");
  const photo = { uri, mimeType: "image/jpeg", width: 4, height: 3 } as const;
  const payload = { ...photo, clientMessageId: crypto.randomUUID() };
  return run(() => useSendChatMedia(taskId), { kind: "chat.photo", taskId, payload });
};
const inChat = async () => (await control.task({ taskId })).messages.length;

it.each([
  ["a text", () => write(crypto.randomUUID()), "/tasks/:id/messages"],
  ["a photo", showPhoto, "/tasks/:id/messages/photo/finalize"],
])("%s arrives once, however the server in trouble answers", async (_, send, path) => {
  const chat = render(() => useMessages(taskId));
  const shown = () => chat.current.data?.pages.flatMap(({ items }) => items) ?? [];
  // Both times the server takes the message, but its answer doesn't say so: first a 503, then a
  // success whose body isn't a message.
  for (const answer of [{ status: 503 }, { status: 200, body: { fine: true } }]) {
    // The open chat has to catch up with the server first, or the count of the round before would
    // blur this one.
    await vi.waitFor(async () => expect(shown()).toHaveLength(await inChat()));
    const before = await inChat();
    await control.intercept({ method: "POST", path, answer, isDone: true });
    // Both endings are allowed here, so the result is looked at instead of being awaited directly.
    const [sending] = await Promise.allSettled([send()]);
    // A message that the chat has counts as sent. Otherwise it waits, and keeps its key.
    if (sending.status === "rejected") expect(sending.reason.message).toBe("queued-offline");
    // A failed item may be pausing, for instance 4 seconds after a first unreadable answer (4_000
    // * 2 ** 0). The pass would leave it out until then.
    useOutbox.getState().endPauses();
    await runSyncOnce();
    expect(outbox()).toEqual([]);
    // One more and not two: the message that was sent again is recognised as the one the server
    // has.
    expect(await inChat()).toBe(before + 1);
    await vi.waitFor(() => expect(shown()).toHaveLength(before + 1));
  }
});

it("a photo that the store refuses once isn't lost", async () => {
  const before = await inChat();
  // Only the first upload is refused. That ends as `uploadFailed`, which lets a message wait, and
  // the later pass uploads the photo again.
  await control.intercept({ method: "PUT", path: "/objects/*", answer: { status: 503 } });
  await expect(showPhoto()).rejects.toThrow("queued-offline");
  useOutbox.getState().endPauses();
  await runSyncOnce();
  expect(outbox()).toEqual([]);
  expect(await inChat()).toBe(before + 1);
});

const confirm = () => run(() => useConfirmTask(taskId), {});

it.each([
  ["a server in trouble has taken", { answer: { status: 503 }, isDone: true }],
  ["was taken, and only its answer lost,", { drop: "after" }],
] as const)("a step that %s neither fails nor waits", async (_, trouble) => {
  await control.intercept({ path: "/tasks/:id/confirm", ...trouble });
  await confirm();
  expect(outbox()).toEqual([]);
});

it("a step that a server in trouble may have taken keeps its key for the next tap", async () => {
  const path = "/tasks/:id/confirm";
  await control.intercept({ path, answer: { status: 503 }, isDone: true });
  // Looking at the task fails as well, so nothing can show that the step was taken. A live attempt
  // then gives back its first failure, the 503 of the confirmation.
  await control.intercept({ path: "/tasks/:id", times: 2, answer: { status: 503 } });
  await expect(confirm()).rejects.toMatchObject({ status: 503 });
  await expect(confirm()).resolves.toMatchObject({ statusAfter: "confirming" });
  const { items } = await control.requests({ path });
  const [first, second] = items.map(({ headers }) => headers["idempotency-key"]);
  // Without this check two missing keys would count as equal below.
  expect(first).toBeTruthy();
  expect(second).toBe(first);
});

it("a rating waits for the confirmation of the work, without which it would be refused", async () => {
  await control.intercept({ path: "/tasks/:id/confirm", drop: "before", times: 2 });
  await expect(confirm()).rejects.toThrow("queued-offline");
  // Nothing is wrong with the request of the rating itself. It waits because the confirmation
  // before it is still in the outbox.
  await expect(run(() => useReviewTask(taskId), { rating: 5 })).rejects.toThrow("queued-offline");
  // The pause of the confirmation is longer, as it has been tried more often.
  await runSyncOnce();
  useOutbox.getState().endPauses();
  await runSyncOnce();
  expect(outbox()).toEqual([]);
  // The rating is there, so the confirmation went first; in the other order the server would have
  // refused it.
  expect((await control.task({ taskId })).record.review).toMatchObject({ rating: 5 });
});

it("a rating that is refused after its screen was left stays until there is another", async () => {
  await control.moveTask({ taskId, status: "completed" });
  const refusal = { status: 422, body: { code: "TOO_LONG", message: "Нет" } };
  await control.intercept({ path: "/tasks/:id/review", held: true, answer: refusal });
  const { current } = render(() => useReviewTask(taskId));
  // The value is assigned inside a callback, which TypeScript doesn't follow, so the variable
  // needs one from the start.
  let rating = Promise.resolve<unknown>(undefined);
  act(() => {
    rating = current.mutateAsync({ rating: 5 }).catch(() => {});
  });
  // The screen may go only once the request has reached the server; otherwise the test wouldn't be
  // about an answer that comes too late.
  await vi.waitFor(async () =>
    expect((await control.requests({ path: "/tasks/:id/review" })).items).toHaveLength(1),
  );
  cleanup();
  await control.letGo();
  await rating;
  // A 422 ends as `refused`, which makes the item "conflicted". With the screen gone, the outbox
  // is the only place left to show the refusal.
  expect(outbox()).toMatchObject([{ kind: "task.review", state: "conflicted" }]);
  await run(() => useReviewTask(taskId), { rating: 4 });
  expect(outbox()).toEqual([]);
});

it("a rating that was changed while it waited goes out as it is now", async () => {
  await control.moveTask({ taskId, status: "completed" });
  await control.intercept({ path: "/tasks/:id/review", answer: { status: 503 } });
  const rate = (review: { rating: number; comment?: string }) =>
    run(() => useReviewTask(taskId), review);
  await expect(rate({ rating: 5 })).rejects.toThrow("queued-offline");
  const changed = { rating: 1, comment: "Сломал кран" };
  // The second rating takes the place of the waiting one: the server has 1 and the comment, and no
  // 5 is left to go out later.
  await expect(rate(changed)).resolves.toMatchObject(changed);
  expect(outbox()).toEqual([]);
});

it("a comment isn't called sent when the rating had arrived without it", async () => {
  await control.moveTask({ taskId, status: "completed" });
  // The server stores the 5 without a comment, and both answers are lost, so the phone can't know
  // that it arrived.
  await control.intercept({ path: "/tasks/:id/review", drop: "after", times: 2 });
  const rate = (review: { rating: number; comment?: string }) =>
    run(() => useReviewTask(taskId), review);
  await expect(rate({ rating: 5 })).rejects.toThrow("queued-offline");
  // The ratings are equal but the comments aren't ("" against "Спасибо"), so the review on the
  // server doesn't pass for this one and the refusal is told.
  await expect(rate({ rating: 5, comment: "Спасибо" })).rejects.toThrow("Вы уже оценили");
});

const fillPhone = () => {
  vi.spyOn(console, "warn").mockReturnValue();
  // Every write to the browser's storage fails from here on, until `restoreAllMocks` ends it
  // before the next test. What a test needs stored has to be there earlier.
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("disk full");
  });
};

it("on a full phone everything goes out at once, and nothing is called saved", async () => {
  await signIn(IGOR);
  await control.moveTask({ taskId, status: "in_progress" });
  const before = await inChat();
  fillPhone();
  await write("Раз");
  await control.goDown();
  // It has to fail, but with other words: "queued-offline" would promise a later sending that a
  // full phone can't keep.
  await expect(write("Два")).rejects.not.toThrow("queued-offline");
  await expect(recordBreakdown()).rejects.toThrow(NoRoomError);
  await control.comeBack();
  // Only "Раз" has arrived. "Два" wasn't kept, so it doesn't follow when the server is back.
  expect(await inChat()).toBe(before + 1);
});

const recordBreakdown = async () => {
  const photo = await persistOfflineMedia("data:image/jpeg,photo");
  const payload = { id: crypto.randomUUID(), reason: "breakdown", pendingPhotoUris: [photo] };
  await record({ kind: "task.incident", taskId, payload } as OutboxAction);
};
const PRESIGN = "/tasks/:id/incident/photos/presign";

// The last column is the state in which the photos stay in the outbox. No answer leaves them
// "queued", a 503 "failed" and a 422 "conflicted"; undefined means that nothing stays.
it.each<[string, Parameters<typeof control.intercept>[0] | undefined, OutboxItemState | undefined]>(
  [
    ["go up", undefined, undefined],
    ["get no answer", { path: PRESIGN, drop: "before" }, "queued"],
    ["meet a server in trouble", { path: PRESIGN, answer: { status: 503 } }, "failed"],
    ["are refused", { path: PRESIGN, answer: { status: 422 } }, "conflicted"],
  ],
)("on a full phone an incident has arrived, also when its photos %s", async (_, trouble, state) => {
  await signIn(IGOR);
  await control.moveTask({ taskId, status: "in_progress" });
  fillPhone();
  if (trouble) await control.intercept(trouble);
  await recordBreakdown();
  await runSyncOnce();
  expect(outbox().map((item) => item.state)).toEqual(state ? [state] : []);

  // There is room again, and the user lets the refused photos try once more.
  vi.restoreAllMocks();
  // A "conflicted" item waits for the user and no pass would take it, so it's put back to "queued"
  // by hand.
  for (const { id } of outbox()) useOutbox.getState().patch(id, { state: "queued" });
  await runSyncOnce();
  const { incidents } = await control.task({ taskId });
  // One number means one incident, and the 1 is its single photo: the repeated try has doubled
  // neither.
  expect(incidents.map(({ photoUrls }) => photoUrls.length)).toEqual([1]);
});

it("a message that another browser window is sending isn't sent twice, nor called failed", async () => {
  const before = await inChat();
  // Every lock is refused, as if another window were sending each item.
  const held = { request: (_: string, __: object, run: (lock: null) => unknown) => run(null) };
  Object.defineProperty(navigator, "locks", { configurable: true, value: held });
  await expect(showPhoto()).rejects.toThrow("queued-offline");
  expect(await inChat()).toBe(before);
  Reflect.deleteProperty(navigator, "locks");
  await runSyncOnce();
  expect(await inChat()).toBe(before + 1);
});

it("on a full phone a report that has to wait fails, and replaces no earlier one", async () => {
  await signIn(IGOR);
  const { enqueue, patch } = useOutbox.getState();
  const refused = enqueue({ kind: "task.complete", taskId, payload: { completionPhotos: [] } });
  // This earlier report is what the new one would normally replace.
  patch(refused.id, { state: "conflicted" });
  // The waiting arrival has to go first, so the report can't be sent at once and would need room
  // in the outbox.
  enqueue({ kind: "task.arrive", taskId, payload: { location: { lat: 56.85, lng: 35.91 } } });
  fillPhone();
  const report = run(() => useCompleteTask(taskId), { body: { completionPhotos: [] } });
  await expect(report).rejects.toThrow(NoRoomError);
  // The refused report is still there under its old id: it may only give way to a report that
  // could be stored.
  expect(outbox()).toMatchObject([{ id: refused.id }, { kind: "task.arrive" }]);
});

it("the phone's next user hears nothing of the previous user's step", async () => {
  const path = "/tasks/:id/confirm";
  await control.intercept({ path, held: true, answer: { status: 422 } });
  const { current: perform } = render(usePerform);
  const step = perform({ kind: "task.confirm", taskId, payload: {} });
  // The expectation is attached before the step fails. Otherwise the rejection would come during
  // the waits below, with nobody handling it.
  const unheard = expect(step).rejects.toThrow(SenderGoneError);
  await vi.waitFor(async () => expect((await control.requests({ path })).items).toHaveLength(1));
  // The user changes while the request is held, so the 422 arrives when its sender is gone, and
  // Igor must not be told of it.
  await signIn(IGOR);
  await control.letGo();
  await unheard;
});
