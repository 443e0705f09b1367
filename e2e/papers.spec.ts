/*
 * Checks the customer's papers: the list of documents, the payments that lead to it, and what both
 * show when something changes or the network goes. The tests enter through the profile with
 * openFromProfile, which signs in by way of openAs. Much of what they look for, such as the
 * balcony task and Irina's papers, is not added here and has to be among the sandbox's starting
 * data. Files open outside the application, so outside catches each new window and closes it.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, IRINA, SVETLANA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

// The last test takes the server down after the live channel has connected, so errors of the
// socket are expected besides failed requests.
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

async function openFromProfile(page: Page, sandbox: Control, phone: string, row: string) {
  await openAs(page, sandbox, phone);
  await page.getByRole("button", { name: "Профиль" }).click();
  await page.getByTestId(`cust-profile-${row}`).click();
}

/** The address that a press opens outside the application. */
async function outside(page: Page, press: () => Promise<void>) {
  // The wait starts before the press; a window that opened sooner would be missed.
  const coming = page.waitForEvent("popup");
  await press();
  const opened = await coming;
  const address = opened.url();
  // Behind another window a browser slows the application down.
  await opened.close();
  return address;
}

test("a bookkeeper finds every receipt, act and monthly document without asking anybody", async ({
  page,
  sandbox,
  shot,
}) => {
  await openFromProfile(page, sandbox, IRINA, "documents");
  const section = (name: string) => page.getByRole("heading", { name, exact: true });
  await expect(section("Кассовые чеки")).toBeVisible();
  await shot("documents");
  const receipt = page.getByTestId(/^cust-docs-receipt-/).first();
  expect(await outside(page, () => receipt.click())).toMatch(/receipts\/.*\.pdf$/);

  await page.getByTestId("cust-docs-kind-npd").click();
  await expect(section("Чеки самозанятого")).toBeVisible();
  await expect(section("Кассовые чеки")).toHaveCount(0);
  // Counted before the period is narrowed, as the measure for the next check. That check needs at
  // least one receipt older than seven days.
  const all = await page.getByTestId(/^cust-docs-npd-/).count();
  await page.getByTestId("cust-docs-period-7d").click();
  await expect.poll(() => page.getByTestId(/^cust-docs-npd-/).count()).toBeLessThan(all);

  await page.getByTestId("cust-docs-kind-closing").click();
  await shot("documents-closing");
  await expect(page.getByText("Акт ожидает подписи Оператора")).toBeVisible();
  // The month shown first still waits for a signature. The second one doesn't, and its files can
  // be downloaded.
  await page
    .getByTestId(/^cust-docs-month-/)
    .nth(1)
    .click();
  await expect(page.getByText("Акт ожидает подписи Оператора")).toHaveCount(0);
  for (const name of ["Скачать XLSX", "Скачать ZIP", "Скачать подпись УКЭП"]) {
    // The address doesn't matter here. The step fails if a button opens no window.
    await outside(page, () => page.getByRole("button", { name }).click());
  }
  await page.getByRole("button", { name: /^Детализация операций за период.*Открыть PDF$/ }).click();
  await expect(page.getByRole("heading", { name: "Детализация", exact: true })).toBeVisible();
  await expect(page.getByRole("button", { name: "Поделиться" })).toBeVisible();
  await page.getByRole("button", { name: "Назад" }).click();
  await page
    .getByTestId(/^cust-docs-act-/)
    .first()
    .click();
  await expect(page.getByRole("heading", { name: "Акт", exact: true })).toBeVisible();
  await expect(page.getByRole("button", { name: "Посмотреть акт" })).toBeVisible();
});

