/*
 * Checks the steps that end a task's work: start, completion, confirmation and review. Each is run
 * with the server out of reach, refusing or accepting, and the tests then look at the outbox, the
 * cached task and the cached lists. A step that can't be sent must be saved once and shown as
 * done, while a refused one must leave no trace. The later tests cover the order of saved steps
 * and the upload of photos kept on the device. Outbox and cache are shared by all tests, so they
 * are set up anew before each one.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { OutboxAction } from "#/session/outbox";
import type { OutboxPayloads } from "#/session/outboxItem";
import { answer, asked, cache, ok, origin, run } from "#/testing/hooks";

const { useOutbox } = await import("#/session/outbox");
const { persistOfflineMedia } = await import("#/session/offlineMedia");
const { files } = await import("#/platform/storage/files");
const { useCompleteTask, useConfirmTask, useReviewTask, useStartTask } = await import(
  "./taskProgress"
);

const TASK = "0b0e2f30-0000-4000-8000-000000000001";
/**
 * Takes one digit, which keeps the last group of the id at twelve characters: photoKey(2) ends in
 * 000000000002.jpg.
 */
const photoKey = (n: number) =>
  `tasks/${TASK}/completion/00000000-0000-4000-8000-00000000000${n}.jpg`;
const PHOTO = `file://${files.documentDir}/photo.jpg`;
// The file has to exist, as a completion with pending photos works with the real file.
await files.copy("data:,photo", PHOTO);
const at = "2030-01-01T10:00:00Z";

/**
 * These keys are written out by hand and must match the ones the hooks use, or the checks would
 * look at entries that no hook touches.
 */
const detail = (viewer: string) => ["tasks", "detail", TASK, viewer];
const list = (...rest: string[]) => ["tasks", "my-active", ...rest];

beforeEach(() => {
  useOutbox.setState({ items: [] });
  cache.setQueryData(detail("performer"), {
    role: "performer-accepted",
    task: { status: "accepted", startedAt: null },
  });
  cache.setQueryData(detail("customer"), { role: "customer", task: { status: "pending_review" } });
  for (const key of [
    list("performer", "active", "all", "all"),
    list("customer", "history", "all", "7d"),
  ]) {
    // The task is on the second page, behind another one, so a change that stops at the first page
    // fails the test. The other task shows that only the right row changes.
    const page = (id: string) => ({ items: [{ id, status: "old" }], nextCursor: id });
    cache.setQueryData(key, { pages: [page("other"), page(TASK)], pageParams: [null, "other"] });
  }
});

/**
 * Gives one array of statuses for each cached list, with its pages joined. After a start, both
 * lists read "old", "in_progress".
 */
const listed = () =>
  cache
    .getQueriesData<{ pages: { items: { status: string }[] }[] }>({ queryKey: list() })
    .map(([, data]) => data?.pages.flatMap(({ items }) => items.map(({ status }) => status)));

const location = { lat: 56.86, lng: 35.91 };
/**
 * For each step: how to run it, the first request it makes, the item it leaves in the outbox, and
 * what the cached task and lists then show.
 */
const ROADS = {
  start: {
    act: () => run(() => useStartTask(TASK), { location }),
    request: `POST /tasks/${TASK}/start`,
    item: { kind: "task.arrive", payload: { location } },
    shown: { viewer: "performer", task: { status: "in_progress", startedAt: expect.any(String) } },
    listed: "in_progress",
  },
  completion: {
    // One photo is already uploaded and one is still a file, so the first request asks for an
    // upload slot and not for the completion itself.
    act: () =>
      run(() => useCompleteTask(TASK), {
        body: { completionPhotos: [photoKey(1)] },
        pendingPhotoUris: [PHOTO],
      }),
    request: `POST /tasks/${TASK}/photos/presign`,
    item: {
      kind: "task.complete",
      payload: { completionPhotos: [photoKey(1)], pendingPhotoUris: [PHOTO] },
    },
    shown: { viewer: "performer", task: { status: "pending_review", startedAt: null } },
    listed: "pending_review",
  },
  confirmation: {
    act: () => run(() => useConfirmTask(TASK), { rating: 5 }),
    request: `POST /tasks/${TASK}/confirm`,
    item: { kind: "task.confirm", payload: { rating: 5 } },
    shown: { viewer: "customer", task: { status: "confirming" } },
    listed: "confirming",
  },
  review: {
    // A review doesn't change the task's status, so the lists are expected to keep "old".
    act: () => run(() => useReviewTask(TASK), { rating: 4 }),
    request: `POST /tasks/${TASK}/review`,
    item: { kind: "task.review", payload: { rating: 4 } },
    shown: {
      viewer: "customer",
      task: { review: { rating: 4, comment: null, createdAt: expect.any(String) } },
    },
    listed: "old",
  },
};

describe.each(Object.entries(ROADS))("a %s", (_, road) => {
  it("waits in the outbox once without a network, and shows as done", async () => {
    answer({ [road.request]: "drop" });
    // The second round stands for a user who taps again. It must not add a second item.
    for (const _ of [1, 2]) {
      await expect(road.act()).rejects.toThrow("queued-offline");
    }
    // toMatchObject compares the array's length too, so a second item would fail here.
    expect(useOutbox.getState().items).toMatchObject([{ taskId: TASK, ...road.item }]);
    expect(cache.getQueryData(detail(road.shown.viewer))).toMatchObject({ task: road.shown.task });
    expect(listed()).toEqual([
      ["old", road.listed],
      ["old", road.listed],
    ]);
  });

  it("is a failure when the server refuses it", async () => {
    // Taken before the step, to prove that a refusal leaves the lists as they were.
    const before = listed();
    answer({ [road.request]: { status: 409, body: { code: "TASK_STATE_CHANGED" } } });
    await expect(road.act()).rejects.toMatchObject({ status: 409 });
    expect(useOutbox.getState().items).toEqual([]);
    expect(listed()).toEqual(before);
  });
});

