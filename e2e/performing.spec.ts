import type { BrowserContext, Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

/** The performer is out of coverage for a while, and the server refuses some things. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const PLACE = { latitude: 56.8587, longitude: 35.9176 };
const soon = new Date(Date.now() + 10 * 60_000).toISOString();

/** A task that begins in ten minutes at the place where the performer stands. */
async function openAccepted(page: Page, context: BrowserContext, sandbox: Control, fields = {}) {
  await context.setGeolocation(PLACE);
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "accepted",
    fields: {
      title: "Собрать шкаф",
      location: { lat: PLACE.latitude, lng: PLACE.longitude },
      scheduledDate: soon.slice(0, 10),
      scheduledTime: soon.slice(11, 16),
      ...fields,
    },
  });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/accepted`);
  await expect(page.getByRole("heading", { name: "Принято" })).toBeVisible();
  return taskId;
}

const heading = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
const refused = (page: Page) => page.getByText(/требу[ею]т внимания/).filter({ visible: true });
const statusOf = async (sandbox: Control, taskId: string) =>
  (await sandbox.task({ taskId })).record.status;
const addPhoto = async (page: Page) => {
  await page.getByTestId("perf-complete-photo-add").click();
  await takePhoto(page, () => page.getByRole("button", { name: "Камера" }).click());
  await expect(page.getByTestId("perf-complete-photo-add")).toBeEnabled();
};

test("a performer arrives, works and hands in the result", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  await shot("work-accepted");
  const arrive = page.getByTestId("perf-accepted-arrive");

  await sandbox.intercept({
    path: "/tasks/:id/start",
    answer: { status: 422, body: { code: "GPS_OUT_OF_RADIUS", message: "" } },
  });
  await arrive.click();
  await expect(page.getByText(/Вы дальше 500 м от адреса задачи/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  await sandbox.forgetRequests();
  await arrive.dblclick();
  await expect(heading(page, "В работе")).toBeVisible();
  const starts = await sandbox.requests({ method: "POST", path: "/tasks/:id/start" });
  expect(starts.items).toHaveLength(1);
  await expect(page.getByText(/^00:00:(0[2-9]|[1-5]\d)$/)).toBeVisible();
  await shot("work-in-progress");

  await page.getByTestId("perf-in-progress-complete").click();
  const submit = page.getByTestId("perf-complete-submit");
  await expect(submit).toBeDisabled();
  // The photo gets no answer and stays on the phone; the report takes it along.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", drop: "before" });
  await addPhoto(page);
  await page.getByTestId("perf-complete-comment").fill("  Ключи под ковриком ");
  // A look at the task in the middle of the report costs neither the photo nor the words.
  await page.goBack();
  await page.getByTestId("perf-in-progress-complete").click();
  await expect(page.getByTestId("perf-complete-comment")).toHaveValue("  Ключи под ковриком ");
  await shot("work-report");

  // The same report goes out again under the same key.
  const complete = { method: "PATCH", path: "/tasks/:id/complete" };
  await sandbox.intercept({ ...complete, answer: { status: 500 } });
  await submit.click();
  await expect(page.getByText("Не удалось завершить. Попробуйте ещё раз.")).toBeVisible();
  await submit.click();
  await expect(page.getByText(/Задача отправлена на проверку/)).toBeVisible();
  await shot("work-review");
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

  // The customer's word comes in two steps; the form never returns in between.
  await sandbox.moveTask({ taskId, status: "confirming" });
  await expect(page.getByText(/^Заказчик подтвердил работу/)).toBeVisible();
  await expect(submit).toHaveCount(0);
  await shot("work-confirmed");
  // The way back leads to no running clock.
  await page.goBack();
  await expect(page.getByText(/^Заказчик подтвердил работу/)).toBeVisible();
  await sandbox.moveTask({ taskId, status: "completed" });
  await expect(heading(page, "Доступные задачи")).toBeVisible();
});

test("without a network everything is done on the phone and arrives once", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  await sandbox.goDown();
  await page.getByTestId("perf-accepted-arrive").click();
  await expect(page.getByText(/Отмечено «на месте»/)).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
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
  await expect(page.getByText(/Задача отправлена на проверку/)).toBeVisible();
  await expect(page.getByTestId("perf-complete-review-completion-photo")).toBeVisible();
  await shot("work-offline-review");

  // While the photos go up, the server still takes the task for a running one.
  await sandbox.intercept({ method: "PUT", path: "/objects/*", times: 4, held: true });
  await sandbox.comeBack();
  await expect.poll(() => statusOf(sandbox, taskId), { timeout: 40_000 }).toBe("in_progress");
  await expect(page.getByTestId("perf-complete-submit")).toHaveCount(0);
  await sandbox.letGo();
  await expect.poll(() => statusOf(sandbox, taskId), { timeout: 40_000 }).toBe("pending_review");
  await expect(page.getByTestId("perf-complete-submit")).toHaveCount(0);

  const { record, incidents } = await sandbox.task({ taskId });
  expect(record.completionPhotos).toHaveLength(1);
  await expect
    .poll(async () => (await sandbox.task({ taskId })).incidents[0]?.photoUrls.length)
    .toBe(1);
  expect(incidents).toHaveLength(1);
  const reports = await sandbox.requests({ method: "PATCH", path: "/tasks/:id/complete" });
  expect(reports.items.filter(({ status }) => status === 200)).toHaveLength(1);
});

/** A running task's report, with nothing in it yet. */
async function openReport(page: Page, sandbox: Control): Promise<string> {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
  });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  await page.getByTestId("perf-in-progress-complete").click();
  return taskId;
}

test("a report that is refused later comes back as it was written", async ({ page, sandbox }) => {
  const taskId = await openReport(page, sandbox);
  await sandbox.goDown();
  await addPhoto(page);
  await page.getByTestId("perf-complete-comment").fill("Готово");
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  const refusal = { code: "CARGO_FACTS_REQUIRED", message: "" };
  const complete = { method: "PATCH", path: "/tasks/:id/complete" };
  await sandbox.intercept({ ...complete, answer: { status: 422, body: refusal } });
  await sandbox.comeBack();
  await expect(page.getByTestId("perf-complete-comment")).toHaveValue("Готово");
  await page.getByTestId("perf-complete-submit").click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
  expect((await sandbox.task({ taskId })).record.completionPhotos).toHaveLength(1);
  await expect(page.getByText(/требу[ею]т внимания/)).toHaveCount(0);
});

test("a report that waits shows whole, whether its photos have gone up or not", async ({
  page,
  sandbox,
}) => {
  const taskId = await openReport(page, sandbox);
  await addPhoto(page);
  await sandbox.goDown();
  await addPhoto(page);
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByTestId("perf-complete-review-completion-photo")).toHaveCount(2);
  await expect(page.getByText(/Отчёт пока на вашем телефоне/)).toBeVisible();
  await sandbox.comeBack();
  await expect(page.getByText(/Отчёт пока на вашем телефоне/)).toHaveCount(0);
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
  expect((await sandbox.task({ taskId })).record.completionPhotos).toHaveLength(2);
});

test("whose arrival is refused later arrives anew, and the report follows", async ({
  page,
  context,
  sandbox,
}) => {
  const taskId = await openAccepted(page, context, sandbox, { completionPhotosRequiredMin: 0 });
  const arrive = page.getByTestId("perf-accepted-arrive");
  await sandbox.goDown();
  await arrive.click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await page.getByTestId("perf-in-progress-complete").click();
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByText(/Задача отправлена на проверку/)).toBeVisible();

  // Between the walls of a cellar the position was too rough.
  const refusal = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  await sandbox.intercept({ path: "/tasks/:id/start", answer: refusal });
  await sandbox.comeBack();
  await expect(refused(page)).toBeVisible();
  await arrive.click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
  await expect(page.getByText(/требу[ею]т внимания/)).toHaveCount(0);
});

test("an arrival that is refused behind the chat can be tried again", async ({
  page,
  context,
  sandbox,
}) => {
  await openAccepted(page, context, sandbox);
  const arrive = page.getByTestId("perf-accepted-arrive");
  const start = { method: "POST", path: "/tasks/:id/start" };
  await sandbox.intercept({ ...start, drop: "before", delayMs: 1000 });
  const refusal = { status: 422, body: { code: "GPS_ACCURACY_LOW", message: "" } };
  await sandbox.intercept({ ...start, answer: refusal });
  await arrive.click();
  await page.getByTestId("perf-accepted-chat").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect.poll(async () => (await sandbox.requests(start)).items.length).toBe(2);
  await page.goBack();
  await arrive.click();
  await expect(heading(page, "В работе")).toBeVisible();
});

test("photos reach the report in their turn, also when its form is left meanwhile", async ({
  page,
  sandbox,
  shot,
}) => {
  await openReport(page, sandbox);
  await sandbox.intercept({ method: "PUT", path: "/objects/*", held: true });
  for (const _ of [1, 2]) await addPhoto(page);
  await expect(page.getByText("Загружаем фото…")).toBeVisible();
  await shot("work-report-photos");
  await page.goBack();
  await page.getByTestId("perf-in-progress-complete").click();
  await expect(page.getByRole("button", { name: "Убрать" })).toHaveCount(0);
  await sandbox.letGo();
  await expect(page.getByRole("button", { name: "Убрать" })).toHaveCount(2);
  await expect(page.getByTestId("perf-complete-submit")).toBeEnabled();
});

test("a photo that was on its way when the application ended goes with the report", async ({
  page,
  sandbox,
}) => {
  const taskId = await openReport(page, sandbox);
  await sandbox.intercept({ method: "PUT", path: "/objects/*", held: true });
  const isGoing = page.waitForRequest((request) => request.method() === "PUT");
  await page.getByTestId("perf-complete-photo-add").click();
  await takePhoto(page, () => page.getByRole("button", { name: "Камера" }).click());
  await isGoing;
  await page.reload();
  await page.evaluate((id) => {
    location.hash = `quorvel://perf/tasks/${id}/complete`;
  }, taskId);
  await expect(page.getByRole("button", { name: "Убрать" })).toBeVisible();
  await page.getByTestId("perf-complete-submit").click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
  expect((await sandbox.task({ taskId })).record.completionPhotos).toHaveLength(1);
});

