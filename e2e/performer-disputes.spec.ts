/*
 * Plays the performer's side of a dispute in a browser against a sandbox server: offering a part,
 * contesting, agreeing, adding photos and reading the decision. A test puts a task and its dispute
 * into the sandbox, opens the matching screen by deep link, acts on it, and then checks the
 * sandbox's own record or requests as well as the screen. Intercepts must be set before the tap
 * whose request they should catch. Record reads are not retried, so after a sent answer they wait
 * for a screen that marks the end of sending.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

test.use({ expectedErrors: /Failed to load resource/ });

/**
 * Both the sandbox call and the customer's form use these values. The reason is also part of a
 * test id in the last test, so it must match an option on that form.
 */
const claim = {
  reason: "poor_quality",
  description: "Дверца шкафа не закрывается, осталась царапина на стене.",
} as const;

/**
 * The customer's half is done through the sandbox, so a test starts on the performer's dispute
 * screen. Waiting for the description proves that the dispute has loaded before the test goes on.
 */
async function openDispute(page: Page, sandbox: Control) {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
    fields: { title: "Собрать шкаф", pricePerformerKop: 100_000 },
  });
  await sandbox.openDispute({ taskId, ...claim });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/dispute`);
  await expect(page.getByText(claim.description)).toBeVisible();
  return taskId;
}

/**
 * Fetches the task anew at each call and looks at one moment, without polling. Call it once the
 * screen shows that the step is over.
 */
const disputeOf = async (sandbox: Control, taskId: string) =>
  (await sandbox.task({ taskId })).record.dispute;

test("a part of the price can be offered, to the kopeck", async ({ page, sandbox, shot }) => {
  const taskId = await openDispute(page, sandbox);
  await expect(page.getByText(/Ответьте до/)).toBeVisible();
  await shot("perf-dispute");
  await page.getByTestId("perf-dispute-partial-switch").click();
  const share = page.getByTestId("perf-dispute-partial-share");
  const submit = page.getByTestId("perf-dispute-partial-submit");
  // A share of zero typed as two digits is still zero, so it can't be sent.
  await share.fill("00");
  await expect(submit).toBeDisabled();
  // The letter between the digits is dropped and the rest is kept, so "6а0" becomes 60.
  await share.fill("6а0");
  await expect(share).toHaveValue("60");
  // This sum goes with the price of 100 000 kopecks set in openDispute and the share of 60. Change
  // either and the text here has to change too.
  await expect(page.getByText("576 ₽")).toBeVisible();
  await shot("perf-dispute-partial");
  await submit.click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  expect(await disputeOf(sandbox, taskId)).toMatchObject({ partialOffer: { share: 60 } });
});

test("a claim is contested, and each task keeps its own draft", async ({ page, sandbox, shot }) => {
  const first = await openDispute(page, sandbox);
  await page.getByTestId("perf-dispute-switch").click();
  const response = page.getByTestId("perf-dispute-response");
  const submit = page.getByTestId("perf-dispute-submit");
  // A short text isn't accepted as an answer, and the longer one below is.
  await response.fill("Коротко");
  await expect(submit).toBeDisabled();
  await response.fill("Царапина была до меня, вот фото.");
  await shot("perf-dispute-contest");

  // The news of another dispute opens a screen of its own.
  const { taskId: second } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
  });
  await sandbox.openDispute({ taskId: second, ...claim });
  // Changing the hash moves within the running page. A full load would throw away the first
  // screen, and the test could no longer tell whether its draft is kept apart.
  await page.evaluate((id) => {
    location.hash = `quorvel://perf/tasks/${id}/dispute`;
  }, second);
  // The first dispute's screen can still be in the DOM under the new one, so last() picks the
  // screen on top.
  await expect(page.getByTestId("perf-dispute-switch").last()).toBeVisible();
  await page.getByTestId("perf-dispute-switch").last().click();
  await expect(response.last()).toHaveValue("");
  await page.goBack();
  // Without last() the locator must match a single field, so this also needs the second screen to
  // be gone.
  await expect(response).toHaveValue("Царапина была до меня, вот фото.");

  await submit.click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  expect(await disputeOf(sandbox, first)).toMatchObject({
    performerResponse: { comment: "Царапина была до меня, вот фото." },
  });
  // The answer sent from the first screen must not land on the second task.
  expect(await disputeOf(sandbox, second)).toMatchObject({ performerResponse: null });
});

