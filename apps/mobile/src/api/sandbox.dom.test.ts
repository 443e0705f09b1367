/*
 * Runs the app's own hooks against a sandbox server, signed in as a customer or a performer. Tasks
 * are set up through `control`, which can also lose a request before the server handles it or lose
 * the answer afterwards. The tests check that answers fit the schemas, that a change survives lost
 * answers without being made twice, and that a task can be taken through its whole course by both
 * sides.
 */
import { act, waitFor } from "@testing-library/react";
import { afterAll, expect, it } from "vitest";
import { cache, render, run } from "#/testing/hooks";
import { ANNA, HOME, IGOR, startTestSandbox } from "#/testing/sandbox";

const { control, signIn, close } = await startTestSandbox();
afterAll(close);

const { readAnew } = await import("#/session/keptData");
const { persistOfflineMedia } = await import("#/session/offlineMedia");
const { isOfflineReadCacheKey } = await import("#/session/queryPersist");
const business = await import("./business");
const { useCategories } = await import("./categories");
const chat = await import("./chat");
const identity = await import("./identity");
const { useTaskIncidents } = await import("./incidents");
const payouts = await import("./payouts");
const performer = await import("./performer");
const questions = await import("./questions");
const { useTaskRoute } = await import("./route");
const { useServiceActs } = await import("./serviceActs");
const support = await import("./support");
const { useCancelTaskByPerformer } = await import("./taskMutations");
const progress = await import("./taskProgress");
const tasks = await import("./tasks");

/**
 * Mounts a query and gives its first data. A failed query isn't pending either, so the error is
 * checked before the data is used.
 */
async function read<T>(hook: () => { data: T; error: Error | null; isPending: boolean }) {
  const state = render(hook);
  await waitFor(() => expect(state.current.isPending).toBe(false));
  expect(state.current.error).toBeNull();
  return state.current.data;
}

it("every answer fits its schema, and stored answers can be read again after an update", async () => {
  // The task needs a performer and a route, as the hooks below read it from the performer's side
  // and ask for the full route.
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR, withRoute: true });
  await signIn(IGOR);
  for (const hook of [
    () => tasks.useMyTasks("active", "performer"),
    () => tasks.useTaskAsPerformer(taskId),
    () => useTaskRoute(taskId, { requireFull: true }),
    () => useTaskIncidents(taskId),
    () => chat.useMessages(taskId),
    () => chat.useUnreadCount(taskId),
    () => support.useSupportTicketByTask(taskId),
    () => support.useSupportUnreadCount(),
    () => support.useSupportTickets("active"),
    () => identity.useIdentityStatus(),
    () => business.useBusinessConfig(),
    () => business.useBusinessProfile(),
    () => useServiceActs(taskId, 1, { status: "all" }),
    () => performer.useMyLimits(),
    () => payouts.useHoldPolicy(),
    () => payouts.usePayoutStatus(),
    () => payouts.useReplacementCredits(),
    () => useCategories(),
    () => questions.useTaskQuestions(taskId),
    () => questions.useTaskPriceOffer(taskId),
  ]) {
    await read<unknown>(hook);
  }
  const kept = cache.getQueriesData({ predicate: (each) => isOfflineReadCacheKey(each.queryKey) });
  // The fixed number keeps the loop below from passing on an empty list. It has to change when a
  // query read above joins or leaves those kept for offline use.
  expect(kept).toHaveLength(6);
  for (const [key, data] of kept) expect(readAnew(key, data)).toEqual(data);
});

it("a question is asked only once, however often its answer gets lost", async () => {
  const { taskId } = await control.addTask({ customer: ANNA });
  await signIn(IGOR);
  const path = "/tasks/:id/questions";
  // Two answers to the POST get lost, and so does one read, so the first attempt can't learn what
  // has become of the question and must fail.
  await control.intercept({ method: "POST", path, drop: "after", times: 2 });
  // Reading whether it was asked fails as well at first.
  await control.intercept({ method: "GET", path, drop: "before" });
  // Both attempts use the same mounted hook, since a key kept by useSendOnce is gone once its
  // component is.
  const { current } = render(() => questions.useAskTaskQuestion(taskId));
  const ask = () => act(() => current.mutateAsync("Есть ли лифт?"));
  await expect(ask()).rejects.toThrow();
  await ask();
  // A second question would have lowered this number once more.
  expect(await read(() => questions.useTaskQuestions(taskId))).toMatchObject({ remainingForMe: 2 });
});

it("giving up a task succeeds when it is tried again after a lost answer", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR });
  await signIn(IGOR);
  // The server has carried out the cancellation by the time the answer is lost, and the read that
  // could show this is dropped as well.
  await control.intercept({ path: "/tasks/:id/cancel", drop: "after" });
  await control.intercept({ path: "/tasks/:id", drop: "before" });
  const { current } = render(() => useCancelTaskByPerformer(taskId));
  await expect(act(() => current.mutateAsync({ reasonCode: "emergency" }))).rejects.toThrow();
  // Another reason makes this a different request from the first one, and it must succeed although
  // the task has already been given up.
  await act(() => current.mutateAsync({ reasonCode: "schedule_conflict" }));
});

it("a task goes from the start to the review", async () => {
  const { taskId } = await control.addTask({ customer: ANNA, performer: IGOR });
  await signIn(IGOR);

  await run(() => progress.useStartTask(taskId), { location: HOME });
  const body = { body: "Приехал", clientMessageId: crypto.randomUUID() };
  await run(() => chat.useSendText(taskId), body);
  // The photo is only on the device so far, and `completionPhotos` is sent empty. Completing the
  // task has to upload it, which the single photo expected at the end proves.
  const pendingPhotoUris = [await persistOfflineMedia("data:image/jpeg,photo")];
  await run(() => progress.useCompleteTask(taskId), {
    body: { completionPhotos: [] },
    pendingPhotoUris,
  });

  // From here on the customer acts: only the other side of the chat has a message to mark as read,
  // and it is she who confirms and reviews.
  await signIn(ANNA);
  const messages = await read(() => chat.useMessages(taskId));
  // Messages come in pages, while marking them as read takes one flat list of ids.
  const ids = messages?.pages.flatMap(({ items }) => items.map(({ id }) => id)) ?? [];
  await run(() => chat.useMarkRead(taskId), { messageIds: ids });
  expect(await read(() => chat.useUnreadCount(taskId))).toEqual({ count: 0 });
  await run(() => progress.useConfirmTask(taskId), {});
  await run(() => progress.useReviewTask(taskId), { rating: 5 });
  // An array must match in length as well, so a photo stored twice would fail here.
  expect(await read(() => tasks.useTask(taskId))).toMatchObject({
    task: { status: "confirming", review: { rating: 5 }, completionPhotos: [expect.any(String)] },
  });
});
