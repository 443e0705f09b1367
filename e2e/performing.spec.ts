/*
 * Follows a performer from an accepted task to its end in a browser, against a sandbox server that
 * can refuse, delay, drop or hold requests. Most tests begin with openAccepted, disturb the
 * connection or an answer, act on the screen, and compare what the phone shows with what the
 * server holds. The main concern is work done while the server can't be reached: it has to be
 * kept, sent later in the right order and counted once. Intercepts and outages are set before the
 * action they affect, and held answers wait until letGo. Server state that changes in the
 * background is polled, not read once.
 */
import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { addPhoto, openAccepted, statusOf } from "./openAccepted";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";
import { tapTwice } from "./tapTwice";

/** The performer is out of coverage for a while, and the server refuses some things. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/**
 * The exact name keeps a longer heading that merely contains these words from matching.
 */
const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
/**
 * Matches both the singular and the plural verb. The visible filter skips copies of the text on
 * screens that are in the DOM but covered or hidden.
 */
const refused = (page: Page) => page.getByText(/требу[ею]т внимания/).filter({ visible: true });

test("a performer arrives, works and hands in the result", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  await shot("work-accepted");
  const arrive = page.getByTestId("perf-accepted-arrive");

  // The first arrival is refused by the server. The test needs this answer to be spent by then, as
  // the next arrival must succeed.
  await sandbox.intercept({
    path: "/tasks/:id/start",
    answer: { status: 422, body: { code: "GPS_OUT_OF_RADIUS", message: "" } },
  });
  await arrive.click();
  // \s also matches a non-breaking space between the number and its unit.
  await expect(page.getByText(/Вы дальше 500\sм от адреса задачи/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  // Drops the refused start from the record, so the count below covers the double tap alone.
  await sandbox.forgetRequests();
  // Two quick taps must lead to one start request.
  await arrive.dblclick();
  await expect(heading(page, "В работе")).toBeVisible();
  const starts = await sandbox.requests({ method: "POST", path: "/tasks/:id/start" });
  expect(starts.items).toHaveLength(1);
  // Accepts 00:00:02 to 00:00:59 but not the first two values, so a clock that stands still at
  // zero fails.
  await expect(page.getByText(/^00:00:(0[2-9]|[1-5]\d)$/)).toBeVisible();
  await shot("work-in-progress");

  await page.getByTestId("perf-in-progress-complete").click();
  const submit = page.getByTestId("perf-complete-submit");
  // With no photo added yet, the report can't be sent.
  await expect(submit).toBeDisabled();
  // The upload fails, so the photo stays on the phone and is sent with the report.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", drop: "before" });
  await addPhoto(page);
  // The spaces around the words are deliberate: the form gives them back unchanged, while the
  // server's record below holds the text without them.
  await page.getByTestId("perf-complete-comment").fill("  Ключи под ковриком ");
  // Leaving the form and coming back keeps the photo and the words.
  await page.goBack();
  await page.getByTestId("perf-in-progress-complete").click();
  await expect(page.getByTestId("perf-complete-comment")).toHaveValue("  Ключи под ковриком ");
  await shot("work-report");

  // A report that is sent again keeps its idempotency key.
  const complete = { method: "PATCH", path: "/tasks/:id/complete" };
  // The first report fails with a server error, so the form stays and the same report can be sent
  // again.
  await sandbox.intercept({ ...complete, answer: { status: 500 } });
  await submit.click();
  await expect(page.getByText("Не удалось завершить. Попробуйте ещё раз.")).toBeVisible();
  // On a slow line the sent report is shown before the task can be read again.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", held: true });
  // Reading the task is held, so the review screen that follows must be built from what the phone
  // already has.
  await submit.click();
  await expect(page.getByText(/Задача отправлена на проверку/)).toBeVisible();
  await expect(page.getByTestId("perf-complete-review-completion-photo")).toBeVisible();
  await sandbox.letGo();
  await shot("work-review");
  // Both tries are recorded, the failed one and the accepted one. The same key on both lets a
  // server recognise a repeat as the same report.
  const sent = (await sandbox.requests(complete)).items;
  const keys = sent.map(({ headers }) => headers["x-idempotency-key"]);
  expect(keys).toHaveLength(2);
  expect(keys[0]).toBe(keys[1]);
  const { record } = await sandbox.task({ taskId });
  expect(record).toMatchObject({
    status: "pending_review",
    completionComment: "Ключи под ковриком",
    completionPhotos: [expect.stringContaining(`tasks/${taskId}`)],
  });

  // The confirmation comes in two steps, and the form never reappears between them.
  await sandbox.moveTask({ taskId, status: "confirming" });
  await expect(page.getByText(/^Заказчик подтвердил работу/)).toBeVisible();
  // Checked between the two moves, while the task is confirming and not yet completed.
  await expect(submit).toHaveCount(0);
  await shot("work-confirmed");
  // The back button doesn't lead to the running clock of the work.
  await page.goBack();
  await expect(page.getByText(/^Заказчик подтвердил работу/)).toBeVisible();
  await sandbox.moveTask({ taskId, status: "completed" });
  await expect(heading(page, "Доступные задачи")).toBeVisible();
});

test("work without a network is kept on the phone and reaches the server once", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  // From here until comeBack the server can't be reached, so the arrival, the incident and the
  // report all pile up on the phone.
  await sandbox.goDown();
  await page.getByTestId("perf-accepted-arrive").click();
  await expect(page.getByText(/Отмечено «на месте»/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  // The screen moves on at once, though the server hasn't heard of the arrival.
  await expect(heading(page, "В работе")).toBeVisible();

  await page.getByTestId("task-incident-open").click();
  await page.getByTestId("incident-reason-breakdown").click();
  await takePhoto(page, () => page.getByRole("button", { name: "Снять фото" }).click());
  await expect(page.getByText("Фотографии (необязательно) · 1/5")).toBeVisible();
  await shot("work-incident");
  await page.getByTestId("task-incident-save").click();
  await expect(page.getByText(/Как только появится связь/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  await page.getByTestId("perf-in-progress-complete").click();
  await addPhoto(page);
  await page.getByTestId("perf-complete-submit").click();
  await expect(page.getByText(/Отчёт о выполнении сохранён/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByText(/Отчёт пока на вашем телефоне/)).toBeVisible();
  await expect(page.getByTestId("perf-complete-review-completion-photo")).toBeVisible();
  await shot("work-offline-review");

  // While the photos are uploaded, the task is still in progress on the server.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", times: 4, held: true });
  await sandbox.comeBack();
  // The arrival has to reach the server first. The wait is long because the phone chooses when to
  // try again.
  await expect.poll(() => statusOf(sandbox, taskId), { timeout: 40_000 }).toBe("in_progress");
  // The server says in progress while the report is still on the phone. The form must not come
  // back, or the performer could send a second report.
  await expect(page.getByTestId("perf-complete-submit")).toHaveCount(0);
  await sandbox.letGo();
  await expect.poll(() => statusOf(sandbox, taskId), { timeout: 40_000 }).toBe("pending_review");
  await expect(page.getByTestId("perf-complete-submit")).toHaveCount(0);

  const { record, incidents } = await sandbox.task({ taskId });
  expect(record.completionPhotos).toHaveLength(1);
  // The incident's photo may be attached later than the report is accepted, so it is polled with
  // fresh reads. The count of incidents below uses the earlier read.
  await expect
    .poll(async () => (await sandbox.task({ taskId })).incidents[0]?.photoUrls.length)
    .toBe(1);
  expect(incidents).toHaveLength(1);
  const reports = await sandbox.requests({ method: "PATCH", path: "/tasks/:id/complete" });
  // Failed tries are allowed; what matters is that a single report was accepted.
  expect(reports.items.filter(({ status }) => status === 200)).toHaveLength(1);
});

test("a performer below ground waits seconds, not half a minute, until a step is saved", async ({
  page,
  context,
  sandbox,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  // The line is neither there nor gone.
  await sandbox.intercept({ path: "/tasks/:id/start", drop: "before", delayMs: 40_000 });
  await page.getByTestId("perf-accepted-arrive").click();
  // 15 seconds is well below the 40-second delay, so the app has to stop waiting on its own and
  // save the step.
  await expect(page.getByText(/Отмечено «на месте»/)).toBeVisible({ timeout: 15_000 });
  // The first request is lost, so this status can only come from a later try.
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("in_progress");
});

test("a performer whose offline arrival is refused later marks it anew, and the report follows", async ({
  page,
  context,
  sandbox,
}) => {
  // No photos are required here, so the report can be submitted without taking one.
  const taskId = await openAccepted(page, context, sandbox, { completionPhotosRequiredMin: 0 });
  const arrive = page.getByTestId("perf-accepted-arrive");
  await sandbox.goDown();
  await arrive.click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await page.getByTestId("perf-in-progress-complete").click();
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByText(/Отчёт пока на вашем телефоне/)).toBeVisible();

  // In a cellar the position was too inexact.
  const refusal = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  // Set while the server is still down, so that the saved arrival meets the refusal as soon as it
  // is sent.
  await sandbox.intercept({ path: "/tasks/:id/start", answer: refusal });
  await sandbox.comeBack();
  await expect(refused(page)).toBeVisible();
  // Only the arrival is marked again. The report isn't submitted a second time, so reaching
  // pending_review shows that the saved one was kept and sent after it.
  await arrive.click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
  // Unlike refused, this counts hidden copies too, so the notice must be gone from covered screens
  // as well.
  await expect(page.getByText(/требу[ею]т внимания/)).toHaveCount(0);
});

test("an arrival that is refused while the chat is open can be tried again", async ({
  page,
  context,
  sandbox,
}) => {
  await openAccepted(page, context, sandbox);
  const arrive = page.getByTestId("perf-accepted-arrive");
  const start = { method: "POST", path: "/tasks/:id/start" };
  // Two tries are lost after a second each, and the refusal is meant for the third. The delay
  // leaves time to open the chat before it arrives.
  await sandbox.intercept({ ...start, drop: "before", delayMs: 1000, times: 2 });
  const refusal = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  await sandbox.intercept({ ...start, answer: refusal });
  await arrive.click();
  await page.getByTestId("perf-accepted-chat").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  // Two dropped requests and one refused make three. Waiting for them makes sure that the next
  // arrival is a new try.
  await expect.poll(async () => (await sandbox.requests(start)).items.length).toBe(3);
  // A dialog that is fading out still takes the back key.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await page.goBack();
  // The button must work again after the refusal, and no intercept is left to stop this start.
  await arrive.click();
  await expect(heading(page, "В работе")).toBeVisible();
});

test("a phone whose clock is an hour fast still shows the right time until the start", async ({
  page,
  context,
  sandbox,
}) => {
  // 3 600 000 ms is one hour. The clock is installed before the app opens, so the app sees the
  // wrong time from its first moment.
  await page.clock.install({ time: Date.now() + 3_600_000 });
  await openAccepted(page, context, sandbox);
  await expect(page.getByText("До начала", { exact: true })).toBeVisible();
  // The time is also right after a start without a network.
  const list = page.getByTestId("perf-shifts-list");
  await page.getByRole("button", { name: "Назад" }).click();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  // Uncorrected, a start 30 minutes away would look 30 minutes past. The pattern takes minutes
  // alone, so a wait shown in hours fails too.
  await expect(list.getByText(/^До начала — \d+\sмин$/)).toBeVisible();
  // Lets timers due within the next 1.5 seconds fire before the connection is cut.
  await page.clock.runFor(1_500);
  await sandbox.goDown();
  // A reload clears the page's memory while the server is down, so the list and the time
  // correction must come from what the phone has stored.
  await page.reload();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await expect(list.getByText(/^До начала — \d+\sмин$/)).toBeVisible();
  await sandbox.comeBack();
  await list.getByText("Собрать шкаф").click();
  await page.getByTestId("perf-accepted-arrive").click();
  // The work clock has to start near zero. Counted from the server's time without the correction,
  // it would show about an hour.
  await expect(page.getByText(/^00:00:0\d$/)).toBeVisible();
});

test("a task that fails to load says so and can be loaded again", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
  });
  // The high count outlasts the app's own repeats, so the failure stays until the test clears it.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", times: 100, drop: "before" });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  await expect(page.getByText(/без сети её не открыть/)).toBeVisible();
  await shot("work-unread");
  await sandbox.clearIntercepts();
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByTestId("perf-in-progress-complete")).toBeVisible();
});

test("a task that is taken from its performer closes at once", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  await page.getByTestId("perf-accepted-arrive").click();
  await expect(heading(page, "В работе")).toBeVisible();
  const refusal = { code: "TASK_REMOVED_SELFIE_FAILED", message: "" };
  // Reads are refused before the event is sent, so that a reload caused by the event can't still
  // find the task. The count leaves room for several reads.
  await sandbox.intercept({
    method: "GET",
    path: "/tasks/:id",
    times: 20,
    answer: { status: 403, body: refusal },
  });
  await sandbox.sendEvent({
    phone: IGOR,
    eventCode: "selfie_check_failed",
    context: { taskId },
  });
  await expect(page.getByText("Задача снята с вас")).toBeVisible();
  await shot("work-removed");
});