test("a selfie is taken where the report waits for it, or declined", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  test.slow();
  const taskId = await openAccepted(page, context, sandbox);
  await sandbox.requestSelfie({ taskId });
  await page.getByTestId("perf-accepted-selfie-check-required").click();
  await expect(page.getByText(/Сфотографируйте лицо при хорошем освещении/)).toBeVisible();
  await shot("selfie-check");
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  await page.getByTestId("ident-selfie-check-submit").click();
  await expect(page.getByText("Фото отправлено на проверку")).toBeVisible();
  await shot("selfie-check-sent");
  await page.getByTestId("ident-selfie-check-close").click();
  await expect(page.getByText("Селфи отправлено — ждём проверку")).toBeVisible();
  await sandbox.judgeSelfie({ taskId, verdict: "retake_required", reasonCode: "poor_lighting" });
  await expect(page.getByText(/Плохое освещение/)).toBeVisible();

  // A refusal that comes after the screen was closed closes no other.
  await page.getByTestId("perf-accepted-selfie-check-retake").click();
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  const submit = { method: "POST", path: "/tasks/:id/selfie-check/submit" };
  await sandbox.intercept({ ...submit, held: true, answer: { status: 409 } });
  await page.getByTestId("ident-selfie-check-submit").click();
  await page.getByTestId("ident-selfie-check-back").click();
  await page.getByRole("button", { name: "Открыть чат" }).click();
  await sandbox.letGo();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
});

