/*
 * These scenarios cancel a task as the customer and compare three things: what the dialog
 * promises, what the page shows and what the sandbox recorded. A table drives one scenario for
 * each stage, including a refused first try. The others deal with timing: an answer that comes
 * after its live event, an answer that is lost, and a confirmation given after the task has
 * changed. In that last case no request may leave the page, so the list of recorded requests is
 * checked as well.
 */
import { ANNA, expect, IGOR, SVETLANA, test } from "./fixtures";
import { openAs } from "./openAs";
import { tapTwice } from "./tapTwice";

/**
 * Each row gives the task's starting state, the button shown in it and the text the dialog must
 * contain. A null ending means that nothing was paid, so no refund may be mentioned afterwards.
 */
const stages = [
  {
    name: "the search",
    task: {},
    button: "cust-waiting-cancel",
    promise: "Деньги вернутся на карту в течение 1-7 дней.",
    ending: "Деньги вернутся на карту",
  },
  {
    name: "an unpaid task",
    task: { fields: { paymentStatus: "init" } },
    button: "cust-waiting-unpaid-cancel",
    promise: "Задача не оплачена — списывать и возвращать нечего.",
    ending: null,
  },
  {
    name: "a task whose performer is late",
    task: { performer: IGOR, fields: { scheduledDate: "2020-01-01", scheduledTime: "10:00" } },
    button: "cust-accepted-late-cancel",
    promise: "Исполнитель не прибыл вовремя.",
    ending: "Деньги вернутся на карту",
  },
] as const;

// The browser logs this message for the 409 answers that the scenarios cause on purpose.
test.use({ expectedErrors: /Failed to load resource/ });

for (const { name, task, button, promise, ending } of stages) {
  test(`the customer cancels ${name}`, async ({ page, sandbox, shot }) => {
    const title = "Вскопать грядку";
    // The later fields key replaces the one spread from task, so its content is merged in again.
    // The unpaid row gives { paymentStatus: "init", title }, and a row without fields gives just
    // the title.
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      ...task,
      fields: { ...("fields" in task && task.fields), title },
    });
    await openAs(page, sandbox, ANNA);
    await page.getByText(title).click();
    const dialog = page.getByRole("dialog");
    await page.getByTestId(button).click();
    await expect(dialog).toContainText(promise);
    await shot(`cancel-${button}`);
    // "Отмена" closes the dialog and "Отменить" confirms it, so both names are matched exactly.
    await dialog.getByRole("button", { name: "Отмена", exact: true }).click();
    await expect(dialog).toHaveCount(0);

    // After a refusal the task stays as it was, and the customer can try again.
    const path = "/tasks/:id/cancel-by-customer";
    const body = { code: "WRONG_STATUS", message: "Сейчас отменить нельзя" };
    // The rule isn't removed before the second try, which has to succeed, so it must cover one
    // request.
    await sandbox.intercept({ path, answer: { status: 409, body } });
    await page.getByTestId(button).click();
    await dialog.getByRole("button", { name: "Отменить", exact: true }).click();
    await expect(dialog).toContainText("Ошибка");
    await shot(`cancel-refused-${button}`);
    await dialog.getByRole("button").last().click();
    await page.getByTestId(button).click();
    await dialog.getByRole("button", { name: "Отменить", exact: true }).click();

    await expect(page.getByTestId("customer-home-list")).toBeVisible();
    await expect(page.getByText(title)).toHaveCount(0);
    // Leaving the list could be a matter of display, so the stored status is checked too.
    expect((await sandbox.task({ taskId })).record.status).toBe("cancelled_by_customer");
    await page.getByTestId("customer-home-tab-history").click();
    await page.getByText(title).click();
    await expect(page.getByRole("heading", { name: "Задача отменена" })).toBeVisible();
    // Both paid rows expect one mention of the refund in the history, the unpaid row none.
    await expect(page.getByText("Деньги вернутся на карту")).toHaveCount(ending ? 1 : 0);
  });
}

test("a cancellation leads to the list even if its live event comes before the answer", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
  await page.getByTestId("cust-accepted-cancel").click();
  await page.getByTestId("cancel-reason-changed_mind").click();
  await sandbox.intercept({ path: "/tasks/:id/cancel-by-customer", held: true });
  await page.getByTestId("cancel-reason-confirm").click();
  // The dialog closes while the answer is still held, so the page has moved on before letGo
  // delivers it.
  await expect(page.getByTestId("cancel-reason-confirm")).toHaveCount(0);
  await sandbox.letGo();
  await expect(page.getByTestId("customer-home-list")).toBeVisible();
});

test("a cancellation whose answer is lost isn't shown as failed", async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
  await page.getByTestId("cust-accepted-cancel").click();
  await page.getByTestId("cancel-reason-changed_mind").click();
  const path = "/tasks/:id/cancel-by-customer";
  await sandbox.intercept({ path, drop: "after" });
  await tapTwice(page.getByTestId("cancel-reason-confirm"));
  await expect(page.getByTestId("customer-home-list")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  // The taps and the lost answer must not lead to a repeat: one request is enough, as the sandbox
  // has already cancelled the task.
  expect((await sandbox.requests({ path })).items).toHaveLength(1);
});

test("a late confirmation doesn't cancel a task that was accepted meanwhile", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/waiting`);
  await page.getByTestId("cust-waiting-cancel").click();
  const dialog = page.getByRole("dialog");
  await expect(dialog).toContainText("Отменить задачу?");
  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  // Waits until the page behind the open dialog shows the accepted task. Confirming earlier would
  // test an ordinary cancellation.
  await expect(page.getByTestId("cust-accepted-cancel")).toBeVisible();
  await dialog.getByRole("button", { name: "Отменить", exact: true }).click();
  // Without this message the customer would believe that the task is cancelled.
  await expect(dialog).toContainText("Ваш ответ не отправлен");
  await dialog.getByRole("button").last().click();
  await expect(dialog).toHaveCount(0);
  await page.getByTestId("cust-accepted-cancel").click();
  // The dialog opened anew speaks of the assigned performer, which the first one couldn't know.
  await expect(dialog).toContainText("Исполнитель уже назначен");
  const { items } = await sandbox.requests({ path: "/tasks/:id/cancel-by-customer" });
  expect(items).toEqual([]);
});

test("a late confirmation doesn't replace the performer who came next", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
  await page.getByTestId("cust-accepted-replace").click();
  const dialog = page.getByRole("dialog");
  await expect(dialog).toContainText("Сменить исполнителя?");
  // On a slow connection the customer doesn't see the search between the two performers.
  await sandbox.intercept({ path: "/tasks/:id", held: true, times: 9 });
  await sandbox.moveTask({ taskId, status: "published" });
  // The status is "accepted" before and after, so comparing statuses wouldn't reveal the change.
  // The page has to notice that the performer is another person.
  await sandbox.moveTask({ taskId, status: "accepted", performer: SVETLANA });
  await sandbox.letGo();
  await expect(page.getByText("Светлана").first()).toBeVisible();
  await dialog.getByRole("button", { name: "Сменить" }).click();
  await expect(dialog).toContainText("Ваш ответ не отправлен");
  // The customer agreed to replace Igor. A request sent now would remove Svetlana, so none may be
  // recorded.
  const { items } = await sandbox.requests({ path: "/tasks/:id/replace-performer" });
  expect(items).toEqual([]);
});