test("giving up a task asks for the reason, and a limit is explained", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  // These values travel with the refusal; with a limit of 1 in 1 day and no time for a retry, the
  // app must still explain it.
  const details = {
    cancellationType: "late",
    scope: "day",
    limit: 1,
    windowDays: 1,
    retryAfterAt: null,
  };
  await sandbox.intercept({
    path: "/tasks/:id/cancel",
    answer: { status: 422, body: { code: "CANCELLATION_LIMIT_EXCEEDED", message: "", details } },
  });
  // Used twice: the first answer is a refusal and the second one is held. It expects the accepted
  // screen to be open with no dialog on it.
  const giveUp = async () => {
    await page.getByTestId("perf-accepted-cancel").click();
    // The question covers the main button, so a second tap can't start the task.
    await expect(page.getByRole("dialog")).toBeVisible();
    await shot("work-give-up");
    // Gives the lower edge of the sheet, or null while it has no box, which keeps the poll going.
    // A sheet at 500 that is 300 high ends at 800. Rounding absorbs fractions of a pixel.
    const lowEnd = async () => {
      const sheet = await page.getByRole("dialog").boundingBox();
      return sheet && Math.round(sheet.y + sheet.height);
    };
    // The sheet has come to rest when its lower edge meets the bottom of the viewport. Choosing a
    // reason earlier could hit a moving target.
    await expect.poll(lowEnd).toBe(page.viewportSize()?.height);
    await page.getByRole("radio").first().click();
    await tapTwice(page.getByTestId("cancel-reason-confirm"));
  };
  await giveUp();
  await expect(page.getByText("Нельзя отказаться")).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  // The event comes before the answer, and mustn't tell the performer that they were replaced.
  await sandbox.intercept({ path: "/tasks/:id/cancel", held: true });
  await giveUp();
  // The accepted screen must close while the answer is still held, without the notice that the
  // task is unavailable.
  await expect(page.getByTestId("perf-accepted-chat")).toHaveCount(0);
  await expect(page.getByTestId("perf-task-unavailable")).toHaveCount(0);
  await sandbox.letGo();
  await expect(heading(page, "Доступные задачи")).toBeVisible();
  // Checks just that the task has left the accepted state, not which state follows.
  expect(await statusOf(sandbox, taskId)).not.toBe("accepted");
});
