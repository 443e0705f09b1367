/*
 * Exercises the customer's home: current tasks with their states, the history with its filters,
 * the empty state and failed loading. Tests prepare tasks or faults through `sandbox` before
 * opening the page, unless the point is a change during use. Some of the expected tasks aren't
 * added here and belong to the sandbox's own data. What the page asked the server for is checked
 * through the requests the sandbox has recorded.
 */
import { ANNA, expect, IGOR, MARIA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

/**
 * Gives a UTC moment in the past, so that tasks get an age relative to the run: `hoursAgo(24 *
 * 10)` is ten days ago.
 */
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString();

test("the tasks show their state, and follow its changes by themselves", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    fields: {
      title: "Собрать очень большой и очень тяжёлый шкаф на третьем этаже без лифта",
      pricePerformerKop: 150_050,
    },
  });
  await openAs(page, sandbox, ANNA);
  const list = page.getByTestId("customer-home-list");
  // Searches inside the list only, by a part of the title, and looks the card up again at each
  // use.
  const card = (title: string) => list.getByRole("button").filter({ hasText: title });
  // 150 050 kopecks are 1 500.50 roubles, and the card shows whole roubles with the half rounded
  // up: 1 501.
  await expect(card("Собрать очень")).toContainText("1 501 ₽");
  await expect(card("Собрать очень")).toContainText("Поиск исполнителя");
  await expect(card("Забрать документы")).toContainText("Ждёт оплаты");
  await expect(card("Перевезти диван")).toContainText("Перевозчик найден");
  // Two values are allowed, as a minute may pass while the test runs. `\s` also matches a
  // non-breaking space.
  await expect(card("Собрать шкаф")).toContainText(/В работе — 4[23]\sмин/);
  await shot("home");

  // There is no reload after this, so the new state can only appear if the page picks up the
  // change by itself.
  await sandbox.moveTask({ taskId, status: "accepted", performer: IGOR });
  await expect(card("Собрать очень")).toContainText("Исполнитель в пути");
});

test("in large type a task's state isn't cut off", async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openAs(page, sandbox, ANNA);
  const state = page.getByText("Исполнитель на месте");
  await expect(state).toBeVisible();
  // The type is enlarged once the text is there, on a screen only 320 pixels wide, where a long
  // state has the least room.
  await enlargeType(page);
  // Cut off, it would read like "Исполнитель в пути" or "Исполнитель не найден".
  expect(await state.evaluate((text) => text.scrollWidth <= text.clientWidth)).toBe(true);
});

test("finished tasks are in the history, filtered by outcome and period", async ({
  page,
  sandbox,
  shot,
}) => {
  // Creates a task that is already over, with a chosen age, so that no test has to play it to its
  // end.
  const end = (title: string, status: "paid_out" | "expired" | "refunded", createdAt: string) =>
    sandbox.addTask({ customer: ANNA, performer: IGOR, status, fields: { title, createdAt } });
  await end("Вымыть окна", "paid_out", hoursAgo(5));
  await end("Выгулять собаку", "expired", hoursAgo(24 * 10));
  await end("Починить кран", "refunded", hoursAgo(24 * 60));
  await openAs(page, sandbox, ANNA);
  await page.getByTestId("customer-home-tab-history").click();
  const titles = page.getByText(/^(Вымыть окна|Выгулять собаку|Починить кран)$/);
  // An array checks both the number and the order: newest first, at 5 hours, 10 days and 60 days.
  await expect(titles).toHaveText(["Вымыть окна", "Выгулять собаку", "Починить кран"]);
  await shot("home-history");

  await page.getByTestId("cust-history-period-30d").click();
  // The task of 60 days ago falls outside the 30 days; the one of 10 days ago stays.
  await expect(titles).toHaveText(["Вымыть окна", "Выгулять собаку"]);
  await page.getByTestId("cust-history-outcome-disputed").click();
  await expect(page.getByText("История пуста")).toBeVisible();
  const { items } = await sandbox.requests({ path: "/tasks/my-active" });
  // The same path serves other lists too, so the history requests are picked out by their filter.
  const asked = items.map(({ query }) => query).filter(({ filter }) => filter === "history");
  // The last request carries both choices, so the second filter is added to the first. The very
  // first one has no outcome at all, not an empty one.
  expect(asked.at(-1)).toMatchObject({ outcome: "disputed", period: "30d" });
  expect(asked[0]).not.toHaveProperty("outcome");
});

test("a newcomer is led to the first task", async ({ page, sandbox, shot }) => {
  // The mode is set before opening, so that this person lands on the customer's home.
  await sandbox.changePerson({ phone: MARIA, me: { defaultMode: "customer" } });
  await openAs(page, sandbox, MARIA);
  await expect(page.getByText("Проверенных исполнителей в Твери — 7+")).toBeVisible();
  await shot("home-empty");
  await page.getByTestId("customer-home-empty-about").click();
  await expect(page.getByTestId("about-quorvel-back")).toBeVisible();
});

test.describe("with a server in trouble", () => {
  test.use({ expectedErrors: /Failed to load resource/ });

  test("a list that didn't load can be asked for again", async ({ page, sandbox, shot }) => {
    const answer = { status: 422, body: { code: "BAD", message: "Нет" } };
    // The count is high enough for repeated requests to keep failing until `clearIntercepts` is
    // called.
    await sandbox.intercept({ path: "/tasks/my-active", answer, times: 1_000 });
    await openAs(page, sandbox, ANNA);
    await expect(page.getByText("Не удалось загрузить задачи")).toBeVisible();
    await shot("home-failed");
    await sandbox.clearIntercepts();
    await page.getByRole("button", { name: "Повторить" }).click();
    await expect(page.getByText("Собрать шкаф и комод")).toBeVisible();
  });

  test("a next page that failed to load can be requested again", {
    tag: "@browser",
  }, async ({ page, sandbox }) => {
    const first = "Самое давнее дело";
    for (let at = 0; at < 21; at += 1) {
      // Number 0 is the oldest, at 100 hours, and gets the special title because 0 is falsy;
      // number 20 is 80 hours old. Newest first, the special one comes last of the 21.
      const fields = { title: at ? `Дело ${at}` : first, createdAt: hoursAgo(100 - at) };
      await sandbox.addTask({ customer: ANNA, performer: IGOR, status: "paid_out", fields });
    }
    await openAs(page, sandbox, ANNA);
    await page.getByTestId("customer-home-tab-history").click();
    await expect(page.getByText("Дело 20")).toBeVisible();
    // Set only after the first page is shown, so that just the later requests fail.
    await sandbox.intercept({ path: "/tasks/my-active", answer: { status: 500 }, times: 1_000 });
    // The wheel scrolls whatever is under the pointer, so the pointer is put over the list first.
    await page.getByTestId("customer-home-list").hover();
    const again = page.getByRole("button", { name: "Повторить" });
    // Scrolls and looks again until the button is in view. The short inner limit ends a vain look
    // after a second, so that another scroll can follow.
    await expect(async () => {
      await page.mouse.wheel(0, 2_000);
      await expect(again).toBeInViewport({ timeout: 1_000 });
    }).toPass();
    await sandbox.clearIntercepts();
    await again.click();
    await expect(page.getByText(first)).toBeVisible();
  });
});
