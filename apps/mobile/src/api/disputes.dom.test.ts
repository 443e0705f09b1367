/*
 * Runs the dispute hooks against a sandbox server and checks that each step of a dispute takes
 * effect once, even when its answer gets lost. Small helpers bring a task to the stage that a step
 * needs, each building on the one before it. A table then takes three steps through the same
 * sequence: a failed attempt, a repeat, another text, and another phone. The last test covers a
 * refusal that must reach the user.
 */
import { act } from "@testing-library/react";
import { afterAll, expect, it } from "vitest";
import { render, run } from "#/testing/hooks";
import { ANNA, IGOR, startTestSandbox } from "#/testing/sandbox";

const { control, signIn, close } = await startTestSandbox();
afterAll(close);

/**
 * Loaded only after the sandbox has started. A static import would be evaluated before it.
 */
const { useOpenDispute, useRespondDispute, useRespondToOffer } = await import("./disputes");

const FIRST = "Забор покрашен с одной стороны.";
const OTHER = "Забор покрашен только наполовину.";
const claim = (description: string) => ({ reason: "poor_quality", description }) as const;
const contest = (response: string) => ({ accept: false, response }) as const;

const finish = async () =>
  (await control.addTask({ customer: ANNA, performer: IGOR, status: "pending_review" })).taskId;
async function dispute() {
  const taskId = await finish();
  await control.openDispute({ taskId, ...claim(FIRST) });
  return taskId;
}
async function offer() {
  // The offer is sent through the app's own hook, so the performer has to be signed in. The test
  // signs in its own user after this.
  const taskId = await dispute();
  await signIn(IGOR);
  await run(() => useRespondDispute(taskId), { offeredShare: 40 });
  return taskId;
}

type Hook<Body> = (taskId: string) => { mutateAsync: (body: Body) => Promise<unknown> };

/** A step of a dispute as a screen takes it, with one text and then with another. */
const step =
  <Body>(useStep: Hook<Body>, first: Body, other: Body) =>
  (taskId: string) => {
    // Both functions belong to one rendered hook, so the second text meets whatever the first
    // attempt left in it. Calling the step again renders a separate hook.
    const { current } = render(() => useStep(taskId));
    const take = (body: Body) => () => act(() => current.mutateAsync(body));
    return { take: take(first), takeOtherwise: take(other) };
  };

const opening = step(useOpenDispute, claim(FIRST), claim(OTHER));
const answering = step(useRespondDispute, contest(FIRST), contest(OTHER));
/**
 * The other choice here is the opposite one: an acceptance that follows a recorded refusal must
 * come back as "held" and leave the refusal in place.
 */
const deciding = step(useRespondToOffer, { accept: false }, { accept: true });

it.each([
  ["opening a dispute", ANNA, finish, opening, "/tasks/:id/dispute"],
  ["answering a claim", IGOR, dispute, answering, "/tasks/:id/dispute/respond"],
  ["answering an offer", ANNA, offer, deciding, "/tasks/:id/dispute/offer-response"],
])("%s is done once, and trying again is no failure", async (_, phone, begin, show, path) => {
  const taskId = await begin();
  await signIn(phone);
  const screen = show(taskId);
  await control.intercept({ method: "POST", path, drop: "after", times: 2 });
  // After a failed send the hook reads the task to see whether the step was recorded. With that
  // read failing too it cannot tell, so the first attempt rejects.
  await control.intercept({ method: "GET", path: "/tasks/:id", drop: "before" });
  await expect(screen.take()).rejects.toThrow();
  const recorded = async () => (await control.task({ taskId })).record.dispute;
  const first = await recorded();
  expect(await screen.take()).toBe("sent");
  expect(await screen.takeOtherwise()).toBe("held");
  const onOtherPhone = show(taskId);
  expect(await onOtherPhone.take()).toBe("held");
  expect(await recorded()).toEqual(first);
});

// Here the read finds no dispute on the task, so the failure isn't turned into "held" and the
// server's own words come through.
it("a dispute that was never opened is refused with the server's reason", async () => {
  const fields = { performer: IGOR, status: "completed" } as const;
  const { taskId } = await control.addTask({ customer: ANNA, ...fields });
  await signIn(ANNA);
  await expect(opening(taskId).take()).rejects.toThrow("Сейчас спор открыть нельзя");
});
