/*
 * Follows a performer's money from the payout through its receipt, the bank, the monthly statement
 * and the limits. Most tests shape Svetlana's data in the sandbox first, open the application with
 * openAs, and then fail or delay single requests to see what the screen says. addPayout supplies a
 * finished task with its payout and the link to it. An intercept has to be set before the press
 * that causes its request, so the order of these lines matters throughout.
 */
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, isOnPhone, SVETLANA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource/ });

/**
 * Taken from the sandbox's own signature, so a change to the payout's fields there shows up here
 * as a type error.
 */
type Payout = Parameters<Control["changePayout"]>[0]["fields"];

/**
 * Close to noon in UTC, so it is 5 March in time zones from UTC−11 to UTC+12, and "5 мар." doesn't
 * depend on the machine.
 */
const march = "2099-03-05T11:30:00.000Z";

/** The payout for a task that Svetlana did for Anna, and the link that opens it. */
async function addPayout(sandbox: Control, fields: Payout) {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: SVETLANA,
    status: "completed",
    fields: {
      title: "Собрать шкаф и комод",
      description: "Два ящика, инструмент на месте",
      addressDetails: "кв. 8",
      pricePerformerKop: 240_000,
    },
  });
  // The payout is found by its task. Its own id, which the link needs, is known only from this
  // answer.
  const { payoutId } = await sandbox.changePayout({ taskId, fields });
  return { taskId, payoutId, link: `quorvel://perf/payouts/${payoutId}` };
}

test("a payout says first how much comes, when, and why not yet", async ({
  page,
  sandbox,
  shot,
}) => {
  // The hold is 24 hours in milliseconds. Without "as const" the category would widen to string
  // and might no longer fit the type of the fields.
  const held = { holdCategory: "new", holdMs: 86_400_000, expectedAt: march } as const;
  const { taskId, link } = await addPayout(sandbox, held);
  await openAs(page, sandbox, SVETLANA, link);
  await expect(page.getByRole("heading", { name: "Удержано" })).toBeVisible();
  await expect(page.getByText("Будет выплачено 5 мар.")).toBeVisible();
  await shot("payout-held");

  // The open screen follows the payout's state by itself.
  await sandbox.settlePayout({ taskId, status: "failed", failureCode: "manual_rejected_by_admin" });
  await expect(page.getByText("Выплата отклонена модератором.")).toBeVisible();
  await shot("payout-failed");
  await page.getByTestId("perf-payout-detail-support").click();
  await expect(page.getByText("Обращение по выплате")).toBeVisible();
  await page.getByRole("button", { name: "Назад" }).click();

  // The payout has failed by now and is completed next, so the same open screen has to leave the
  // failed state as well.
  await sandbox.changePayout({ taskId, fields: { paidAt: march } });
  await sandbox.settlePayout({ taskId, status: "completed" });
  await expect(page.getByRole("heading", { name: /^Выплачено/ })).toBeVisible();
  // The price in addPayout is 240 000 kopecks, or 2 400 ₽, and 96 ₽ is 4% of that. A different
  // price there calls for another look at this number.
  await expect(page.getByText("−96 ₽")).toBeVisible();
  await page.getByTestId("payout-customer-open").click();
  await expect(page.getByTestId("counterparty-back")).toBeVisible();
});

test("a payout whose list can't be read says that it may be out of date", async ({
  page,
  sandbox,
  shot,
}) => {
  const { link } = await addPayout(sandbox, { expectedAt: march, workflowState: "escalated" });
  // A hundred failures outlast the application's own attempts, so the warning stays until
  // clearIntercepts.
  await sandbox.intercept({ path: "/payouts/active", answer: { status: 500 }, times: 100 });
  await openAs(page, sandbox, SVETLANA, link);
  await expect(page.getByTestId("not-refreshed")).toBeVisible();
  await page.setViewportSize({ width: 320, height: 568 });
  await enlargeType(page);
  await shot("payout-320-large-outdated");
  await sandbox.clearIntercepts();
  // Pressed after the failures are lifted. The heading then shows the escalated state, and the
  // warning goes.
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByRole("heading", { name: "Задержка" })).toBeVisible();
  await expect(page.getByTestId("not-refreshed")).toBeHidden();
});

