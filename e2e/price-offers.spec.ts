import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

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
  await page.getByTestId("price-offer-decline").click();
  await expect(page.getByTestId("cust-accepted-price-offer")).toHaveCount(0);

  await page.getByTestId("price-offer-propose").click();
  await expect(page.getByTestId("price-offer-propose-submit")).toBeDisabled();
  await expect(page.getByText("Спишется меньшая сумма")).toHaveCount(0);
  await page.getByTestId("price-offer-price-input").fill("900");
  await expect(page.getByText("Спишется меньшая сумма")).toBeVisible();
  await shot("offer-form");
  await page.getByTestId("price-offer-propose-submit").click();
  await expect(page.getByText("Ожидаем ответ")).toBeVisible();
  await shot("offer-mine");
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/price-offer/response`, { accept: false });
  await expect(page.getByText("Вы предложили 900 ₽ — исполнитель не согласился")).toBeVisible();
  await expect(page.getByText("Задача продолжается по прежней цене")).toBeVisible();
  await shot("offer-refused");
});

test.describe("an answer that comes too late", () => {
  test.use({ expectedErrors: /409 \(Conflict\)/ });

  test("an offer runs out, also behind the customer's back", async ({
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
    // Nobody tells the customer; the answer comes too late.
    await sandbox.skipAhead({ taskId });
    await page.getByTestId("price-offer-accept").click();
    await shot("offer-too-late");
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
