import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/** A private customer has no business profile, which the browser reports. */
test.use({ expectedErrors: /Failed to load resource/ });

const heading = (page: Page, name: string) =>
  page.getByRole("heading", { name, exact: true }).first();

/** Fills in the shortest form there is, and pays on the bank's page. */
async function postAndPay(page: Page, title: string) {
  const field = (name: string) => page.getByTestId(`cust-create-${name}`);
  await field("cat-COURIER").click();
  await field("title").fill(title);
  await field("address").fill("советская 14");
  await field("suggest-0").click();
  for (const name of ["date", "time"]) {
    await field(name).click();
    await field(`${name}-picker-done`).click();
  }
  await field("hours-1").click();
  await field("price").fill("800");
  await field("submit").click();
  await page.frameLocator("iframe").getByRole("button", { name: "Оплатить" }).click();
}

test("two people live through a task, each in a window of their own", async ({
  page: anna,
  otherPage: igor,
  sandbox,
  shot,
}) => {
  test.slow();
  await openAs(igor, sandbox, IGOR);
  await expect(heading(igor, "Доступные задачи")).toBeVisible();
  await openAs(anna, sandbox, ANNA, "quorvel://tasks/create");
  await postAndPay(anna, "Отвезти торт на праздник");
  await expect(heading(anna, "Поиск исполнителя")).toBeVisible();

  await igor.getByTestId("perf-feed-card").filter({ hasText: "Отвезти торт" }).click();
  await expect(igor.getByText("≈ 768 ₽").last()).toBeVisible();
  await igor.getByTestId("perf-task-detail-accept").click();
  await igor.getByRole("dialog").getByRole("button", { name: "Принять", exact: true }).click();
  await expect(heading(anna, "Исполнитель в пути")).toBeVisible();
  await shot("marketplace-accepted");

  // Igor's own screens for the work are on their way; until then he acts without them.
  const { items } = await sandbox.requests({ method: "POST", path: "/tasks/:id/accept" });
  const taskId = items[0]?.path.split("/")[2] ?? "";
  await sandbox.moveTask({ taskId, status: "in_progress" });
  await expect(heading(anna, "В работе — 0 мин")).toBeVisible();
  await sandbox.moveTask({ taskId, status: "pending_review" });
  await expect(heading(anna, "Ожидает подтверждения")).toBeVisible();

  await anna.getByTestId("cust-review-confirm").click();
  await anna.getByTestId("cust-rate-star-5").click();
  await anna.getByTestId("cust-rate-submit").click();
  await expect(anna.getByText("5 из 5")).toBeVisible();

  await sandbox.skipAhead({ taskId });
  await openAs(igor, sandbox, IGOR);
  await igor.getByRole("tab", { name: "Выплаты" }).click();
  await igor.getByTestId("wallet-tab-history").click();
  const payout = igor.getByRole("button").filter({ hasText: "Отвезти торт" });
  await expect(payout).toContainText("Выплачено");
  await expect(payout).toContainText("768 ₽");
});
