/*
 * Drives the performer's application in a browser through accepting a task, including refusals,
 * lost answers and late ones. Each test puts a task into the sandbox, opens the application as a
 * performer and, where timing matters, uses `intercept` to hold, drop or replace answers. An
 * intercept has to be set before the tap that sends its request, and a held answer waits for
 * `letGo`. Outcomes are read from the page and, where the page alone proves too little, from the
 * sandbox's records and requests.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, SVETLANA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { tapTwice } from "./tapTwice";

// Refused and dropped requests make the browser log such errors, and the tests below cause them on
// purpose.
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/**
 * Serves both to intercept the request, with the behaviour spread in beside it, and to look up the
 * requests sent.
 */
const acceptPath = { method: "POST", path: "/tasks/:id/accept" };
const myTasks = { method: "GET", path: "/tasks/my-active" };
/**
 * Worked out once, when the module loads, and in UTC: the first ten characters are the UTC date,
 * not necessarily the local one.
 */
const tomorrow = new Date(Date.now() + 24 * 3_600_000).toISOString();
const courierTask = {
  customer: ANNA,
  fields: {
    title: "Отвезти документы",
    category: "COURIER",
    scheduledDate: tomorrow.slice(0, 10),
    scheduledTime: "09:00",
  },
};
/**
 * Opens a task's preview directly, without going through the feed.
 */
const linkTo = (taskId: string) => `quorvel://perf/tasks/${taskId}`;

/**
 * Taps the button twice but confirms once. It returns after the click, not after the answer, so
 * callers have to wait for the outcome themselves.
 */
async function accept(page: Page) {
  await tapTwice(page.getByTestId("perf-task-detail-accept"));
  await page.getByRole("dialog").getByRole("button", { name: "Принять", exact: true }).click();
}

const taken = (page: Page) => page.getByRole("heading", { name: "Принято" });

test("a performer takes a task from the feed", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA);
  const card = page.getByTestId("perf-feed-card").filter({ hasText: "Отвезти документы" });
  // While the whole task loads on a slow line, the feed's part of it is shown.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", held: true, times: 100 });
  // Opened only after the intercept is set, or the whole task might load before the partial
  // preview could be seen.
  await card.click();
  await expect(page.getByRole("heading", { name: "Задача", exact: true })).toBeVisible();
  await expect(page.getByRole("heading", { name: "Отвезти документы" })).toBeVisible();
  // The feed's part of a task isn't enough to accept it, so there is no button yet.
  await expect(page.getByTestId("perf-task-detail-accept")).toHaveCount(0);
  await shot("preview-coming");
  await sandbox.letGo();
  await expect(page.getByText("Точка показана примерно (±200 м)")).toBeVisible();
  await shot("preview");
  await page.getByTestId("preview-customer-open").click();
  await expect(page.getByTestId("counterparty-back")).toBeVisible();
  await expect(page.getByText("Анна С").last()).toBeVisible();
  await page.goBack();
  await accept(page);
  await expect(taken(page)).toBeVisible();
  // A quick second tap has asked no second time.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  // The heading shows only what the page believes; the record shows that the acceptance was
  // stored.
  expect((await sandbox.task({ taskId })).record.status).toBe("accepted");
  // The accepted task has replaced its preview, so this leads to the feed.
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
});

test("on a slow line an accepted task isn't called lost while it loads", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA, linkTo(taskId));
  await expect(page.getByTestId("perf-task-detail-accept")).toBeVisible();
  // Set once the preview has loaded, so it holds back the readings of the task that follow the
  // acceptance.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", held: true, times: 100 });
  await accept(page);
  await expect(taken(page)).toBeVisible();
  // The short timeout checks this very moment. With the usual one, the assertion would keep
  // retrying until a wrongly shown message had gone, and pass.
  await expect(page.getByText("Не удалось открыть задачу")).toHaveCount(0, { timeout: 1 });
});