test("a receipt that the performer writes is marked once, also when the answer gets lost", async ({
  page,
  sandbox,
  shot,
}) => {
  // Without a bound cabinet the performer writes the receipt herself, which is what brings up the
  // confirm button.
  await sandbox.changePerson({ phone: SVETLANA, cabinetBoundAt: null });
  const { taskId, payoutId, link } = await addPayout(sandbox, { expectedAt: march });
  await openAs(page, sandbox, SVETLANA, link);
  await expect(page.getByText("Чек появится после успешной выплаты")).toBeVisible();
  await sandbox.settlePayout({ taskId, status: "completed" });
  const confirm = page.getByTestId("perf-payout-npd-confirm");
  await expect(confirm).toBeVisible();
  // The facts that the performer copies into the receipt are in sight.
  await expect(page.getByText("Сумма чека")).toBeInViewport();
  await shot("payout-receipt-todo");

  const address = `/users/me/payouts/${payoutId}/npd-receipt`;
  // With "after" the sandbox handles the request and only the answer is lost. The receipt is thus
  // already confirmed while the application reports a failure.
  await sandbox.intercept({ path: `${address}/confirm-self`, drop: "after", times: 2 });
  // Reading the receipt fails, too, so the application can't tell whether it was confirmed.
  await sandbox.intercept({ method: "GET", path: address, drop: "before", times: 4 });
  await confirm.click();
  await expect(page.getByText("Не удалось отметить чек. Попробуйте ещё раз.")).toBeVisible();
  await page.getByRole("button", { name: "ОК" }).click();
  await confirm.click();
  await expect(page.getByText("Вы отметили чек как сформированный.")).toBeVisible();
  await expect(confirm).toBeHidden();
  await expect(page.getByText("Чек формируется, обычно ≤5 минут")).toHaveCount(0);
  const { items } = await sandbox.requests({ path: `${address}/confirm-self` });
  // Every attempt, from both presses, must carry the same key, so that the server can recognise a
  // repetition. A new key for the second press would make the set larger than one.
  expect(new Set(items.map(({ headers }) => headers["x-idempotency-key"])).size).toBe(1);
  await shot("payout-receipt-done");

  // The wait is started without await, because the click that opens the window comes after it.
  const outside = page.waitForEvent("popup");
  await page.getByTestId("perf-payout-npd-open").click();
  await (await outside).close();
});

test("a performer without a bank is led to choosing one, and keeps it on a slow network", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson({ phone: SVETLANA, bank: null });
  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Выплаты" }).click();
  await page.getByTestId("wallet-status-banner").click();
  await expect(page.getByText("Не выбран")).toBeVisible();
  await shot("payout-status");
  await page.getByTestId("payout-status-bank").click();
  await expect(page.getByRole("heading", { name: "Банк не выбран" })).toBeVisible();
  await shot("payout-bank-none");
  await page.getByTestId("perf-sbp-bank-choose").click();

  const search = page.getByTestId("perf-sbp-bank-search");
  const banks = page.getByRole("radio");
  await shot("payout-banks");
  // The search ignores case and the spaces around the words.
  await search.fill("  сБеР ");
  await expect(banks).toHaveCount(1);
  // Spaces inside the text do count: with two of them nothing is found.
  await search.fill("сбер  банк");
  await expect(page.getByText("Банк не найден.")).toBeVisible();
  await search.fill("банк");

  const refusal = { code: "SBP_BANK_UNKNOWN", message: "…" };
  // The refusal comes after the tap has already marked a bank, so the mark has to be taken back;
  // the check for no chosen radio shows this.
  await sandbox.intercept({ path: "/payouts/sbp-bank", answer: { status: 422, body: refusal } });
  await banks.filter({ hasText: "Газпромбанк" }).click();
  await expect(page.getByText("Список банков устарел.")).toBeVisible();
  await expect(page.getByRole("radio", { checked: true })).toHaveCount(0);
  await shot("payout-bank-refused");

  // An answer that comes after the performer has left the list doesn't close the next screen.
  await sandbox.intercept({ path: "/payouts/sbp-bank", held: true });
  await banks.filter({ hasText: "Газпромбанк" }).click();
  // The choice shows at once, while the answer is still held back.
  await expect(page.getByRole("radio", { checked: true })).toHaveText("Газпромбанк");
  await shot("payout-bank-sending");
  await page.getByTestId("perf-sbp-picker-back").click();
  await expect(page.getByRole("heading", { name: "Банк не выбран" })).toBeVisible();
  await sandbox.letGo();
  // The late answer lands on the screen that the performer has gone back to: this stays open and
  // shows the new bank.
  await expect(page.getByTestId("perf-sbp-bank-selected")).toContainText("Газпромбанк");
  await shot("payout-bank-chosen");
  // The last request is the one that succeeded. Had none been sent, sent would be undefined and
  // the check would fail.
  const sent = (await sandbox.requests({ path: "/payouts/sbp-bank" })).items.at(-1);
  expect(sent?.headers).toHaveProperty("x-device-id");
  await page.getByTestId("perf-payout-requisites-back").click();
  await expect(page.getByText("Газпромбанк")).toBeVisible();
});

