/*
 * Walks through deleting an account from the settings screen, once refused before it succeeds and
 * once with the answer lost on the way. Each test shapes the person in the sandbox, opens the app
 * under PHONE, fills the form and reads the outcome from the screen. The first also compares the
 * recorded requests and the phone's storage with what should remain.
 */
import { expect, IGOR, test } from "./fixtures";
import { leaveUnsent } from "./leaveUnsent";
import { openAs } from "./openAs";

const PHONE = "+79001112233";

/** The server refuses while a task is open. */
test.use({ expectedErrors: /Failed to load resource/ });

test("an account is deleted once no task depends on it, and leaves nothing on the phone", async ({
  page,
  sandbox,
  shot,
}) => {
  const { me } = await sandbox.changePerson({
    phone: PHONE,
    me: {
      firstName: "Лев",
      lastName: "Ким",
      defaultMode: "customer",
      onboardingCompletedAt: new Date().toISOString(),
    },
  });
  const { taskId } = await sandbox.addTask({
    customer: PHONE,
    performer: IGOR,
    status: "in_progress",
  });
  // Puts the task's id on the phone, so that the check of taskId at the end has something that
  // must be cleared.
  await leaveUnsent(page, me.id, {
    confirm: { kind: "task.confirm", taskId, payload: {}, state: "conflicted" },
  });
  await openAs(page, sandbox, PHONE, "quorvel://settings");
  await page.getByTestId("set-home-account-delete").click();

  const phone = page.getByTestId("account-delete-phone");
  const submit = page.getByTestId("account-delete-submit");
  await page.getByTestId("account-delete-ack").click();
  const mismatch = page.getByText("Номер не совпадает с номером вашего аккаунта.");
  // The first number differs from PHONE in its last digit, the second in its country code. Typing
  // ten of the eleven digits in between hides the message, so each round proves that its own
  // number brought it back.
  for (const another of ["8 900 111-22-34", "+375 29 123-45-67"]) {
    await phone.fill("8 900 111-22-3");
    await expect(mismatch).toBeHidden();
    await phone.fill(another);
    await expect(mismatch).toBeVisible();
    await expect(submit).toBeDisabled();
  }
  // Phones' address books copy a number between two invisible marks.
  await phone.fill("\u202a+7 (900) 111-22-33\u202c");
  await page.getByTestId("account-delete-reason").fill("  Переезжаю ");
  await submit.click();
  // A cancelled question must send nothing: the request list below has entries for the two
  // confirmed tries alone.
  await page.getByRole("button", { name: "Отмена" }).click();

  // Used twice without filling the form again, so the number, the reason and the tick have to
  // survive the refusal.
  const confirm = async () => {
    await submit.click();
    await page.getByRole("button", { name: "Удалить", exact: true }).click();
  };
  await confirm();
  await expect(page.getByText(/У вас есть незакрытая задача/)).toBeVisible();
  await shot("account-deletion-refused");
  await sandbox.moveTask({ taskId, status: "cancelled_by_customer" });
  // The second try starts with an expired access token, yet the person must not notice it.
  await sandbox.expireAccessTokens({ phone: PHONE });
  await confirm();
  await expect(page.getByText("Мы закрыли профиль и вышли из приложения.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeAttached();
  await shot("account-deletion-done");
  await page.getByRole("button", { name: "ОК" }).click();

  const { items } = await sandbox.requests({ path: "/users/me/account" });
  // The number arrives without marks, spaces or brackets, and the reason without the spaces typed
  // around it.
  expect(items.map(({ body, status }) => [body, status])).toEqual([
    [{ phoneConfirmation: PHONE, reason: "Переезжаю" }, 409],
    [{ phoneConfirmation: PHONE, reason: "Переезжаю" }, 200],
  ]);
  // None of the person's data stays on the phone.
  const left = () => page.evaluate(() => JSON.stringify(localStorage));
  await expect.poll(left).not.toContain(me.id);
  expect(await left()).not.toContain(taskId);
});

test("a deletion whose answer gets lost is confirmed once the network is back", async ({
  page,
  sandbox,
  shot,
}) => {
  const onboardingCompletedAt = new Date().toISOString();
  await sandbox.changePerson({
    phone: PHONE,
    me: { firstName: "Лев", defaultMode: "customer", onboardingCompletedAt },
  });
  await openAs(page, sandbox, PHONE, "quorvel://settings");
  await page.getByTestId("set-home-account-delete").click();
  await page.getByTestId("account-delete-ack").click();
  await page.getByTestId("account-delete-phone").fill(PHONE);
  // The account is deleted, but the answer is lost, and the next requests fail.
  await sandbox.intercept({ path: "/users/me/account", drop: "after" });
  // While these reads fail, the app can't learn what became of the account, so the message about
  // the lost answer shows. Once the three failures are used up, it has to find out without another
  // click.
  await sandbox.intercept({ path: "/users/me", drop: "before", times: 3 });
  await sandbox.intercept({ path: "/auth/refresh", drop: "before", times: 3 });
  await page.getByTestId("account-delete-submit").click();
  await page.getByRole("button", { name: "Удалить", exact: true }).click();
  await expect(page.getByText(/Связь прервалась, и ответ не пришёл/)).toBeVisible();
  await shot("account-deletion-unanswered");
  await expect(page.getByText("Мы закрыли профиль и вышли из приложения.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeAttached();
});