test("every refusal says what to do next", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA, linkTo(taskId));
  // Sets the refusal before accepting. `message` is empty by default, so the texts expected for
  // known codes have to come from the application itself.
  const refuse = async (status: number, code: string, message = "") => {
    await sandbox.intercept({ ...acceptPath, answer: { status, body: { code, message } } });
    await accept(page);
  };
  // A locator is evaluated at each use, so this one finds whichever dialog is open at the time.
  const dialog = page.getByRole("dialog");

  // Each row holds the refusal's code, the dialog's title and the button that leads to a remedy.
  const waysOut = [
    ["IDENTITY_NOT_VERIFIED", "Подтвердите личность", "Перейти к верификации"],
    ["NPD_NOT_REGISTERED", "Нужен статус самозанятого", "Зарегистрироваться"],
    ["IP_NOT_ACTIVE", "Статус ИП не подтверждён", "Проверить статус"],
    ["IP_REQUIRED", "Перевозки — только для ИП", "Как стать ИП"],
    ["PDN_CONSENT_OUTDATED", "Обновите согласие на обработку данных", "Ознакомиться и подписать"],
  ] as const;
  for (const [code, title, way] of waysOut) {
    await refuse(403, code);
    await expect(dialog.getByText(title)).toBeVisible();
    if (code === "IDENTITY_NOT_VERIFIED") await shot("accept-refused");
    await dialog.getByRole("button", { name: way }).click();
    // Waits until the preview has been left; going back any earlier could act on the wrong page.
    await expect(page.getByTestId("perf-task-detail-accept")).toBeHidden();
    await page.goBack();
  }

  // This dialog only closes and leaves the performer on the preview, so the next refusal needs no
  // navigation.
  await refuse(409, "TASK_TIME_CONFLICT");
  await expect(dialog.getByText("Пересечение по времени")).toBeVisible();
  await dialog.getByRole("button", { name: "ОК" }).click();

  // For a code without a text of its own, the server's message appears on the preview, not in a
  // dialog.
  await refuse(403, "SOMETHING_NEW", "Сегодня задачи не выдаются");
  await expect(page.getByTestId("perf-task-detail-error")).toHaveText("Сегодня задачи не выдаются");

  await refuse(403, "ACTIVE_TASKS_LIMIT_EXCEEDED");
  await expect(dialog.getByText("Достигнут лимит активных задач")).toBeVisible();
  await dialog.getByRole("button", { name: "Открыть мои задачи" }).click();
  await expect(page.getByRole("heading", { name: "Мои задачи" })).toBeVisible();

  // The limit's way out led to the performer's own tasks, so the preview has to be opened again
  // from the feed.
  await page.getByRole("tab", { name: "Задачи", exact: true }).click();
  await page.getByTestId("perf-feed-card").filter({ hasText: "Отвезти документы" }).click();
  // Comes last because closing this dialog leads away to the feed.
  await refuse(409, "TASK_ALREADY_ACCEPTED");
  await dialog.getByText("Эту задачу уже приняли. Откройте другую.").waitFor();
  await dialog.getByRole("button", { name: "ОК" }).click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
});

/** Accepts a task without getting an answer, then again, and holds the second answer back. */
async function acceptAgain(page: Page, sandbox: Control) {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA, linkTo(taskId));
  // The preview must be complete before reading the task starts to fail below.
  await expect(page.getByTestId("perf-task-detail-accept")).toBeVisible();
  // Reading the task fails as well, or the application would see by itself that it was accepted.
  await sandbox.intercept({ ...acceptPath, drop: "after" });
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", drop: "before", times: 100 });
  await accept(page);
  await expect(page.getByTestId("perf-task-detail-error")).toContainText("Нет соединения");
  // Forgets the first acceptance, so that the count of 1 below stands for the second.
  await sandbox.forgetRequests();
  await sandbox.intercept({ ...acceptPath, held: true });
  await accept(page);
  // The second request must have arrived before the intercepts are cleared, or it might be
  // answered at once. Its answer stays held until the caller calls `letGo`.
  await expect.poll(async () => (await sandbox.requests(acceptPath)).items.length).toBe(1);
  await sandbox.clearIntercepts();
  return taskId;
}

test("a performer whose acceptance got no answer still has the task", async ({ page, sandbox }) => {
  await acceptAgain(page, sandbox);
  // Clears the log before the answer is released, so the list request awaited below can't be an
  // earlier one.
  await sandbox.forgetRequests();
  await sandbox.letGo();
  await expect(taken(page)).toBeVisible();
  await expect(page.getByText("Эту задачу уже приняли")).toHaveCount(0);

  // The task is also in the list without a network, although the list can't be read anew.
  await expect.poll(async () => (await sandbox.requests(myTasks)).items.length).not.toBe(0);
  // The network goes down only after the list has been requested, so what is shown afterwards has
  // to come from what the application already holds.
  await sandbox.goDown();
  await page.getByRole("button", { name: "Назад" }).click();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await expect(page.getByTestId("perf-shifts-list").getByText("Отвезти документы")).toBeVisible();
});