it("shows a review that the server has accepted before the task is read again", async () => {
  const review = { rating: 4, comment: null, createdAt: at };
  answer({ [ROADS.review.request]: ok({ reviewId: TASK, taskId: TASK, ...review }) });
  await ROADS.review.act();
  expect(cache.getQueryData(detail("customer"))).toMatchObject({ task: { review } });
});

it("a new rating replaces a refused one in the outbox", async () => {
  const { enqueue, patch } = useOutbox.getState();
  const refused = enqueue({ kind: "task.review", taskId: TASK, payload: { rating: 1 } });
  // Marks the saved rating as refused by the server, the state that a new rating has to clear
  // away.
  patch(refused.id, { state: "conflicted" });
  answer({ [ROADS.review.request]: "drop" });
  await expect(ROADS.review.act()).rejects.toThrow("queued-offline");
  // One item is left, with the new rating of 4 and not the old 1, and it is queued again.
  expect(useOutbox.getState().items).toMatchObject([{ ...ROADS.review.item, state: "queued" }]);
});

it.each([
  ["sent", ok({ taskId: TASK, statusAfter: "in_progress", startedAt: at }), []],
  ["saved", "drop" as const, ["queued"]],
])("drops a refused arrival once a new one is %s", async (_, reply, left) => {
  const { enqueue, patch } = useOutbox.getState();
  const refused = enqueue({ kind: "task.arrive", taskId: TASK, payload: { location } });
  patch(refused.id, { state: "conflicted" });
  answer({ [ROADS.start.request]: reply });
  // The step resolves when it is sent and rejects when it is saved. Both are fine here, since only
  // the outbox matters.
  await Promise.allSettled([ROADS.start.act()]);
  // The refused one would hold up the report for ever.
  expect(useOutbox.getState().items.map(({ state }) => state)).toEqual(left);
});

/**
 * A damage record whose photo is still only on the device.
 */
const damage: OutboxPayloads["task.cargo.photos"] = {
  id: TASK,
  seq: 1,
  kind: "received",
  clientRecordedAt: at,
  location,
  places: 1,
  condition: "cargo_damaged",
  remarks: "Скол",
  photos: [],
  photosExpected: true,
  pendingPhotoUris: ["file:///damage.jpg"],
};

it.each<[string, OutboxAction]>([
  ["an arrival", { kind: "task.arrive", taskId: TASK, payload: { location } }],
  ["a damage's photo", { kind: "task.cargo.photos", taskId: TASK, payload: damage }],
])("lets a report wait for %s that is still on its way", async (_, step) => {
  // Put in the outbox directly, as if an earlier try had saved it.
  useOutbox.getState().enqueue(step);
  answer({});
  await expect(ROADS.completion.act()).rejects.toThrow("queued-offline");
  // The report isn't even tried: with an earlier step still waiting, it joins the outbox without a
  // request.
  expect(asked()).toEqual([]);
  const kinds = useOutbox.getState().items.map(({ kind }) => kind);
  // The order matters, as the report has to come after the step it waits for.
  expect(kinds).toEqual([step.kind, "task.complete"]);
});

it("sends the photos kept on the device with a report that goes out at once", async () => {
  const copies = [await persistOfflineMedia("data:,2"), await persistOfflineMedia("data:,3")];
  // Starts at 1 because the body already names photo 1. The two copies therefore get slots 2 and
  // 3.
  let slots = 1;
  const bodies: unknown[] = [];
  answer({
    [`POST /tasks/${TASK}/photos/presign`]: () => {
      slots += 1;
      const slot = { uploadUrl: `${origin}/store/${slots}`, s3Key: photoKey(slots), expiresAt: at };
      return ok(slot);
    },
    "PUT /store/2": { status: 200 },
    "PUT /store/3": { status: 200 },
    // Keeps the body, so that the test can see which photos the report named in the end.
    [`PATCH /tasks/${TASK}/complete`]: (body) => {
      bodies.push(body);
      return ok({
        taskId: TASK,
        statusAfter: "pending_review",
        completedAt: at,
        autoConfirmAt: at,
      });
    },
  });

  const body = { completionPhotos: [photoKey(1)], completionComment: "Готово" };
  await run(() => useCompleteTask(TASK), { body, pendingPhotoUris: copies });

  // The photo uploaded earlier stays first, and the new ones follow in the order of their files.
  expect(bodies).toEqual([{ ...body, completionPhotos: [1, 2, 3].map(photoKey) }]);
  // Two requests for slots, two uploads and one report make five.
  expect(asked()).toHaveLength(5);
  // The form must not offer the report again before the task is read.
  expect(cache.getQueryData(detail("performer"))).toMatchObject({
    task: { status: "pending_review" },
  });
  // Once the report is accepted, the copies on the device are deleted.
  expect(await Promise.all(copies.map((uri) => files.exists(uri)))).toEqual([false, false]);
});