test("a selfie for which the phone has no room isn't called saved", async ({
  page,
  context,
  sandbox,
}) => {
  const taskId = await openAccepted(page, context, sandbox);
  await sandbox.requestSelfie({ taskId });
  await page.getByTestId("perf-accepted-selfie-check-required").click();
  await sandbox.goDown();
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  const submit = page.getByTestId("ident-selfie-check-submit");
  await expect(submit).toBeEnabled();
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new Error("disk full");
    };
  });
  await submit.click();
  await expect(page.getByTestId("ident-selfie-check-error")).toBeVisible();
});

test("a report that was saved on the phone says that it waits for a selfie", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  const taskId = await openAccepted(page, context, sandbox, { completionPhotosRequiredMin: 0 });
  await page.getByTestId("perf-accepted-arrive").click();
  await page.getByTestId("perf-in-progress-complete").click();
  await sandbox.goDown();
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await sandbox.requestSelfie({ taskId });
  await sandbox.comeBack();
  await expect(page.getByText(/^Отчёт уйдёт заказчику, как только/)).toBeVisible();
  await expect(page.getByTestId("perf-complete-review-selfie-check-required")).toBeVisible();
  await shot("work-selfie-first");
  await page.getByRole("button", { name: "Назад" }).last().click();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await expect(page.getByTestId("perf-shifts-card").getByText("Нужно селфи")).toBeVisible();
  await shot("work-selfie-list");
  await page.goto("/#quorvel://perf/settings");
  await page.getByTestId("set-home-outbox").click();
  await shot("work-selfie-outbox");
  await page.getByRole("button", { name: "Сделать селфи" }).click();
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  await page.getByTestId("ident-selfie-check-submit").click();
  await page.getByTestId("ident-selfie-check-close").click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
});

test("a task that can't be read says so and is tried again", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
  });
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", times: 100, drop: "before" });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  await expect(page.getByText(/без сети её не открыть/)).toBeVisible();
  await shot("work-unread");
  await sandbox.clearIntercepts();
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByTestId("perf-in-progress-complete")).toBeVisible();
});

test("a task that was taken away stops at once", async ({ page, context, sandbox, shot }) => {
  const taskId = await openAccepted(page, context, sandbox);
  await page.getByTestId("perf-accepted-arrive").click();
  await expect(heading(page, "В работе")).toBeVisible();
  const refusal = { code: "TASK_REMOVED_SELFIE_FAILED", message: "" };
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

test("giving up a task asks why, and tells a limit", async ({ page, context, sandbox, shot }) => {
  const taskId = await openAccepted(page, context, sandbox);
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
  const giveUp = async () => {
    await page.getByTestId("perf-accepted-cancel").click();
    // The question lies over the main button, which would start the task.
    await expect(page.getByRole("dialog")).toBeVisible();
    await shot("work-give-up");
    const sheet = await page.getByRole("dialog").boundingBox();
    expect(sheet && Math.round(sheet.y + sheet.height)).toBe(page.viewportSize()?.height);
    await page.getByRole("radio").first().click();
    await page.getByTestId("cancel-reason-confirm").click();
  };
  await giveUp();
  await expect(page.getByText("Нельзя отказаться")).toBeVisible();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await giveUp();
  await expect(heading(page, "Доступные задачи")).toBeVisible();
  expect(await statusOf(sandbox, taskId)).not.toBe("accepted");
});
