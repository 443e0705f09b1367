/*
 * Checks in a browser what a performer reads in the wallet and in the task lists. Each test first
 * puts its tasks, payouts or failing answers into the sandbox and only then opens the app as
 * SVETLANA, so the screens load a state that is already complete. Two of the tests also open cards
 * and press the back button before the next step, because that step needs the list on the screen
 * again.
 */
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, SVETLANA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

/**
 * Taken from the parameter of changePayout, so a change to the fields it accepts shows up here as
 * a type error.
 */
type Payout = Parameters<Control["changePayout"]>[0]["fields"];

const march = "2099-03-05T11:30:00.000Z";

test("every payout tells where the money is", async ({ page, sandbox, shot }) => {
  // The payout is changed by task id, so addTask has to finish first. The price is in kopecks:
  // 240,000 is 2,400 ₽, and the first card is expected to show 2,304 ₽, which is 4% less.
  const pay = async (title: string, fields: Payout) => {
    const { taskId } = await sandbox.addTask({
      customer: ANNA,
      performer: SVETLANA,
      status: "completed",
      fields: { title, pricePerformerKop: 240_000 },
    });
    await sandbox.changePayout({ taskId, fields });
  };
  const free = { holdCategory: "trusted", holdMs: 0 } as const;
  // The hold is 86,400,000 ms, which is 24 hours. The const assertion keeps "new" a literal type
  // instead of a plain string.
  const held = { holdCategory: "new", holdMs: 86_400_000 } as const;
  await pay("Вымыть окна", { ...free, expectedAt: null });
  await pay("Собрать шкаф", { ...free, expectedAt: march });
  await pay("Перевезти диван", { ...held, expectedAt: march });
  await pay("Забрать посылку", { ...held, expectedAt: "2026-12-01T11:30:00.000Z" });
  await pay("Повесить люстру", { ...free, workflowState: "escalated" });
  await pay("Отвезти ключи", { status: "completed", paidAt: march });
  await pay("Разгрузить машину", { status: "failed" });
  await pay("Покрасить забор", { status: "cancelled" });

  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Выплаты" }).click();
  // The locator is resolved again at each use, so it works on both tabs and after a return to the
  // list. The title matches as a substring, so no title in this test may contain another.
  const card = (title: string) =>
    page.getByTestId("perf-wallet-list").getByRole("button").filter({ hasText: title });
  const expectCards = async (states: Record<string, string[]>) => {
    for (const [title, texts] of Object.entries(states)) {
      // Each check retries until its text appears, so the list needs no separate wait for loading.
      for (const text of texts) await expect(card(title)).toContainText(text);
    }
  };
  await expectCards({
    "Вымыть окна": ["В пути", "Ожидается в течение часа", "2 304 ₽"],
    "Собрать шкаф": ["В пути", "Ожидается 5 мар"],
    "Перевезти диван": ["Удержано", "Будет выплачено 5 мар"],
    // The hold has ended, and the money is still under way.
    "Забрать посылку": ["В пути", "Ожидается 1 дек"],
    "Повесить люстру": ["Задержка", "Разбираемся — обычно ≤24 ч"],
  });
  await shot("wallet");
  // The payout's own page names the same state.
  for (const [title, state] of [
    ["Забрать посылку", "В пути"],
    ["Повесить люстру", "Задержка"],
  ] as const) {
    await card(title).click();
    await expect(page.getByRole("heading", { name: state })).toBeVisible();
    await page.getByRole("button", { name: "Назад" }).click();
  }
  await page.getByTestId("wallet-tab-history").click();
  await expectCards({
    "Отвезти ключи": ["Выплачено", "5 мар"],
    "Разгрузить машину": ["Не вышло", "Нужно действие — откройте"],
    "Покрасить забор": ["Отменена", "Выплата отменена"],
  });
  await shot("wallet-history");
  await page.setViewportSize({ width: 320, height: 640 });
  await enlargeType(page);
  await shot("wallet-320-large");
  // The click tests the layout too: Playwright presses only what is visible and uncovered, here at
  // a width of 320 with large type.
  await card("Отвезти ключи").click();
  await expect(page.getByTestId("perf-wallet-list")).toBeHidden();
});

