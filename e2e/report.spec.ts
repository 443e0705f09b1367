import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { addPhoto, openAccepted, statusOf } from "./openAccepted";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

/** The performer is out of coverage for a while, and the server refuses some things. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/** Opens the empty report of a task that is in progress. */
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

test("a report that is refused later can be sent again as it was written", async ({
  page,
  sandbox,
}) => {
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

test("a waiting report shows all its photos, uploaded or not", async ({ page, sandbox }) => {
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

test("a report whose task was cancelled before it could be sent stays to be shown to support", async ({
  page,
  sandbox,
  shot,
}) => {
  const taskId = await openReport(page, sandbox);
  await sandbox.goDown();
  await addPhoto(page);
  await page.getByTestId("perf-complete-comment").fill("Всё собрано");
  await page.getByTestId("perf-complete-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
  await sandbox.comeBack();
  await expect(page.getByText(/требу[ею]т внимания/)).toBeVisible();

  await page.goto("/#quorvel://perf/shifts");
  await page.getByText("История").click();
  await page.getByText("Отменил заказчик").first().click();
  await expect(page.getByText("Ваш отчёт остался на телефоне")).toBeVisible();
  await expect(page.getByText("Всё собрано")).toBeVisible();
  await shot("report-unsent");
});

test("photos are uploaded into the report even if its form is closed meanwhile", async ({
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
  const coming = page.getByTestId("perf-complete-photo-coming");
  await expect(coming).toHaveCount(2);
  await sandbox.letGo();
  await expect(coming).toHaveCount(0);
  await expect(page.getByRole("button", { name: "Убрать" })).toHaveCount(2);
  await expect(page.getByTestId("perf-complete-submit")).toBeEnabled();
});

test("a photo whose upload was cut off by a restart is sent with the report", async ({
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

test("a selfie for a check is sent, judged and taken again", async ({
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
  const submit = { method: "POST", path: "/tasks/:id/selfie-check/submit" };
  await sandbox.intercept({ ...submit, drop: "after" });
  await page.getByTestId("ident-selfie-check-submit").click();
  await expect(page.getByText("Фото отправлено на проверку")).toBeVisible();
  await shot("selfie-check-sent");
  await page.getByTestId("ident-selfie-check-close").click();
  await expect(page.getByText("Селфи отправлено — ждём проверку")).toBeVisible();
  await sandbox.judgeSelfie({ taskId, verdict: "retake_required", reasonCode: "poor_lighting" });
  await expect(page.getByText(/Плохое освещение/)).toBeVisible();

  // A refusal that comes after its screen was closed doesn't close another screen.
  await page.getByTestId("perf-accepted-selfie-check-retake").click();
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  await sandbox.intercept({ ...submit, held: true, answer: { status: 409 } });
  await page.getByTestId("ident-selfie-check-submit").click();
  await page.getByTestId("ident-selfie-check-back").click();
  await page.getByRole("button", { name: "Открыть чат" }).click();
  await sandbox.letGo();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.getByTestId("chat-task-input")).toBeVisible();
});

test("a selfie that doesn't fit on a full phone isn't called saved", async ({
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

test("a report that waits on the phone for a selfie says so", async ({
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
  // A performer who has switched to ordering can take the selfie there, too.
  await page.goto("/#quorvel://perf/settings");
  await page.getByTestId("set-home-mode-customer").click();
  await expect(page.getByTestId("customer-home-fab")).toBeVisible();
  await page.getByText("Отчёт ждёт селфи").click();
  await page.getByTestId("ident-selfie-check-back").click();
  await page.goto("/#quorvel://settings");
  await page.getByTestId("set-home-outbox").click();
  const toSelfie = page.getByRole("button", { name: "Сделать селфи" });
  await expect(toSelfie).toBeVisible();
  await shot("work-selfie-outbox");
  await toSelfie.click();
  await page.getByTestId("ident-selfie-check-capture-btn").click();
  await page.getByTestId("camera-shutter").click();
  await page.getByTestId("ident-selfie-check-submit").click();
  await page.getByTestId("ident-selfie-check-close").click();
  await expect.poll(() => statusOf(sandbox, taskId)).toBe("pending_review");
});
