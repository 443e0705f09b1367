import { afterAll, beforeEach, expect, it, vi } from "vitest";
import { secure } from "#/platform/storage/secure";
import { background } from "#/platform/system/background";
import { startWithPhone } from "#/testing/phone";
import { ANNA, HOME, IGOR } from "#/testing/sandbox";

const { control, launch, close } = await startWithPhone();
afterAll(close);

vi.doMock("#/platform/system/background", () => ({ background }));
vi.doMock("#/platform/storage/secure", () => ({ secure }));
const finish = vi.spyOn(background, "finish");
const readSecret = vi.spyOn(secure, "read");

let taskId: string;
beforeEach(async () => {
  localStorage.clear();
  ({ taskId } = await control.addTask({ customer: ANNA, performer: IGOR }));
});

const incident = async (phone: Awaited<ReturnType<typeof launch>>) =>
  phone.outbox().enqueue({
    kind: "task.incident",
    taskId,
    payload: {
      id: crypto.randomUUID(),
      reason: "accident",
      location: HOME,
      pendingPhotoUris: [await phone.photo()],
    },
  });

/** A process that the system starts only to let the application work for a moment. */
async function runHeadless(timeout = false) {
  vi.resetModules();
  const { backgroundSyncHeadlessTask } = await import("./backgroundSync");
  await control.forgetRequests();
  finish.mockClear();
  readSecret.mockClear();
  await backgroundSyncHeadlessTask({ taskId: "run", timeout });
  expect(finish.mock.calls).toEqual([["run"]]);
  return (await control.requests({ method: "POST" })).items.length;
}

it("a run sends everything, also the photos that a sent record leaves behind", async () => {
  const phone = await launch();
  await phone.signIn(IGOR);
  await incident(phone);
  await control.expireAccessTokens();
  expect(await runHeadless()).toBeGreaterThan(0);
  expect((await control.task({ taskId })).incidents).toMatchObject([
    { photoUrls: [expect.any(String)] },
  ]);
});

it("a run with nothing to send asks for nothing", async () => {
  await (await launch()).signIn(IGOR);
  expect(await runHeadless()).toBe(0);
  expect(readSecret).not.toHaveBeenCalled();
});

it("a run ends with the user's session", async () => {
  const phone = await launch();
  await phone.signIn(IGOR);
  await incident(phone);
  await incident(phone);
  const path = "/tasks/:id/incident";
  await control.intercept({ path, held: true });
  const run = runHeadless();
  const sent = async () => (await control.requests({ method: "POST", path })).items;
  await vi.waitFor(async () => expect(await sent()).toHaveLength(1));
  await control.endSessions();
  await control.letGo();
  await run;
  expect((await sent()).map(({ status }) => status)).toEqual([200, 401]);
});

it("a run without a signed-in user, or without time, sends nothing", async () => {
  const phone = await launch();
  await incident(phone);
  expect(await runHeadless()).toBe(0);
  await phone.signIn(IGOR);
  expect(await runHeadless(true)).toBe(0);
});
