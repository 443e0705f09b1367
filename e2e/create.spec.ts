import type { Page } from "@playwright/test";
import { ANNA, expect, test } from "./fixtures";
import { openAs } from "./openAs";

/** A private customer has no business profile, which the browser reports. */
test.use({ expectedErrors: /Failed to load resource/ });

const CREATE = "quorvel://tasks/create";

const form = (page: Page) => {
  const field = (name: string) => page.getByTestId(`cust-create-${name}`);
  return { field, publish: field("submit"), gate: field("gate") };
};

test("a courier's task is composed, paid at the bank and waits for its performer", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA, CREATE);
  const { field, publish, gate } = form(page);
  await expect(gate).toContainText("Выберите категорию задачи · и ещё 6");
  await shot("create-empty");

  await field("cat-COURIER").click();
  await field("title").fill("Забрать документы из МФЦ");
  await field("address").fill("трёхсвятская 6");
  await field("suggest-0").click();
  await field("date").click();
  await page.getByTestId("cust-create-date-picker-done").click();
  await field("time").click();
  await shot("create-time");
  await page.getByTestId("cust-create-time-picker-done").click();
  await field("hours-1").click();
  await field("price").fill("650");
  await expect(page.getByText("Итого к оплате").first()).toBeVisible();
  await shot("create-ready");
  await publish.click();

  const bank = page.frameLocator("iframe");
  await bank.getByRole("button", { name: "Оплатить" }).click();
  await expect(page.getByRole("heading", { name: "Ищем исполнителя" })).toBeVisible();
});
