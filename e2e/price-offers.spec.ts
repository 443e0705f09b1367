import type { Locator } from "@playwright/test";
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, isOnPhone, test } from "./fixtures";
import { openAs } from "./openAs";
import { tapAgain } from "./tapAgain";

/** A quick second tap must not press what replaces the button. */
async function answerOnce(button: Locator) {
  if (isOnPhone) await button.click();
  else expect(await tapAgain(button)).toBeUndefined();
}

test("offers of another price are refused by either side", async ({
  page,
  sandbox,
  request,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    fields: { pricePerformerKop: 100_000 },
  });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer`, { pricePerformer: 1200 });
  await expect(page.getByTestId("cust-accepted-price-offer")).toContainText("1 380 ₽");
  await shot("offer-received");
  await answerOnce(page.getByTestId("price-offer-decline"));
  await expect(page.getByTestId("cust-accepted-price-offer")).toHaveCount(0);

  await page.getByTestId("price-offer-propose").click();
  await expect(page.getByTestId("price-offer-propose-submit")).toBeDisabled();
  await expect(page.getByText("Спишется меньшая сумма")).toHaveCount(0);
  await page.getByTestId("price-offer-price-input").fill("900");
  await expect(page.getByText("Спишется меньшая сумма")).toBeVisible();
  await shot("offer-form");
  await answerOnce(page.getByTestId("price-offer-propose-submit"));
  await expect(page.getByText("Ожидаем ответ")).toBeInViewport();
  await shot("offer-mine");
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer/response`, { accept: false });
  await expect(page.getByText("Вы предложили 900 ₽ — исполнитель не согласился")).toBeVisible();
  await expect(page.getByText("Задача продолжается по прежней цене")).toBeVisible();
  await shot("offer-refused");
});

test.describe("an answer that comes too late", () => {
  test.use({ expectedErrors: /409 \(Conflict\)/ });

  test("an offer that has expired unnoticed can't be accepted", async ({
    page,
    sandbox,
    request,
    shot,
  }) => {
    const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
    await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
    await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer`, { pricePerformer: 9000 });
    const card = page.getByTestId("cust-accepted-price-offer");
    await expect(card).toBeVisible();
    // The screen would otherwise read the offer again and remove it.
    await sandbox.intercept({ path: "/tasks/:id/price-offer", held: true, times: 100 });
    await sandbox.skipAhead({ taskId });
    await page.getByTestId("price-offer-accept").click();
    await shot("offer-too-late");
    await sandbox.letGo();
    await page.getByRole("dialog").getByRole("button").last().click();
    await expect(card).toHaveCount(0);
  });
});

test("the time to pay for a new price runs out", async ({ page, sandbox, request, shot }) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/accepted`);
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer`, { pricePerformer: 9000 });
  await page.getByTestId("price-offer-accept").click();
  await expect(page.frameLocator("iframe").getByRole("button").first()).toBeVisible();
  await sandbox.skipAhead({ taskId });
  await expect(page.getByRole("dialog")).toContainText("Оплата не подтверждена");
  await shot("offer-unpaid");
});
