/*
 * Follows the act of a completed business task from the performer's signature to the customer's
 * acceptance or remarks. Each test builds its act with addAct, unsigned by default or already
 * signed when given the signed fields, and opens it by link as one side or both. Where two pages
 * are open, one side acts and the other has to show the change without a reload. The remaining
 * tests cover refusals, a session that ends, and the act's PDF.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { expect, IGOR, IRINA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource/ });

/** The act of a task that Igor did for Irina's company. */
async function addAct(sandbox: Control, fields = {}) {
  const { taskId } = await sandbox.addTask({
    customer: IRINA,
    performer: IGOR,
    status: "completed",
    forBusiness: true,
    fields: { title: "Погрузка мебели на складе", pricePerformerKop: 1_240_050 },
  });
  await sandbox.changePayout({ taskId, fields: {} });
  await sandbox.changeAct({ taskId, fields });
  return taskId;
}

/**
 * Passed to addAct, this gives an act that waits for the customer. The due time of 15:00 UTC
 * appears on the screen as 18:00, three hours ahead, which the test of remarks checks.
 */
const signed = {
  signedAt: "2026-12-23T09:00:00.000Z",
  acceptanceDueAt: "2026-12-28T15:00:00.000Z",
};

/**
 * Returns only when the act's price is on the screen, so a caller can check right away that
 * something is absent.
 */
async function openAsCustomer(page: Page, sandbox: Control, taskId: string) {
  await openAs(page, sandbox, IRINA, `quorvel://service-acts?taskId=${taskId}`);
  await expect(page.getByText("12 400,50 ₽ · Без НДС")).toBeVisible();
}

const openAsPerformer = (page: Page, sandbox: Control, taskId: string) =>
  openAs(page, sandbox, IGOR, `quorvel://perf/service-acts?taskId=${taskId}`);

test("the performer signs an act by code and the customer accepts it: both see it at once", async ({
  page,
  otherPage,
  sandbox,
  shot,
}) => {
  const taskId = await addAct(sandbox);
  // The customer's page is opened before the signature and never reloaded, so whatever changes on
  // it later has come by itself.
  await openAsCustomer(otherPage, sandbox, taskId);
  const accept = otherPage.getByRole("button", { name: "Принять акт" });
  await expect(
    otherPage.getByText("Срок принятия начнётся после подписи исполнителя."),
  ).toBeVisible();
  // Counted after the text above is visible; on a page still loading, zero buttons would prove
  // nothing.
  await expect(accept).toHaveCount(0);

  await openAsPerformer(page, sandbox, taskId);
  await expect(page.getByText('Заказчик: ООО "Тверской двор"')).toBeVisible();
  await shot("act-to-sign");
  await page.getByRole("button", { name: "Подписать акт" }).click();
  const code = page.getByLabel("Код из СМС");
  const sign = page.getByRole("button", { name: "Подписать кодом" });
  // Five digits keep the button disabled. Six enable it whatever separates them: "000-000" is sent
  // and refused as wrong, "12 34 56" is accepted.
  await code.fill("000-00");
  await expect(sign).toBeDisabled();
  await code.fill("000-000");
  await sign.click();
  await expect(page.getByTestId("service-act-action-error")).toContainText("Неверный код");
  await shot("act-code");
  await code.fill("12 34 56");
  await sign.click();
  await expect(page.getByText("Ожидает принятия заказчиком")).toBeVisible();

  // The button was absent before the signature, so this click also waits for it to appear. The
  // question then adds a second button with the same name, and last() picks that one.
  await accept.click();
  await expect(otherPage.getByText(/^Принимаю акт от имени Заказчика/)).toBeVisible();
  await accept.last().click();
  await expect(otherPage.getByText("Принят заказчиком")).toBeVisible();
  await expect(page.getByText("Принят заказчиком")).toBeVisible();
  await page.getByRole("button", { name: "Все акты" }).click();
  await page.getByTestId("service-acts-tab-history").click();
  await expect(page.getByText("12 400,50 ₽ · Без НДС")).toBeVisible();
  await shot("acts-history");

  // A notification about the act is opened while the list is open.
  await page.evaluate((id) => {
    // Changing the hash moves the running app without loading the page anew. The button checked
    // below belongs to a single act, so seeing it means that the list has given way.
    location.hash = `quorvel://perf/service-acts?taskId=${id}&from=push`;
  }, taskId);
  await expect(page.getByRole("button", { name: "Все акты" })).toBeVisible();
});

