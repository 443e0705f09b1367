/*
 * Tries changes that the server makes only once, each with two taps on the same mounted action. A
 * preparing function brings the sandbox to the moment before the tap, signs in whoever has to act,
 * and gives the tap as a function. The first tap then runs while answers get lost, the second on a
 * working network, where it has to succeed although the change has already been made.
 */
import { act } from "@testing-library/react";
import { afterAll, expect, it } from "vitest";
import { cache, render, run } from "#/testing/hooks";
import { ANNA, IGOR, startTestSandbox } from "#/testing/sandbox";

const { control, signIn, close } = await startTestSandbox();
afterAll(close);

const { useBusinessEmailConfirm, useBusinessEmailSend } = await import("./business");
const questions = await import("./questions");
const { uploadPresigned } = await import("./request/uploadPresigned");
const selfies = await import("./selfieCheck");
const { useSubmitCsat } = await import("./supportTicket");
const { useReplacePerformer } = await import("./taskMutations");

const accept = async () => (await control.addTask({ customer: ANNA, performer: IGOR })).taskId;

/** Gives an action that stays mounted between two taps, as on a screen. */
function button<Input, Output>(
  hook: () => { mutateAsync: (input: Input) => Promise<Output> },
  input: Input,
) {
  // `current` is read once, so both taps call the function from the first render and share the
  // state of that one hook.
  const { current } = render(hook);
  return () => act(() => current.mutateAsync(input));
}

async function askAnna(): Promise<() => Promise<unknown>> {
  const { taskId } = await control.addTask({ customer: ANNA });
  await signIn(IGOR);
  await run(() => questions.useAskTaskQuestion(taskId), "Есть ли лифт?");
  await signIn(ANNA);
  // The question's id is given by the server, so Anna has to read the list before she can answer.
  const { items } = await cache.fetchQuery(questions.taskQuestionsQuery(taskId));
  const questionId = items[0]?.id ?? "";
  return button(() => questions.useAnswerTaskQuestion(taskId), { questionId, text: "Есть" });
}

async function sendSelfie() {
  const taskId = await accept();
  await control.requestSelfie({ taskId });
  await signIn(IGOR);
  // The upload address, its headers and the key to submit all come from this slot. The photo is
  // uploaded during the preparation, so that the tap itself is only the submission.
  const slot = await run(() => selfies.useSelfieCheckPresign(taskId), { mimeType: "image/jpeg" });
  const { uploadUrl, uploadHeaders: headers } = slot;
  const photo = { body: new Uint8Array(8), contentType: "image/jpeg" };
  await uploadPresigned({ uploadUrl, headers, ...photo });
  return button(() => selfies.useSubmitSelfieCheck(taskId), { selfieKey: slot.s3Key });
}

async function proposePrice() {
  const taskId = await accept();
  await signIn(IGOR);
  return button(() => questions.useProposeTaskPrice(taskId), { pricePerformer: 9000 });
}

async function acceptPrice() {
  const taskId = await accept();
  await signIn(IGOR);
  // The performer proposes and the customer responds, so the sign-in changes between the two
  // steps.
  await run(() => questions.useProposeTaskPrice(taskId), { pricePerformer: 9000 });
  await signIn(ANNA);
  return button(() => questions.useRespondToPriceOffer(taskId), true);
}

async function replacePerformer() {
  const taskId = await accept();
  await signIn(ANNA);
  return button(() => useReplacePerformer(taskId), {});
}

async function rateSupport() {
  const { ticketId } = await control.addTicket({ phone: ANNA, text: "Помогите" });
  // The ticket is resolved first, as the rating comes after the support's work is done.
  await control.moveTicket({ ticketId, status: "resolved" });
  await signIn(ANNA);
  return button(() => useSubmitCsat(ticketId), { score: 5 });
}

async function confirmEmail() {
  await signIn(ANNA);
  const email = "anna@example.ru";
  const { pending } = await run(useBusinessEmailSend, email);
  // The confirmation has to name the challenge that sending the email has opened.
  const challengeId = pending?.challengeId ?? "";
  return button(useBusinessEmailConfirm, { email, challengeId, code: "123456" });
}

it.each([
  ["answering a question", askAnna],
  ["sending a selfie", sendSelfie],
  ["proposing a price", proposePrice],
  ["accepting a price", acceptPrice],
  ["replacing a performer", replacePerformer],
  ["rating the support", rateSupport],
  ["confirming an email address", confirmEmail],
])("%s succeeds at a second tap after the first one's answers were lost", async (_, prepare) => {
  const tap = await prepare();
  // The POST reaches the server and takes effect, but its answer is lost. With 99 times, the
  // repetitions within one tap are covered, too.
  await control.intercept({ method: "POST", path: "/*", drop: "after", times: 99 });
  // Reads fail as well, or the first tap could find out that the change was made and succeed.
  await control.intercept({ method: "GET", path: "/*", drop: "before", times: 99 });
  await expect(tap()).rejects.toThrow();
  // The second tap needs a working network, but the server still holds the change from the first.
  await control.clearIntercepts();
  await tap();
});

it("a selfie that another phone has sent counts as sent", async () => {
  const tap = await sendSelfie();
  await tap();
  // The first tap was answered, so this one meets a selfie that is already there, just as a tap on
  // another phone would.
  await tap();
});