test("a payment leads to its receipts and to its task", async ({ page, sandbox, shot }) => {
  // Gives the refunded filter something to find, while the balcony payment, which is charged, has
  // to vanish under it.
  await sandbox.addTask({
    customer: ANNA,
    performer: SVETLANA,
    status: "refunded",
    fields: { title: "Отвезти ключи", pricePerformerKop: 99_999 },
  });
  await openFromProfile(page, sandbox, ANNA, "payments");
  const payment = (title: string) => page.getByRole("button").filter({ hasText: title });
  await expect(payment("Отмыть балкон после зимы")).toContainText("Вы заплатили");
  await shot("payments");
  await page.getByTestId("pay-status-refunded").click();
  await expect(payment("Отмыть балкон после зимы")).toHaveCount(0);
  await payment("Отвезти ключи").click();
  await expect(page.getByText(/^Возврат в пути/)).toBeVisible();
  await shot("payment-refunded");
  await page.getByRole("button", { name: "Назад" }).click();
  await page.getByTestId("pay-status-charged").click();
  await payment("Отмыть балкон после зимы").click();
  await expect(page.getByTestId("cust-payment-npd-receipt")).toBeVisible();
  await shot("payment");

  await page.getByTestId("cust-payment-receipts").click();
  await expect(page.getByText("Документы по задаче: Отмыть балкон после зимы")).toBeVisible();
  // Coming from a payment, the list is limited to that payment's task, which has one receipt.
  // Resetting the scope brings back the others.
  await expect(page.getByTestId(/^cust-docs-receipt-/)).toHaveCount(1);
  await shot("documents-of-task");
  await page.getByTestId("cust-docs-scope-reset").click();
  await expect(page.getByText(/^Документы по задаче/)).toHaveCount(0);
  await expect(page.getByTestId(/^cust-docs-receipt-/)).not.toHaveCount(1);
  // Back leads to the payment, not to the profile, so the way to the task can start from there.
  await page.getByTestId("cust-docs-back").click();
  await page.getByTestId("cust-payment-goto-task").click();
  await expect(page.getByRole("heading", { name: "Задача завершена" })).toBeVisible();
});

test("a payment that is made on its task's screen doesn't still say that it is held", async ({
  page,
  sandbox,
}) => {
  await openFromProfile(page, sandbox, ANNA, "payments");
  const title = "Повесить карниз в спальне";
  await page.getByRole("button").filter({ hasText: title }).click();
  // The held state is checked first; otherwise the later "Оплачено" wouldn't prove that anything
  // changed.
  await expect(page.getByText("Холд", { exact: true }).last()).toBeVisible();
  await page.getByTestId("cust-payment-goto-task").click();
  await page.getByRole("button", { name: "Подтвердить выполнение" }).click();
  await expect(page.getByText("Оцените исполнителя")).toBeVisible();
  // The payment's screen was opened before the confirmation. Going back to it, and then to the
  // list, shows whether both have dropped what they had loaded.
  await page.goBack();
  await expect(page.getByText("Списано (вы заплатили)")).toBeVisible();
  await expect(page.getByText("Оплачено", { exact: true }).last()).toBeVisible();
  await page.getByRole("button", { name: "Назад" }).click();
  await expect(page.getByRole("button").filter({ hasText: title })).toContainText("Оплачено");
});

test("without a network what was loaded stays, and nothing claims to be empty", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, status: "paid_out" });
  // With the receipts that Anna already has, twenty more make over twenty in all, so the list
  // needs a second page.
  for (let receipt = 0; receipt < 20; receipt++) {
    await sandbox.addFiscalReceipt({ taskId, stage: "full_settlement", amountKop: 10_000 });
  }
  await openFromProfile(page, sandbox, ANNA, "documents");
  await expect(page.getByRole("heading", { name: "Кассовые чеки" })).toBeVisible();
  await sandbox.goDown();
  // This kind hasn't been loaded yet, so its request fails. The screen must keep the choice of
  // kinds and offer to try again; "Документов пока нет" would be a false answer, because nobody
  // knows whether there are any.
  await page.getByTestId("cust-docs-kind-refund").click();
  await expect(page.getByTestId("cust-docs-kind-refund")).toBeVisible();
  await expect(page.getByRole("button", { name: "Повторить" })).toBeVisible();
  await expect(page.getByText("Документов пока нет")).toHaveCount(0);
  await shot("documents-failed");
  await sandbox.comeBack();
  await page.getByTestId("cust-docs-kind-all").click();
  await expect(page.getByRole("heading", { name: "Кассовые чеки" })).toBeVisible();
  const receipts = page.getByTestId(/^cust-docs-receipt-/);
  await expect(receipts).toHaveCount(20);
  await page.getByTestId("cust-docs-load-more").click();
  // The second page adds to the first one. It is also the last, so the button goes away.
  await expect(receipts).not.toHaveCount(20);
  await expect(page.getByTestId("cust-docs-load-more")).toHaveCount(0);
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("documents-320-large");
});