test("a bank that has left the list, no list, and no network are told apart", async ({
  page,
  sandbox,
  shot,
}) => {
  const busy = { code: "SBP_BANKS_UNAVAILABLE", message: "…" };
  const path = "/payouts/sbp-banks";
  // This bank isn't among those the sandbox offers, which the last step needs. The two steps
  // before it don't get as far as comparing it with the list.
  await sandbox.changePerson({ phone: SVETLANA, bank: { id: "1", name: "Банк Ромашка" } });
  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Выплаты" }).click();
  await page.getByTestId("wallet-status-banner").click();

  // The server answers here, but has no list to give. The next intercept loses the request
  // altogether, and the heading has to be a different one.
  await sandbox.intercept({ path, answer: { status: 503, body: busy } });
  await page.getByTestId("payout-status-bank").click();
  await expect(page.getByRole("heading", { name: "Выбор банка пока недоступен" })).toBeVisible();
  await shot("payout-bank-unavailable");
  await page.getByTestId("perf-payout-requisites-back").click();

  await sandbox.intercept({ path, drop: "before" });
  await page.getByTestId("payout-status-bank").click();
  await expect(page.getByRole("heading", { name: "Список банков не загрузился" })).toBeVisible();
  await shot("payout-bank-failed");
  // The lost request has used up the intercept, so this attempt gets the real list, in which the
  // chosen bank is missing.
  await page.getByTestId("perf-sbp-bank-retry").click();
  await expect(page.getByText("Выбранного банка больше нет в списке")).toBeVisible();
  await shot("payout-bank-missing");
});

test("the payout status leads to what closes its gaps", async ({ page, sandbox, shot }) => {
  // Three gaps at once: no bank, no verified identity and a red risk zone. The heading speaks of
  // the check, not of the missing bank.
  await sandbox.changePerson({
    phone: SVETLANA,
    bank: null,
    me: { identityVerifiedAt: null, riskZone: "red" },
  });
  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Выплаты" }).click();
  await page.getByTestId("wallet-status-banner").click();
  await expect(page.getByRole("heading", { name: "Выплаты под проверкой" })).toBeVisible();
  await shot("payout-status-restricted");
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("payout-status-320-large");
  await page.getByTestId("payout-status-action-verify_identity").click();
  // The action disappears from the open screen once it is done, without a reload.
  await expect(page.getByTestId("payout-status-action-verify_identity")).toBeHidden();
});