test("a task that the performer has just taken on another phone is theirs here, too", async ({
  page,
  sandbox,
  request,
}) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA, linkTo(taskId));
  await expect(page.getByTestId("perf-task-detail-accept")).toBeVisible();
  // Accepts as the same performer but past the page, so the tap that follows repeats an acceptance
  // the server already has.
  await askAs(request, sandbox, SVETLANA, `/tasks/${taskId}/accept`, {});
  await accept(page);
  await expect(taken(page)).toBeVisible();
  // A performer's own earlier acceptance mustn't be shown as a refusal.
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("a late answer doesn't lead a performer back to an accepted task that they have left", async ({
  page,
  sandbox,
}) => {
  const taskId = await acceptAgain(page, sandbox);
  // Tells the page of the acceptance while the second answer is still held, so the accepted task
  // opens before that answer arrives.
  await sandbox.sendEvent({ phone: SVETLANA, eventCode: "task_accepted", context: { taskId } });
  await expect(taken(page)).toBeVisible();
  await page.getByRole("button", { name: "Назад" }).click();
  // Forgotten before the release, so the next list request can be put down to the late answer.
  await sandbox.forgetRequests();
  await sandbox.letGo();
  // The late answer makes the application read the lists anew.
  await expect.poll(async () => (await sandbox.requests(myTasks)).items.length).not.toBe(0);
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await expect(page.getByTestId("perf-shifts-list").getByText("Отвезти документы")).toBeVisible();
  // Checked last, when the late answer has had its effect and could have led back to the task.
  await expect(taken(page)).toHaveCount(0);
});

test("a carrier chooses the vehicle for a cargo", async ({ page, sandbox, shot }) => {
  // Without a subcategory the class of vehicle is open, so the carrier has to choose one before
  // accepting.
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    withRoute: true,
    fields: {
      title: "Перевезти станок",
      subcategoryId: null,
      scheduledDate: tomorrow.slice(0, 10),
      scheduledTime: "03:00",
      deliveryWindowEnd: `${tomorrow.slice(0, 10)}T05:00:00.000Z`,
    },
  });
  await openAs(page, sandbox, IGOR, linkTo(taskId));
  const button = page.getByTestId("perf-task-detail-accept");
  await expect(button).toBeDisabled();
  await expect(page.getByTestId("perf-task-detail-waybill-sign-link")).toHaveCount(0);
  await page.getByTestId("perf-task-detail-vehicle-hint").click();
  const vehicle = page.getByRole("radio", { name: /ГАЗель/ });
  // A ratio of 1 requires the whole option to be in view, so the hint has to bring the performer
  // to it.
  await expect(vehicle).toBeInViewport({ ratio: 1 });
  await vehicle.click();
  // Choosing isn't enough: the button stays disabled until the fit is confirmed as well.
  await expect(button).toBeDisabled();
  await page.getByTestId("cargo-vehicle-confirm").click();
  await expect(button).toBeEnabled();
  await shot("preview-cargo");
  await page.getByTestId("perf-task-detail-waybill-sign-link").click();
  await expect(page.getByRole("heading", { name: "ТН по задаче" })).toBeVisible();
  await page.goBack();

  await accept(page);
  await expect(taken(page)).toBeVisible();
  const { items } = await sandbox.requests(acceptPath);
  // Other fields in the body are allowed, but the array's length has to match, so this also proves
  // that the double tap sent just one request.
  expect(items.map(({ body }) => body)).toMatchObject([
    { cargoSubcategoryId: "CARGO_GAZELLE", cargoFitConfirmed: true },
  ]);
});

test("a preview says why its task is gone", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA, linkTo(taskId));
  await expect(page.getByTestId("perf-task-detail-accept")).toBeVisible();
  await page.setViewportSize({ width: 320, height: 640 });
  await shot("preview-320");
  await enlargeType(page);
  await shot("preview-320-large");
  // The status changes while the preview is open, and the page has to show it without being
  // reloaded.
  await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
  await expect(page.getByText("Заказчик отменил задачу.")).toBeVisible();
  await page.getByRole("button", { name: "Вернуться в ленту" }).click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
});

test("a performer who leaves before the answer still learns the outcome", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask(courierTask);
  await openAs(page, sandbox, SVETLANA);
  const card = page.getByTestId("perf-feed-card").filter({ hasText: "Отвезти документы" });
  // Needs a held intercept set beforehand. The busy button shows that the request is under way;
  // only then does the performer leave, and the answer is released after that.
  const acceptAndLeave = async () => {
    await card.click();
    await accept(page);
    await expect(page.getByTestId("perf-task-detail-accept")).toHaveAttribute("aria-busy", "true");
    await page.goBack();
    await sandbox.letGo();
  };
  const refusal = {
    status: 403,
    body: { code: "SOMETHING_NEW", message: "Сегодня задачи не выдаются" },
  };
  await sandbox.intercept({ ...acceptPath, held: true, answer: refusal });
  await acceptAndLeave();
  // On the preview this refusal would be text on the page; after leaving, it has to appear in a
  // dialog.
  await expect(page.getByRole("dialog")).toContainText("Сегодня задачи не выдаются");
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();

  // With no `answer` given, the server's own reply is held this time. The refusal before it left
  // the task in the feed, so the same card can be opened again.
  await sandbox.intercept({ ...acceptPath, held: true });
  await acceptAndLeave();
  await expect(taken(page)).toBeVisible();
  expect((await sandbox.task({ taskId })).record.status).toBe("accepted");
});