test("a performer finds their act while they order something themselves", async ({
  page,
  sandbox,
}) => {
  const taskId = await addAct(sandbox);
  // The link below is the customer's, without "perf", and the person's mode is the customer's too;
  // the act must still offer them the signature.
  await sandbox.changePerson({ phone: IGOR, me: { defaultMode: "customer" } });
  await openAs(page, sandbox, IGOR, `quorvel://service-acts?taskId=${taskId}`);
  await expect(page.getByRole("button", { name: "Подписать акт" })).toBeVisible();
});

test("a customer's remarks on an act reach the performer and support", async ({
  page,
  otherPage,
  sandbox,
  shot,
}) => {
  const taskId = await addAct(sandbox, signed);
  await openAsPerformer(otherPage, sandbox, taskId);
  await openAsCustomer(page, sandbox, taskId);
  await expect(page.getByText(/^Если до 28\.12\.2026, 18:00 не будет/)).toBeVisible();
  await shot("act-to-accept");
  await page.getByRole("button", { name: "Направить замечания" }).click();
  const reason = page.getByLabel("Что нужно исправить в акте");
  const send = page.getByRole("button", { name: "Отправить замечания" });
  // Spaces at the end don't count. "Не та дата" has ten characters and is enough, while "Не дата"
  // has seven and isn't, though its spaces make it the longer string.
  await reason.fill("Не та дата   ");
  await expect(send).toBeEnabled();
  await reason.fill("Не дата        ");
  await expect(send).toBeDisabled();
  await reason.fill("Погрузка была в другой день");
  await shot("act-remarks");
  // What was typed stays while the customer looks something up.
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.goto(`/#quorvel://service-acts?taskId=${taskId}`);
  await page.getByRole("button", { name: "Направить замечания" }).click();
  await expect(reason).toHaveValue("Погрузка была в другой день");

  // The server takes the remarks, but its answer is lost: no second ticket, and no failure shown.
  const contest = { method: "POST", path: "/service-acts/:id/contest" };
  await sandbox.intercept({ ...contest, drop: "after", times: 1 });
  await send.click();
  // The lost answer can't have brought the ticket's number to the screen, so the app has to get it
  // in another way.
  await expect(page.getByRole("dialog")).toContainText(/свяжемся с вами в обращении T-\d+/);
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByText("Замечания заказчика").first()).toBeVisible();
  await expect(page.getByTestId("service-act-action-error")).toHaveCount(0);
  await expect(otherPage.getByText("Погрузка была в другой день").first()).toBeVisible();
  await shot("act-contested");
});

test("a customer who may not accept an act yet is led to their business profile", async ({
  page,
  sandbox,
  shot,
}) => {
  const taskId = await addAct(sandbox, signed);
  await openAsCustomer(page, sandbox, taskId);
  // Suspended after the act is open, so the page still offers the button and the refusal comes
  // only when the customer confirms.
  await sandbox.reviewBusiness({ phone: IRINA, status: "suspended" });
  await page.getByRole("button", { name: "Принять акт" }).click();
  await page.getByRole("button", { name: "Принять акт" }).last().click();
  const notice = page.getByTestId("service-act-action-error");
  await expect(notice).toContainText("Не удалось принять акт");
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("act-refused-320-large");
  await notice.getByRole("button", { name: "Бизнес-профиль" }).click();
  await expect(notice).toBeHidden();
});

test("an open question closes when its session ends", async ({ page, sandbox }) => {
  const taskId = await addAct(sandbox, signed);
  await openAsCustomer(page, sandbox, taskId);
  await page.getByRole("button", { name: "Принять акт" }).click();
  await expect(page.getByRole("dialog")).toBeVisible();
  // The sessions end before the socket closes, so that an app trying to connect again finds no
  // session to go on with.
  await sandbox.endSessions({ phone: IRINA });
  await sandbox.closeSockets({ phone: IRINA, code: 4001 });
  await expect(page.getByText("Войти по номеру")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
});

test("an act's PDF opens and can be shared, and a failure to load it is shown", async ({
  page,
  sandbox,
  shot,
}) => {
  const taskId = await addAct(sandbox, signed);
  await openAsCustomer(page, sandbox, taskId);
  // Without a count, the 404 is spent on the first load, which is why the retry below gets the
  // document.
  await sandbox.intercept({ path: "/documents/*", answer: { status: 404 } });
  await page.getByRole("button", { name: "Посмотреть акт" }).click();
  await expect(page.getByText("Не удалось открыть документ. Попробуйте ещё раз.")).toBeVisible();
  await shot("document-failed");
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByTestId("pdf-pages").locator("canvas").first()).toBeVisible();
  await expect(page.getByText("1 / 1")).toBeVisible();
  await shot("document");
  // The wait begins before the click, or a quick download could be over before anyone listens for
  // it.
  const download = page.waitForEvent("download");
  await page.getByRole("button", { name: "Поделиться" }).click();
  expect((await download).suggestedFilename()).toBe("Акт.pdf");
});