test.describe("with the payouts out of reach", () => {
  test.use({ expectedErrors: /Failed to load resource/ });

  test("the wallet doesn't claim to be empty", async ({ page, sandbox, shot }) => {
    // The failure has to last until the intercept is cleared, so the count leaves ample room for
    // repeated requests.
    await sandbox.intercept({ path: "/payouts/active", answer: { status: 500 }, times: 100 });
    await openAs(page, sandbox, SVETLANA);
    await page.getByRole("tab", { name: "Выплаты" }).click();
    await expect(page.getByText("Не удалось загрузить выплаты")).toBeVisible();
    // Has to follow the check for the error: while the answer is still awaited, this text could be
    // missing anyway.
    await expect(page.getByText("Пока нет активных выплат.")).toHaveCount(0);
    await shot("wallet-failed");
    // Cleared before the retry, which would otherwise meet the same 500. This test adds no task,
    // so an empty wallet is then the right answer.
    await sandbox.clearIntercepts();
    await page.getByTestId("perf-wallet-retry").click();
    await expect(page.getByText("Пока нет активных выплат.")).toBeVisible();
    await shot("wallet-empty");
  });
});

test("the performer's tasks tell their state and lead to their screens", async ({
  page,
  sandbox,
  shot,
}) => {
  // A start of 2031-04-07T09:45:30.000Z gives the date 2031-04-07 and the time 09:45. Both are cut
  // from one UTC string, so they agree even when the 20 minutes cross midnight. The lost seconds
  // can leave slightly less than 20 minutes, and the check of the card accepts any number.
  const start = new Date(Date.now() + 20 * 60_000).toISOString();
  type Status = "accepted" | "disputed" | "confirming" | "completed" | "paid_out" | "expired";
  const add = (title: string, status: Status) =>
    sandbox.addTask({
      customer: ANNA,
      performer: SVETLANA,
      status,
      fields: { title, scheduledDate: start.slice(0, 10), scheduledTime: start.slice(11, 16) },
    });
  await add("Вымыть окна", "accepted");
  await add("Прополоть грядки", "disputed");
  await add("Вынести диван", "confirming");
  await add("Собрать шкаф", "completed");
  await add("Отвезти ключи", "paid_out");
  await add("Покрасить забор", "expired");

  await openAs(page, sandbox, SVETLANA);
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  const active = page.getByTestId("perf-shifts-list").getByRole("button");
  await expect(active.filter({ hasText: "Вымыть окна" })).toContainText(
    /Принята.*До начала — \d+\sмин/,
  );
  await expect(active.filter({ hasText: "Прополоть грядки" })).toContainText("Спор");
  await shot("shifts");
  await page.getByTestId("perf-shifts-tab-history").click();
  const past = page.getByTestId("perf-history-list").getByRole("button");
  await expect(past.filter({ hasText: "Отвезти ключи" })).toContainText("Получено");
  await expect(past.filter({ hasText: "Покрасить забор" })).toContainText("Не получено");
  // A first payout is held for a day. Until then the confirmed work already stands in the history.
  await expect(past.filter({ hasText: "Вынести диван" })).toContainText("Вам на карту");
  await shot("shifts-history");
  await past.filter({ hasText: "Отвезти ключи" }).click();
  await expect(page.getByRole("heading", { name: "Задача выполнена и оплачена" })).toBeVisible();
  await shot("work-done");
  await page.getByRole("button", { name: "Назад" }).click();
  // The money is on its way: the opened task promises the same as its card.
  await past.filter({ hasText: "Собрать шкаф" }).click();
  await expect(page.getByRole("heading", { name: "Задача подтверждена заказчиком" })).toBeVisible();
  // History cards carry these words too, and a locator with several matches would fail the check,
  // so the last match is taken.
  await expect(page.getByText("Вам на карту").last()).toBeVisible();
  await expect(page.getByText("Выплаты по этой задаче не было.")).toHaveCount(0);
  await shot("work-done-unpaid");
  await page.getByRole("button", { name: "Назад" }).click();

  // The steps above ended on the history tab, so the active list has to be chosen again before its
  // locator can find the card.
  await page.getByTestId("perf-shifts-tab-active").click();
  await active.filter({ hasText: "Вымыть окна" }).click();
  await expect(page.getByRole("heading", { name: "Принято" })).toBeVisible();
});
