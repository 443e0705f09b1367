/*
 * Checks what is left of a step when the application ends during its first try. Each test gets a
 * newly launched phone and a new task, takes a step through `usePerform`, then launches again to
 * see what the outbox has kept. Trouble on the line is set up through `control` before the step,
 * because it has to meet the very first request.
 */
import { renderHook } from "@testing-library/react";
import { afterAll, beforeEach, describe, expect, it, vi } from "vitest";
import type { OutboxAction } from "#/session/outbox";
import { type Phone, startWithPhone } from "#/testing/phone";
import { ANNA, HOME, IGOR } from "#/testing/sandbox";

const { control, launch, close } = await startWithPhone();
afterAll(close);

let phone: Phone;
/**
 * Imported again after the launch in `beforeEach`. A test that launches a second time doesn't
 * renew it, so `tap` belongs to the first launch.
 */
let usePerform: typeof import("./perform").usePerform;
let taskId: string;
beforeEach(async () => {
  vi.restoreAllMocks();
  localStorage.clear();
  await control.clearIntercepts();
  phone = await launch();
  ({ usePerform } = await import("./perform"));
  await phone.signIn(IGOR);
  ({ taskId } = await control.addTask({ customer: ANNA, performer: IGOR }));
  // Signing in and adding the task have sent requests too; the tests should find only those of the
  // step.
  await control.forgetRequests();
});

const tap = (action: OutboxAction<"task.arrive" | "task.complete">): Promise<unknown> =>
  renderHook(usePerform).result.current(action);

const START = "/tasks/:id/start";
const COMPLETE = "/tasks/:id/complete";
const arrive = () => tap({ kind: "task.arrive", taskId, payload: { location: HOME } });
const report = async () => {
  const payload = { completionPhotos: [], pendingPhotoUris: [await phone.photo()] };
  return tap({ kind: "task.complete", taskId, payload });
};

/**
 * The failure comes only after a minute, so the step is still under way when the test launches the
 * phone again.
 */
const NEVER_ARRIVES = { drop: "before", delayMs: 60_000 } as const;
const NEVER_ANSWERED = { held: true } as const;

/** Takes the step on a line that hangs, and gives the key of its request. */
async function hang(step: () => Promise<unknown>, path: string, trouble: object) {
  await control.intercept({ path, ...trouble });
  // Nobody waits for the step, as it may never end. The empty catch keeps a late failure from
  // counting as an unhandled rejection.
  void step().catch(() => {});
  return vi.waitFor(async () => {
    const [request] = (await control.requests({ path })).items;
    if (!request) throw new Error("Nothing was sent yet");
    return request.headers["idempotency-key"];
  });
}

describe.each([
  ["never got there", NEVER_ARRIVES],
  ["was taken by the server", NEVER_ANSWERED],
])("a step that %s before the application ended goes on:", (_, trouble) => {
  it.each([
    ["an arrival", "accepted", arrive, START, "in_progress"],
    ["a report", "in_progress", report, COMPLETE, "pending_review"],
  ] as const)("%s", async (_name, before, step, path, after) => {
    await control.moveTask({ taskId, status: before });
    const idempotencyKey = await hang(step, path, trouble);
    // The screens would show it as done.
    expect(phone.outbox().items).toEqual([]);

    phone = await launch();
    // The open step was hidden while the application ran and appears only now. It keeps its key,
    // so the server can recognise the repetition of a step it has already taken.
    expect(phone.outbox().items).toMatchObject([{ state: "queued", idempotencyKey }]);
    await phone.runSyncOnce();
    expect((await control.task({ taskId })).record.status).toBe(after);
    // One more launch shows that the finished step is gone from the storage too, and not just from
    // memory.
    phone = await launch();
    expect(phone.outbox().items).toEqual([]);
  });
});

// The last column counts the items found after a new launch. A step that fails with a 503 is told
// as a failure and leaves 0; one that is dropped twice waits and leaves 1.
it.each([
  ["was taken", {}, 0],
  ["was refused", { answer: { status: 422, body: { code: "TOO_FAR", message: "Нет" } } }, 0],
  ["was told to have failed", { answer: { status: 503 } }, 0],
  ["waits in the outbox", { drop: "before", times: 2 }, 1],
] as const)("a step that %s doesn't come a second time", async (_, trouble, waiting) => {
  await control.intercept({ path: START, ...trouble });
  await arrive().catch(() => {});
  phone = await launch();
  expect(phone.outbox().items).toHaveLength(waiting);
});

it("a step goes out at once on a full phone", async () => {
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("disk full");
  });
  await arrive();
  expect((await control.task({ taskId })).record.status).toBe("in_progress");
});

it("a new window leaves alone what another one is sending", async () => {
  // Stands in for the browser's locks: whoever asks for a taken name gets null at once. The held
  // step never ends, so its name stays taken.
  const taken = new Set<string>();
  const locks = {
    async request(name: string, _: object, run: (lock: object | null) => Promise<unknown>) {
      if (taken.has(name)) return run(null);
      taken.add(name);
      return run({}).finally(() => taken.delete(name));
    },
  };
  Object.defineProperty(navigator, "locks", { configurable: true, value: locks });
  await hang(arrive, START, NEVER_ANSWERED);
  const other = await launch();
  expect(other.outbox().items).toEqual([]);
  Reflect.deleteProperty(navigator, "locks");
  phone = await launch();
  // With the locks gone nothing marks the item as being sent, so it shows up: the other window had
  // left it in the storage.
  expect(phone.outbox().items).toHaveLength(1);
});

it("a step waits for its owner when the phone has changed hands", async () => {
  await hang(arrive, START, NEVER_ARRIVES);
  await phone.signIn(ANNA);
  phone = await launch();
  // The step is hidden from Anna but not deleted, as Igor's next launch shows.
  expect(phone.outbox().items).toEqual([]);
  await phone.signIn(IGOR);
  phone = await launch();
  expect(phone.outbox().items).toMatchObject([{ kind: "task.arrive" }]);
});