test("a month's statement is drawn up, opened, and stays on the screen without a network", async ({
  page,
  sandbox,
  shot,
}) => {
  const path = "/users/me/settlement-statements";
  const { taskId } = await addPayout(sandbox, {});
  const today = new Date();
  // In January the month becomes −1, which Date turns into December of the year before. The 15th
  // exists in every month, whereas 31 March moved back by one would land in March again. It is
  // also far enough from both ends for toISOString not to change the month.
  const month = new Date(today.getFullYear(), today.getMonth() - 1, 15);
  await sandbox.changePayout({
    taskId,
    fields: { status: "completed", paidAt: month.toISOString() },
  });
  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Профиль" }).click();
  await page.getByTestId("perf-profile-settlements").click();
  const ask = page.getByTestId("settlements-request-prev");
  await expect(page.getByText("Актов пока нет")).toBeVisible();
  await shot("statements-none");

  const refusal = { code: "NO_PAYOUTS", message: "За этот месяц выплат не было" };
  // The dialog shows the message from this answer. The button stays, so the next press can ask
  // again.
  await sandbox.intercept({ method: "POST", path, answer: { status: 409, body: refusal } });
  await ask.click();
  await expect(page.getByText("За этот месяц выплат не было")).toBeVisible();
  await page.getByRole("button", { name: "ОК" }).click();

  // The new statement shows even if reading the list again fails.
  await sandbox.intercept({ method: "GET", path, drop: "before", times: 3 });
  await ask.click();
  // The statement must come from the answer to the request itself, because reading the list is cut
  // off. With last month covered, the button to ask for it is gone.
  await expect(page.getByText("1 задача")).toBeVisible();
  await expect(ask).toBeHidden();
  await shot("statements");

  const download = page.getByTestId(
    `settlements-download-${month.getFullYear()}-${month.getMonth() + 1}`,
  );
  // The first press fails with a dialog and opens nothing; the second one, after the intercept is
  // used up, opens the file.
  await sandbox.intercept({ path: `${path}/:id/download`, drop: "before" });
  await download.click();
  await expect(page.getByText("Нет соединения. Проверьте интернет")).toBeVisible();
  await page.getByRole("button", { name: "ОК" }).click();
  const outside = page.waitForEvent("popup");
  await download.click();
  await (await outside).close();
});

test("the limits tell how much is left, and which customer comes near the norm", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await addPayout(sandbox, {});
  const income = {
    year: 2026,
    earnedKop: 197_240_000,
    limitKop: 240_000_000,
    warnFirstBps: 8_000,
    warnSecondBps: 9_500,
  };
  // The minutes make 148 hours, and the limit below makes 160. Two months in a row with a
  // restriction after three leave one more month.
  const pair = { currentMonthMinutes: 8_880, seriesMonths: 2, restricted: false };
  const pairHours = {
    monthlyLimitMinutes: 9_600,
    restrictionAfterMonths: 3,
    hiddenCount: 3,
    items: [
      { ...pair, customerName: "Склад «Волга»", taskId },
      { ...pair, customerName: "Рынок", restricted: true, seriesMonths: 4 },
      { ...pair, customerName: "Анна С", taskId, currentMonthMinutes: 5_160, seriesMonths: 0 },
    ],
  };
  await sandbox.changeLimits({ phone: SVETLANA, limits: { npdIncome: income, pairHours } });
  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Выплаты" }).click();
  await page.getByTestId("wallet-npd-limit").click();
  // 240 000 000 less 197 240 000 leaves 42 760 000 kopecks, which is 427 600 ₽.
  await expect(page.getByText("Осталось около 427 600 ₽ до годового лимита")).toBeVisible();
  // Two customers have these hours, hence first().
  await expect(page.getByText("148 из 160 ч нормы").first()).toBeVisible();
  // Only «Волга» fits: «Рынок» is already restricted, and Anna has no months in a row. The
  // restriction text likewise belongs to «Рынок» alone.
  await expect(page.getByText("Ещё месяц — и придётся ограничить")).toHaveCount(1);
  await expect(page.getByText("Задачи временно не предлагаем")).toHaveCount(1);
  if (!isOnPhone) {
    const meter = (name: string) => page.getByRole("progressbar", { name });
    // The income is 82.18% of the limit, shown as 82, which lies between the two warnings at 80%
    // and 95%. The hours are 8 880 of 9 600, or 92.5%, and round up to 93.
    await expect(meter("Доход самозанятого").last()).toHaveAttribute("aria-valuenow", "82");
    await expect(meter("Часы у заказчиков: Рынок")).toHaveAttribute("aria-valuenow", "93");
  }
  await shot("limits");
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("limits-320-large");
  await page.getByTestId("limits-customer-open").first().click();
  await expect(page.getByTestId("counterparty-back")).toBeVisible();
});
