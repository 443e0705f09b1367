import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

test("the customer's screen follows the task by itself to its receipt", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    fields: { title: "Повесить полку", category: "REPAIR" },
  });
  /** Whatever happens is on screen within a second; the rest is for this machine. */
  const shows = (name: string) =>
    expect(page.getByRole("heading", { name, exact: true }).first()).toBeVisible({
      timeout: 3_000,
    });
  await openAs(page, sandbox, ANNA);
  await page.getByText("Повесить полку").click();
  await expect(page.getByText("Радиус: ~")).toBeVisible();
  await shows("Поиск исполнителя");
  await shot("track-search");

  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await shows("Исполнитель в пути");
  await expect(page.getByText("Игорь П")).toBeVisible();
  await shot("track-accepted");

  // The socket breaks, and what happens meanwhile is made up for.
  await sandbox.closeSockets({ phone: ANNA, code: 1011 });
  await sandbox.closeSockets({ taskId, code: 1011 });
  await sandbox.moveTask({ taskId, status: "in_progress" });
  await expect(page.getByRole("heading", { name: "В работе — 0 мин" })).toBeVisible();
  await shot("track-in-progress");

  await sandbox.moveTask({ taskId, status: "pending_review" });
  await shows("Ожидает подтверждения");
  await shot("track-review");
  await page.getByTestId("cust-review-confirm").click();
  await shows("Оцените исполнителя");
  await shot("track-rate");
  await page.getByTestId("cust-rate-star-4").click();
  await page.getByTestId("cust-rate-comment").fill("  Ровно и быстро ");
  await page.getByTestId("cust-rate-submit").click();
  await shows("Задача завершена");
  await expect(page.getByText("4 из 5")).toBeVisible();
  expect((await sandbox.task({ taskId })).record.review).toMatchObject({
    rating: 4,
    comment: "Ровно и быстро",
  });
  await sandbox.skipAhead({ taskId });
  await page.getByRole("button", { name: "Задачи" }).click();
  await page.getByTestId("customer-home-tab-history").click();
  await page.getByText("Повесить полку").click();
  await shows("Задача выполнена и оплачена");
  await expect(page.getByTestId("cust-done-npd-receipt")).toBeVisible();
  await shot("track-done");
});

test("every other state has a look of its own", async ({ page, sandbox, shot }) => {
  const add = (title: string, task: Partial<Parameters<typeof sandbox.addTask>[0]>) =>
    sandbox.addTask({ customer: ANNA, ...task, fields: { title, ...task.fields } });
  const unpaid = await add("Вымыть окна", { fields: { paymentStatus: "init" } });
  const expired = await add("Выгулять собаку", { status: "expired" });
  const late = await add("Собрать стол", {
    performer: IGOR,
    fields: { scheduledDate: "2020-01-01", scheduledTime: "10:00" },
  });
  const cargo = await add("Перевезти диван", { performer: IGOR, withRoute: true });
  const cancelled = await add("Починить кран", { status: "cancelled_by_customer" });
  await openAs(page, sandbox, ANNA);
  const show = async ({ taskId }: { taskId: string }, stage: string, text: string) => {
    await page.evaluate((link) => {
      location.hash = link;
    }, `quorvel://tasks/${taskId}/${stage}`);
    await expect(page.getByRole("heading", { name: text })).toBeVisible();
    await shot(`track-${text}`);
  };
  await show(unpaid, "waiting", "Задача ждёт оплаты");
  await show(expired, "waiting", "Исполнитель не найден");
  await show(late, "accepted", "Исполнитель опаздывает");
  await show(cargo, "in-progress", "Перевозчик найден");
  await show(cancelled, "accepted", "Задача отменена");
});
