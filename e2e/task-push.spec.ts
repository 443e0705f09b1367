/*
 * Checks where a push notification takes the customer, whichever screen is open when it arrives.
 * Every test puts tasks into the sandbox, opens the application as ANNA and sends pushes through
 * `opener`, which binds a page, the sandbox and one task. The event code just travels in the push.
 * The expected heading follows the state that the task has in the sandbox, so a test changes the
 * task there first and then sends the push.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { askAs } from "./askAs";
import { ANNA, expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

/** Opens a notification about a task, and waits for the screen with this heading. */
const opener =
  (page: Page, sandbox: Control, taskId: string) => async (eventCode: string, heading: string) => {
    const push = { phone: ANNA, type: "opened", data: { eventCode, taskId } } as const;
    // Sends the push again until the sandbox reports exactly one delivery, so a push that nobody
    // has received yet doesn't fail the test. Polling stops at the first `delivered: 1`.
    await expect.poll(() => sandbox.sendPush(push)).toEqual({ delivered: 1 });
    await expect(page.getByRole("heading", { name: heading, exact: true })).toBeVisible();
  };

test("a push opens the screen of the task's current state, whatever was open", async ({
  page,
  sandbox,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  const opened = opener(page, sandbox, taskId);
  await opened("task_accepted", "Исполнитель в пути");
  await sandbox.moveTask({ taskId, status: "in_progress" });
  await opened("task_performer_arrived", "Исполнитель на месте");
  await sandbox.moveTask({ taskId, status: "pending_review" });
  await opened("task_completed", "Подтверждение работы");
  // An old notification opens the task's current state, too.
  await opened("task_accepted", "Подтверждение работы");
  await page.getByRole("button", { name: "Задачи" }).click();
  await expect(page.getByTestId("customer-home-list")).toBeVisible();
});

test("pushes open a dispute at each of its stages", async ({ page, sandbox, request }) => {
  const task = { customer: ANNA, performer: IGOR, status: "pending_review" } as const;
  const { taskId } = await sandbox.addTask(task);
  const description = "Полка висит криво, и вокруг неё осыпалась штукатурка.";
  await sandbox.openDispute({ taskId, reason: "poor_quality", description });
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  const opened = opener(page, sandbox, taskId);
  // Going back to the list between pushes makes each next heading proof that the push opened the
  // dispute, and not that an open dispute screen updated itself.
  const toTasks = () => page.getByRole("button", { name: "Задачи" }).click();
  await opened("task_stuck_auto_disputed", "Ждём ответа исполнителя");
  await toTasks();
  await askAs(request, sandbox, IGOR, `/tasks/${taskId}/dispute/respond`, { offeredShare: 70 });
  await opened("dispute_partial_offer", "Исполнитель предложил решение");
  await toTasks();
  // Lets the performer's offer run out without waiting, so the next stage is the moderator's.
  await sandbox.skipAhead({ taskId });
  await opened("dispute_offer_expired", "Рассматривает модератор");
  await toTasks();
  await sandbox.decideDispute({ taskId, resolution: "resolved_for_customer" });
  await opened("dispute_resolved_customer_win", "Решено в вашу пользу");
});

test("a push about a change that the cached task doesn't have yet opens the new state", async ({
  page,
  sandbox,
}) => {
  const task = { customer: ANNA, performer: IGOR, status: "pending_review" } as const;
  const { taskId } = await sandbox.addTask(task);
  // The review screen has to load first: this is what gives the application a record with
  // `pending_review`, which the dispute then makes outdated.
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${taskId}/review`);
  await expect(page.getByTestId("cust-review-confirm")).toBeVisible();
  await page.getByRole("button", { name: "Задачи" }).click();
  // No live event reports the dispute, so the application still has the old record.
  await sandbox.openDispute({ taskId, reason: "other", description: "Полка висит криво." });
  await opener(page, sandbox, taskId)("task_stuck_auto_disputed", "Ждём ответа исполнителя");
});

test("a push makes the application read only its own task anew", async ({ page, sandbox }) => {
  const add = () => sandbox.addTask({ customer: ANNA, performer: IGOR });
  // Eight tasks are added, and only the first one's id is kept. Ten reads of messages are expected
  // below, so that number also depends on data which this test doesn't create.
  const [{ taskId }] = await Promise.all([add(), add(), add(), add(), add(), add(), add(), add()]);
  await openAs(page, sandbox, ANNA);
  const read = async (path: string) => (await sandbox.requests({ method: "GET", path })).items;
  // The application stores all active tasks in case the network is lost.
  await expect.poll(async () => (await read("/tasks/:id/messages")).length).toBe(10);

  // Clears the log after the application has settled, so what is read below was asked for because
  // of the push.
  await sandbox.forgetRequests();
  await opener(page, sandbox, taskId)("task_accepted", "Исполнитель в пути");
  // The outdated lists are read last, so all requests are known after this.
  await expect.poll(async () => (await read("/tasks/my-active")).length).toBe(1);
  // The pattern `/tasks/:id` also matches `/tasks/my-active`, which is why that path is in the
  // expected list. The set drops repeats but keeps the order of first appearance, so reading any
  // of the other seven tasks would add a path and fail the comparison.
  const asked = new Set((await read("/tasks/:id")).map(({ path }) => path));
  expect([...asked]).toEqual([`/tasks/${taskId}`, "/tasks/my-active"]);
});

test("a push opens its screen above an open photo, sheet or question", async ({
  page,
  sandbox,
}) => {
  const photo = await page.screenshot();
  // The photo's address leads nowhere real, so the browser's request for it is answered with the
  // screenshot taken above.
  await page.route("**/shelf.png", (route) =>
    route.fulfill({ body: photo, contentType: "image/png" }),
  );
  const briefPhotos = ["tasks/shelf.png"];
  const briefPhotosUrls = ["https://photos.example/shelf.png"];
  const first = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    fields: { title: "Повесить полку", briefPhotos, briefPhotosUrls },
  });
  const second = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "pending_review",
  });
  const heading = (name: string) => page.getByRole("heading", { name, exact: true });
  await openAs(page, sandbox, ANNA, `quorvel://tasks/${first.taskId}/accepted`);
  const opened = opener(page, sandbox, second.taskId);
  await page.getByRole("button", { name: "Открыть фото в полном размере" }).click();
  await expect(page.getByTestId("photo-lightbox-close")).toBeVisible();
  await opened("task_completed", "Подтверждение работы");
  await expect(page.getByTestId("photo-lightbox-close")).toHaveCount(0);
  // Returns to the first task, whose buttons the next steps need.
  await page.goBack();

  await page.getByTestId("cust-accepted-cancel").click();
  await expect(heading("Отмена задачи")).toBeVisible();
  await opened("task_completed", "Подтверждение работы");
  // The back key closes the new screen, not the sheet below it.
  await page.goBack();
  await expect(heading("Подтверждение работы")).toHaveCount(0);
  await expect(heading("Отмена задачи")).toBeVisible();
  // Escape, because the browser may still be handling its own back button.
  await page.keyboard.press("Escape");
  await expect(heading("Отмена задачи")).toHaveCount(0);
  await expect(heading("Исполнитель в пути")).toBeVisible();

  // The question about the first task closes, because it would seem to be about the second.
  await page.getByTestId("cust-accepted-replace").click();
  const question = page.getByRole("dialog").filter({ hasText: "Сменить исполнителя?" });
  await expect(question).toBeVisible();
  await opened("task_completed", "Подтверждение работы");
  await expect(question).toHaveCount(0);
});
