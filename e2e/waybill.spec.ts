/*
 * Checks that a performer's waybill, once opened, can be shown again after the sandbox goes down,
 * and that one never opened gives an explanation instead. Both tests open the task in progress by
 * its link and differ in when the connection fails: after the first viewing or before it.
 */
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/** The waybill has to be at hand without a connection: the browser reports the broken ones. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

test("the waybill can be shown at a checkpoint without a network", async ({
  page,
  sandbox,
  shot,
}) => {
  // Triples the time limit of this test.
  test.slow();
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
    withRoute: true,
    fields: { title: "Пианино в музыкальную школу" },
  });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  const row = page.getByTestId("task-route-waybill");
  await row.click();
  await expect(page.getByTestId("pdf-pages").locator("canvas").first()).toBeVisible();
  await expect(page.getByText(/^1 \/ \d$/)).toBeVisible();
  await shot("waybill");
  // The wait starts before the click and is awaited after it, or the download event could be
  // missed.
  const download = page.waitForEvent("download");
  await page.getByTestId("waybill-share").click();
  expect((await download).suggestedFilename()).toMatch(/\.pdf$/);
  await page.getByTestId("waybill-close").click();

  await sandbox.goDown();
  // The reload drops what the page held in memory, so the waybill has to come from what the
  // browser has stored.
  await page.reload();
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await page.getByText("Пианино в музыкальную школу").last().click();
  await row.click();
  await expect(page.getByTestId("pdf-pages").locator("canvas").first()).toBeVisible();
});

test("a waybill that was never opened says that it needs the network", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
    withRoute: true,
  });
  const waybill = { method: "GET", path: "/tasks/:id/waybill" };
  // Set before the app opens, so that an early load of the waybill fails as well.
  await sandbox.intercept({ ...waybill, drop: "before", times: 1_000 });
  await openAs(page, sandbox, IGOR, `quorvel://perf/tasks/${taskId}/in-progress`);
  await page.getByTestId("task-route-waybill").click();
  await expect(page.getByText(/^Накладная ещё не сохранена на устройстве/)).toBeVisible();
});
