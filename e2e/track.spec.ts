import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

test("the customer's screen follows the task by itself", async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    fields: { title: "Повесить полку", category: "REPAIR" },
  });
  const heading = (name: string) => page.getByRole("heading", { name, exact: true });
  await openAs(page, sandbox, ANNA);
  await page.getByText("Повесить полку").click();
  await expect(heading("Поиск исполнителя")).toBeVisible();
  await expect(page.getByText("Радиус: ~")).toBeVisible();
  await shot("track-search");

  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await expect(heading("Исполнитель в пути")).toBeVisible({ timeout: 2_000 });
  await expect(page.getByText("Игорь П")).toBeVisible();
  await shot("track-accepted");

  await sandbox.moveTask({ taskId, status: "in_progress" });
  await expect(heading("В работе — 0 мин")).toBeVisible({ timeout: 2_000 });
  await shot("track-in-progress");
});
