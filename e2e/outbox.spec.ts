/*
 * Follows three unsent actions through the outbox: one that goes out late, one that the server
 * refused and the user sends again, and one that the user removes. They are put into the page
 * before the application opens, so it finds them as if left from an earlier run. The server's
 * failure and the page's clock are both under the test's control, which makes it possible to tell
 * automatic sending from sending by a button. What arrived is read from the sandbox, not from the
 * screen.
 */
import { ANNA, expect, IGOR, test } from "./fixtures";
import { leaveUnsent } from "./leaveUnsent";
import { openAs } from "./openAs";

/** The server fails for a while. */
test.use({ expectedErrors: /Failed to load resource/ });

test("waiting actions can be sent, tried again and removed", {
  // iOS has no battery setting for a single application, so the last steps don't exist there.
  tag: ["@browser", "@android"],
}, async ({ page, sandbox, shot }) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    performer: IGOR,
    status: "in_progress",
    fields: { title: "Повесить полку" },
  });
  const { me } = await sandbox.person({ phone: ANNA });
  const message = (body: string) => ({ body, clientMessageId: crypto.randomUUID() });
  await leaveUnsent(page, me.id, {
    late: { kind: "chat.text", taskId, payload: message("Код 12") },
    refused: {
      kind: "chat.text",
      taskId,
      payload: message("Третий этаж"),
      state: "conflicted",
      conflictReason: "TASK_STATE_CHANGED",
    },
    dropped: {
      // The phone's clock was a day ahead.
      createdAt: Date.now() + 86_400_000,
      kind: "task.confirm",
      taskId,
      payload: {},
      state: "conflicted",
      conflictReason: "constructor",
    },
  });
  const sent = async () => {
    const { messages } = await sandbox.task({ taskId });
    return messages.map((each) => "body" in each && each.body);
  };

  // The same pattern serves to fail the requests and to count them, so tries sees the attempts
  // that got 503.
  const post = { method: "POST", path: "/tasks/:id/messages" };
  const tries = async () => (await sandbox.requests(post)).items.length;

  // Installed before the application loads, so that its timers run on the clock that is paused
  // later.
  await page.clock.install();
  // The count is high enough for the failure to outlast the automatic attempts; clearIntercepts
  // ends it.
  await sandbox.intercept({ ...post, answer: { status: 503 }, times: 1_000 });
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  await page.getByTestId("set-home-outbox").click();
  await expect(page.getByRole("heading", { name: "Исходящая очередь" })).toBeVisible();
  const list = page.getByTestId("outbox-list");
  await expect(list.getByText("Повесить полку")).toHaveCount(3);
  await expect(list.getByText(/^(Приём работы|Сообщение в чат)$/)).toHaveText([
    "Приём работы",
    "Сообщение в чат",
    "Сообщение в чат",
  ]);
  await expect(list.getByText("Статус задачи изменился — действие неприменимо")).toBeVisible();
  await expect(list.getByText("Не удалось применить действие")).toBeVisible();
  await expect(list.getByText(/^Завтра/)).toHaveCount(0);
  await shot("outbox");

  // While the clock stands still, nothing is sent except by the buttons.
  const before = await tries();
  // Jumping ahead fires the timers that fall due, which causes one more attempt, and then time
  // stops.
  await page.clock.pauseAt(Date.now() + 60_000);
  await expect.poll(tries).toBeGreaterThan(before);
  await expect(list.getByText("Ошибка — повторим автоматически")).toBeVisible();
  await sandbox.clearIntercepts();
  // The event goes straight to the button, without the checks that click() waits for on a page
  // whose clock is paused.
  await page.getByTestId("outbox-sync-now").dispatchEvent("click");
  await expect.poll(sent).toEqual(["Код 12"]);
  // Sending everything leaves the refused and the dropped action in place: a conflict needs the
  // user's own decision.
  await expect(list.getByText("Повесить полку")).toHaveCount(2);
  await page.getByTestId("outbox-retry-refused").dispatchEvent("click");
  await expect.poll(sent).toEqual(["Код 12", "Третий этаж"]);
  await page.clock.resume();
  await expect(page.getByTestId("outbox-sync-now")).toHaveCount(0);

  // The dialog opens under the finger, and a second tap must not press its buttons.
  await page.getByTestId("outbox-dismiss-dropped").dblclick();
  await page.getByRole("button", { name: "Убрать" }).last().click();
  await expect(page.getByText("Очередь пуста — всё отправлено.")).toBeVisible();
  // The removed confirmation must not have reached the server at any moment of the test.
  const { items } = await sandbox.requests({ path: "/tasks/:id/confirm" });
  expect(items).toEqual([]);

  await page.getByTestId("outbox-battery-configure").click();
  await expect(page.getByText("Фоновая отправка")).toHaveCount(0);
  await shot("outbox-empty");
  await page.reload();
  await page.evaluate(() => {
    location.hash = "quorvel://settings";
  });
  // Waiting for another row first gives the next check its meaning: the outbox row is missing from
  // a screen that has loaded.
  await expect(page.getByTestId("set-home-version")).toBeVisible();
  await expect(page.getByTestId("set-home-outbox")).toHaveCount(0);
});
