/*
 * Checks what the screen shows when the server fails or its replies get lost. A table of places
 * yields one test each: the data loads, an intercept spoils the next reading, an event causes that
 * reading, and the old text has to remain beside a notice until a reading succeeds. The tests
 * after it cover lists that never loaded, a list that was empty before the failure, and changes
 * that the server accepted although its reply never arrived.
 */
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/** What was loaded stays on the screen when reading it again fails. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const TITLE = "Собрать шкаф";
/**
 * One failure wouldn't do, since the application may repeat a reading by itself. The trouble is
 * ended by `clearIntercepts`, not by running out.
 */
const trouble = { answer: { status: 500 }, times: 100 };

/* Each event makes the place read its data again. */
const ofTask = { path: "/tasks/:id", event: "task_cargo_milestone", text: TITLE };
const ofTasks = { path: "/tasks/my-active", event: "risk_zone_changed", text: TITLE };
const ofFeed = { path: "/tasks/feed", event: "something_new", text: "Выгулять двух собак" };

const places = {
  "a customer's tasks": { who: ANNA, link: "home", ...ofTasks },
  "a customer's task": { who: ANNA, link: "tasks/:taskId/accepted", ...ofTask },
  "a performer's tasks": { who: IGOR, link: "perf/shifts", ...ofTasks },
  "an accepted task": { who: IGOR, link: "perf/tasks/:taskId/accepted", ...ofTask },
  "work to be found": { who: IGOR, link: "perf/feed", ...ofFeed },
};

for (const [name, { who, link, path, event, text }] of Object.entries(places)) {
  test(`with a server in trouble: ${name}`, async ({ page, sandbox, shot }) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: IGOR,
      status: "accepted",
      fields: { title: TITLE },
    });
    // In a link without `:taskId` the call to `replace` changes nothing, so one line serves all
    // the places.
    await openAs(page, sandbox, who, `quorvel://${link.replace(":taskId", taskId)}`);
    // Screens below the current one are still in the page. The current one is last.
    const title = page.getByText(text, { exact: true }).last();
    await expect(title).toBeVisible();

    // Set only once the title is visible: earlier it would spoil the first reading, and there
    // would be nothing on the screen to keep.
    await sandbox.intercept({ path, ...trouble });
    const change = { phone: who, eventCode: event, context: { taskId } };
    await sandbox.sendEvent(change);
    const notice = page.getByTestId("not-refreshed").last();
    await expect(notice).toBeVisible();
    await expect(title).toBeVisible();
    // The name is made from the link before the id is filled in, so it is the same in each run:
    // `perf/tasks/:taskId/accepted` gives `loaded-perf-tasks-taskId-accepted`.
    await shot(`loaded-${link.replaceAll(/\W+/g, "-")}`);

    // Pressed while the trouble lasts: once it is over, the application may read again by itself.
    await sandbox.forgetRequests();
    await notice.getByRole("button", { name: "Повторить" }).click();
    // The record was emptied just before the press, so the readings that failed earlier can't
    // satisfy this.
    await expect.poll(async () => (await sandbox.requests({ path })).items.length).not.toBe(0);
    await sandbox.clearIntercepts();
    // A new event causes a reading that can succeed, whatever became of the one that was pressed
    // for.
    await sandbox.sendEvent(change);
    await expect(notice).toBeHidden();
    await expect(title).toBeVisible();
  });
}

test("with a server in trouble: cards, of which another was chosen", async ({ page, sandbox }) => {
  await sandbox.addCard({ phone: ANNA, fields: { panMasked: "427600******7781" } });
  const other = { panMasked: "510000******0044", isDefault: false };
  const { cardId } = await sandbox.addCard({ phone: ANNA, fields: other });
  await openAs(page, sandbox, ANNA, "quorvel://cards");
  const choose = page.getByTestId(`cust-cards-set-default-${cardId}`);
  await expect(choose).toBeVisible();

  // Limited to GET, so that the list can't be read back while the choice of a card isn't held up
  // by this intercept.
  await sandbox.intercept({ method: "GET", path: "/cards", ...trouble });
  await choose.click();
  await expect(page.getByTestId("not-refreshed")).toBeVisible();
  // The number is shown in groups of four: `510000******0044` becomes `5100 00** **** 0044`.
  await expect(page.getByText("5100 00** **** 0044")).toBeVisible();
});

