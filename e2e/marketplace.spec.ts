/*
 * Plays one task in two pages at once, the customer's and the performer's, from the form and the
 * payment to the payout. What the performer does is checked on the customer's page, which is never
 * reloaded and so has to learn of it by itself. Between the steps the sandbox supplies the task's
 * place and moves its time, so that the test needn't wait for either.
 */
import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";
import { takePhoto } from "./takePhoto";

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
    // Both pickers are confirmed with what they propose, so the task's start depends on the moment
    // of the run.
    await field(name).click();
    await field(`${name}-picker-done`).click();
  }
  await field("hours-1").click();
  await field("price").fill("800");
  await field("submit").click();
  // The bank's page is in an iframe, which a search on `page` itself doesn't look into.
  await page.frameLocator("iframe").getByRole("button", { name: "Оплатить" }).click();
}

test("a customer and a performer take a task from the form to the payout", async ({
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
  // Of the 800 that the customer offered the performer gets 768, which is 32 or 4% less. The
  // payout at the end has to show the same sum.
  await expect(igor.getByText("≈ 768 ₽").last()).toBeVisible();
  await igor.getByTestId("perf-task-detail-accept").click();
  await igor.getByRole("dialog").getByRole("button", { name: "Принять", exact: true }).click();
  await expect(heading(anna, "Исполнитель в пути")).toBeVisible();
  await shot("marketplace-accepted");

  const { items } = await sandbox.requests({ method: "POST", path: "/tasks/:id/accept" });
  // The form doesn't reveal the id, so it is taken from the recorded request: `/tasks/<id>/accept`
  // splits into an empty string, `tasks`, the id and `accept`.
  const taskId = items[0]?.path.split("/")[2] ?? "";
  const { lat: latitude, lng: longitude } = (await sandbox.task({ taskId })).record.location;
  await igor.context().setGeolocation({ latitude, longitude });
  // The form proposed a start in an hour. Arriving so early isn't possible.
  const soon = new Date(Date.now() + 5 * 60_000).toISOString();
  // Characters 0 to 9 are the date and 11 to 15 the hours and minutes, in UTC. Cut from one
  // string, they agree even if the five minutes cross midnight.
  const fields = { scheduledDate: soon.slice(0, 10), scheduledTime: soon.slice(11, 16) };
  await sandbox.changeTask({ taskId, fields });
  await igor.getByTestId("perf-accepted-arrive").click();
  await expect(heading(anna, "В работе — 0 мин")).toBeVisible();

  await igor.getByTestId("perf-in-progress-complete").click();
  await igor.getByTestId("perf-complete-photo-add").click();
  // The press is handed over as a function, so that `takePhoto` decides when it happens.
  await takePhoto(igor, () => igor.getByRole("button", { name: "Камера" }).click());
  await igor.getByTestId("perf-complete-comment").fill("Торт у именинницы");
  await igor.getByTestId("perf-complete-submit").click();
  await expect(heading(anna, "Ожидает подтверждения")).toBeVisible();
  await expect(anna.getByText("Торт у именинницы")).toBeVisible();

  await anna.getByTestId("cust-review-confirm").click();
  await anna.getByTestId("cust-rate-star-5").click();
  await anna.getByTestId("cust-rate-submit").click();
  await expect(anna.getByText("5 из 5")).toBeVisible();

  await sandbox.skipAhead({ taskId });
  await igor.goto("/");
  await igor.getByRole("tab", { name: "Выплаты" }).click();
  await igor.getByTestId("wallet-tab-history").click();
  const payout = igor.getByRole("button").filter({ hasText: "Отвезти торт" });
  await expect(payout).toContainText("Выплачено");
  await expect(payout).toContainText("768 ₽");
});