test("an answer goes without a photo that failed only when its performer says so", async ({
  page,
  sandbox,
}) => {
  const taskId = await openDispute(page, sandbox);
  await page.getByTestId("perf-dispute-switch").click();
  await page.getByTestId("perf-dispute-response").fill("Царапина была до меня, вот фото.");
  // The storage upload fails, while requests to other paths still work, so the answer itself could
  // be sent.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", answer: { status: 500 } });
  await takePhoto(page, async () => {
    await page.getByTestId("perf-dispute-photo-add").click();
    await page.getByRole("button", { name: "Из галереи" }).click();
  });
  // Wait until the failure shows. A submit during the upload would test a different case.
  await expect(page.getByTestId("perf-dispute-photo-retry")).toBeVisible();
  await page.getByTestId("perf-dispute-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "Отмена" }).click();
  // Cancelling the question must leave the server without an answer; the second submit below
  // agrees to go on without the photo.
  expect(await disputeOf(sandbox, taskId)).toMatchObject({ performerResponse: null });
  await page.getByTestId("perf-dispute-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "Отправить" }).click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
});

test("agreeing gives the whole sum back, after a question", async ({ page, sandbox }) => {
  const taskId = await openDispute(page, sandbox);
  await page.getByTestId("perf-dispute-accept").click();
  // The warning must be read before the confirming tap, since agreeing settles the dispute for the
  // customer.
  await expect(page.getByText(/Вы отдаёте заказчику всю сумму/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "Согласиться" }).click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  expect(await disputeOf(sandbox, taskId)).toMatchObject({ resolution: "resolved_for_customer" });
});

test("a selfie answers the claim that somebody else came", async ({ page, sandbox }) => {
  test.slow();
  // openDispute takes no extra fields, so the task is built here with the complaint code that this
  // case is about.
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
    fields: { abortComplaintReasonCode: "wrong_person" },
  });
  await sandbox.openDispute({ taskId, ...claim });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/dispute`);
  await page.getByTestId("perf-dispute-switch").click();
  const response = page.getByTestId("perf-dispute-response");
  await response.fill("Это был я, вот снимок.");
  const takeSelfie = async () => {
    await page.getByTestId("perf-dispute-selfie-capture").click();
    await page.getByTestId("camera-shutter").click();
  };
  // The test relies on this failure being used up by the first selfie, because the second one goes
  // through with nothing cleared in between.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", answer: { status: 500 } });
  await takeSelfie();
  await expect(page.getByText(/Не удалось приложить селфи/)).toBeVisible();
  // The question appearing is itself a check: it shows that the selfie still counts as not
  // attached. Cancelling keeps the form open for the next step.
  const cancelSending = async () => {
    await page.getByTestId("perf-dispute-submit").click();
    await page.getByRole("dialog").getByRole("button", { name: "Отмена" }).click();
  };
  await cancelSending();
  // Closing the camera without a new photo changes nothing.
  await page.getByTestId("perf-dispute-selfie-capture").click();
  await expect(page.getByTestId("camera-shutter")).toBeVisible();
  await page.goBack();
  await cancelSending();
  await takeSelfie();
  await expect(page.getByText(/Селфи приложено/)).toBeVisible();

  // Going back to the choice keeps the text and the selfie.
  await page.getByTestId("perf-dispute-back-to-choice").click();
  await page.getByTestId("perf-dispute-switch").click();
  await expect(page.getByText(/Селфи приложено/)).toBeVisible();
  await expect(response).toHaveValue("Это был я, вот снимок.");
  // With the selfie attached, sending leads straight to the task list, with no question to
  // confirm.
  await page.getByTestId("perf-dispute-submit").click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  const respond = { method: "POST", path: "/tasks/:id/dispute/respond" };
  // Takes the first recorded answer. Had a cancelled attempt been sent, it would come first, and
  // the check of its photos would fail.
  const [answer] = (await sandbox.requests(respond)).items;
  // toMatchObject compares the length of arrays too, so exactly one photo must be sent.
  expect(answer?.body).toMatchObject({ photos: [expect.stringContaining("disputes/drafts/")] });
});

test("the decision stands where the dispute was, and opens from its notification", async ({
  page,
  sandbox,
  shot,
}) => {
  const taskId = await openDispute(page, sandbox);
  // The chat opens on top of the dispute, so the decision arrives while the dispute screen is
  // covered.
  await page.getByTestId("perf-dispute-chat").click();
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
  await sandbox.decideDispute({ taskId, resolution: "resolved_partial", payoutShare: 40 });
  // The covered screen has to change by itself, and the chat on top must stay open.
  await expect(page.getByTestId("perf-dispute-switch")).toHaveCount(0);
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
  await page.goBack();
  const decision = page.getByRole("heading", { name: "Спор: частичное решение (40%)" });
  await expect(decision).toBeVisible();
  await shot("perf-dispute-decided");
  // Leaves the decision first, so that seeing it again below is the work of the notification.
  await page.goBack();
  const data = { eventCode: "dispute_auto_resolved_performer", taskId };
  await sandbox.sendPush({ phone: IGOR, type: "opened", data });
  await expect(decision).toBeVisible();
});

test("a claim and an answer show to both sides, though the replies to them got lost", async ({
  page: anna,
  otherPage: igor,
  sandbox,
}) => {
  test.slow();
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
  });
  await openAs(anna, sandbox, ANNA, `quorvel://tasks/${taskId}/dispute/open`);
  await anna.getByTestId(`cust-dispute-reason-${claim.reason}`).click();
  await anna.getByTestId("cust-dispute-description").fill(claim.description);
  // The server handles the request but its reply is lost, twice in a row. The screen must still
  // find out that the dispute exists instead of reporting a failure.
  await sandbox.intercept({ method: "POST", path: "/tasks/:id/dispute", drop: "after", times: 2 });
  await anna.getByTestId("cust-dispute-submit").click();
  await anna.getByRole("dialog").getByRole("button", { name: "Открыть спор" }).click();
  await expect(anna.getByRole("heading", { name: "Ждём ответа исполнителя" })).toBeVisible();

  await openAs(igor, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/dispute`);
  await igor.getByTestId("perf-dispute-switch").click();
  await igor.getByTestId("perf-dispute-response").fill("Царапина была до меня.");
  const respond = { method: "POST", path: "/tasks/:id/dispute/respond" };
  await sandbox.intercept({ ...respond, drop: "after", times: 2 });
  await igor.getByTestId("perf-dispute-submit").click();
  await expect(igor.getByText("Ваш ответ модератору")).toBeVisible();
  // A count of zero can pass at once, so this comes after the sent answer is visible.
  await expect(igor.getByText(/Нет соединения/)).toHaveCount(0);
  // Anna's page isn't reloaded, so the answer has to reach her open screen.
  await expect(anna.getByText("Царапина была до меня.")).toBeVisible();
});