test("what got no answer is read by itself once the marketplace can be reached", async ({
  page,
  sandbox,
}) => {
  // The settings open while the server still answers, so it is the cards, asked for after
  // `goDown`, that get no answer.
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  await sandbox.goDown();
  await page.goto("/#quorvel://cards");
  await expect(page.getByText("Нет связи. Проверьте интернет.")).toBeVisible();
  // A failed probe shows that the application is looking for the server while it is down. The
  // recovery must then come from a later probe, as nothing is pressed.
  await page.waitForEvent("requestfailed", (request) => request.url().endsWith("/health"));
  await sandbox.comeBack();
  await expect(page.getByTestId("cust-cards-empty")).toBeVisible();
});

test("a list can be read again by hand while its address alone gets no answer", async ({
  page,
  sandbox,
}) => {
  await sandbox.intercept({ path: "/tasks/feed", drop: "before", times: 1000 });
  await openAs(page, sandbox, IGOR);
  // For a moment the phone counts as offline, and the list has no button.
  const retry = page.getByRole("button", { name: "Повторить" });
  // The usual wait could end before the phone counts as online again and the button appears.
  await expect(retry).toBeVisible({ timeout: 15_000 });
  await sandbox.clearIntercepts();
  await retry.click();
  await expect(retry).toHaveCount(0);
});

test("an empty list that can't be read again doesn't claim to be empty", async ({
  page,
  sandbox,
}) => {
  await openAs(page, sandbox, ANNA);
  await page.getByTestId("customer-home-tab-history").click();
  await page.getByTestId("cust-history-outcome-disputed").click();
  await expect(page.getByText("История пуста")).toBeVisible();

  // From here on the earlier emptiness proves nothing, because a disputed task may have come
  // since. The message has to change from one to the other.
  await sandbox.intercept({ path: "/tasks/my-active", ...trouble });
  await sandbox.sendEvent({ phone: ANNA, eventCode: "risk_zone_changed" });
  await expect(page.getByText("Не удалось загрузить задачи")).toBeVisible();
  await expect(page.getByText("История пуста")).toBeHidden();
});

test("an answer and a price count as sent even if the reply to them is lost", async ({
  page,
  sandbox,
  request,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA });
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/questions`, { text: "Есть ли лифт?" });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/waiting`);
  const questions = page.getByTestId("cust-waiting-questions");
  await questions.getByRole("button").first().click();
  await questions.getByRole("button", { name: "Ответить" }).click();
  await page.getByTestId("task-question-answer-input").fill("Есть, грузовой");
  // With `after` the server does the work and just the reply is lost, whereas `before` loses the
  // request itself. The form has to close as if the reply had come.
  await sandbox.intercept({
    method: "POST",
    path: "/tasks/:id/questions/:id/answer",
    drop: "after",
  });
  await questions.getByRole("button", { name: "Ответить" }).click();
  await expect(page.getByTestId("task-question-answer-input")).toHaveCount(0);
  await expect(page.getByText("Есть, грузовой")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);

  // The page isn't opened anew: the customer's screen has to follow the task by itself before the
  // button for a price can be pressed.
  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await page.getByTestId("price-offer-propose").click();
  await page.getByTestId("price-offer-price-input").fill("900");
  await sandbox.intercept({ method: "POST", path: "/tasks/:id/price-offer", drop: "after" });
  await page.getByTestId("price-offer-propose-submit").click();
  await expect(page.getByText("Ожидаем ответ")).toBeVisible();
  await expect(page.getByTestId("price-offer-price-input")).toHaveCount(0);
  await expect(page.getByRole("dialog")).toHaveCount(0);

  // The first task now has the customer's own offer waiting. Accepting needs an offer made by the
  // performer, hence a second task.
  const other = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await askAs(request, sandbox, IGOR, `/tasks/${other.taskId}/price-offer`, {
    pricePerformer: 9000,
  });
  await page.goto(`/#quorvel://tasks/${other.taskId}/accepted`);
  await sandbox.intercept({ method: "POST", path: "/tasks/:id/price-offer/*", drop: "after" });
  await page.getByTestId("price-offer-accept").click();
  await expect(page.getByTestId("cust-accepted-price-webview")).toBeVisible();
});
