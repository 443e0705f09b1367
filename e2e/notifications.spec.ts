/*
 * Sends events through the sandbox and checks how they are grouped, counted and marked as read,
 * for a customer behind the bell and for a performer on a tab. Events are sent before the
 * application opens, so it finds them in what it loads first. Other tests cover the consent to
 * advertising, the way out when there is no network, and the layout with little room.
 */
import { ANNA, expect, IGOR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

/**
 * The task in `context` tells one chat from another: events with the same `taskId` end up in one
 * row.
 */
const inChat = (taskId: string, body: string) => ({
  phone: ANNA,
  eventCode: "chat_message",
  category: "chat" as const,
  title: "Игорь написал в чат",
  body,
  context: { taskId },
});

const arrived = {
  phone: ANNA,
  eventCode: "task_performer_arrived",
  title: "Исполнитель на месте",
  body: "Игорь приехал и ждёт вас у подъезда. Встретьте его или напишите в чат, как пройти: домофон, этаж, номер квартиры.",
};

test("notifications of one chat share a row, and count as read once opened", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  const { taskId: other } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await sandbox.sendEvent({ ...arrived, context: { taskId } });
  await sandbox.sendEvent(inChat(other, "Игорь: Завтра буду"));
  for (const text of ["Выезжаю", "Я у подъезда", "Какой код?"]) {
    await sandbox.sendEvent(inChat(taskId, `Игорь: ${text}`));
  }
  await openAs(page, sandbox, ANNA);
  const bell = page.getByTestId("notification-bell");
  // The bell counts events and the list counts rows. One arrival, one message in the other chat
  // and three in this chat make 5 events, but 3 rows.
  await expect(bell).toHaveText("5");
  await bell.click();
  const unread = page.getByTestId("notification-unread");
  await expect(unread).toHaveCount(3);
  await shot("notifications");

  await page.getByRole("button", { name: arrived.title }).click();
  await expect(unread).toHaveCount(2);
  await shot("notifications-expanded");

  // One press reads all three messages, as they share a row; with the arrival opened before, the
  // unread rows go from 3 to 2 to 1.
  await page.getByRole("button", { name: /3 сообщения/ }).click();
  await expect(page.getByRole("heading", { name: arrived.title })).toHaveCount(0);
  await page.goBack();
  await expect(unread).toHaveCount(1);

  // What is still unread is the message in the other task's chat, and this category doesn't
  // include chats. With nothing unread in view there is no button to mark it.
  await page.getByTestId("notifications-category-task").click();
  await expect(unread).toHaveCount(0);
  await expect(page.getByTestId("notifications-mark-all")).toHaveCount(0);
  await page.getByTestId("notifications-category-money").click();
  await expect(page.getByText("Пока нет событий и уведомлений.")).toBeVisible();
  await page.getByTestId("notifications-category-all").click();
  await page.getByTestId("notifications-mark-all").click();
  await expect(unread).toHaveCount(0);
  await page.getByRole("button", { name: "Назад" }).click();
  await expect(bell).toHaveText("");
});

test("the advertising consent is kept, and its document accepted", async ({ page, sandbox }) => {
  // The answer is held back until `letGo`, which leaves a gap for pressing the switch while the
  // document is still on its way.
  await sandbox.intercept({ path: "/policies/marketing_consent/current", held: true });
  await openAs(page, sandbox, ANNA, "quorvel://notifications");
  const consent = page.getByRole("switch");
  const read = page.getByTestId("notif-marketing-read");
  // The user agrees before the document has loaded.
  await consent.click();
  await expect(read).toHaveCount(0);
  await sandbox.letGo();
  await expect
    .poll(async () => Object.keys((await sandbox.person({ phone: ANNA })).accepted))
    .toEqual(["marketing_consent"]);
  await read.click();
  await expect(
    page.getByRole("heading", { name: "Согласие на рекламные сообщения" }).first(),
  ).toBeVisible();
  // After `page.goBack()` the browser may still be on its way, which would abort the reload.
  await page.getByTestId("policy-doc-close").click();
  await page.reload();
  await page.getByTestId("notification-bell").click();
  // After the reload the switch can't owe its position to what the page had in memory.
  await expect(consent).toBeChecked();
});

test("performers have notifications on a tab, page by page", async ({ page, sandbox, shot }) => {
  // A category that only a newer server knows.
  const payout = { phone: IGOR, eventCode: "payout_hold", category: "payouts" };
  // Enough to need a second page. The first one sent is the oldest and shows up only after more
  // are asked for.
  for (let n = 1; n <= 25; n += 1) {
    await sandbox.sendEvent({ ...payout, title: `Выплата ${n}` });
  }
  await openAs(page, sandbox, IGOR);
  // The name matches in part, so this finds the tab both with and without the number of unread
  // events in its name.
  const tab = page.getByRole("tab", { name: "События" });
  await expect(page.getByRole("tab", { name: "События, непрочитанных: 25" })).toBeVisible();
  await tab.click();
  await page.getByRole("button", { name: "Показать ещё" }).click();
  // Without `exact` the name would also match `Выплата 10` to `Выплата 19`.
  await expect(page.getByRole("button", { name: "Выплата 1", exact: true })).toBeVisible();
  await shot("notifications-tab");
  await page.getByTestId("notifications-mark-all").click();
  await expect(tab).not.toContainText("25");
});

test.describe("without a network", () => {
  // Stated inside the group, so that a broken connection is expected here and not in the tests
  // outside it.
  test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

  test("a customer is led to their tasks", async ({ page, sandbox, shot }) => {
    await openAs(page, sandbox, ANNA);
    // The bell must be there before the server goes down; otherwise the start itself would fail,
    // not the opening of the notifications.
    await expect(page.getByTestId("notification-bell")).toBeVisible();
    await sandbox.goDown();
    await page.getByTestId("notification-bell").click();
    await expect(page.getByTestId("offline-notice-my-tasks")).toBeVisible();
    await shot("notifications-offline");
    await page.getByTestId("offline-notice-my-tasks").click();
    await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
    await sandbox.comeBack();
  });
});

test("everything stays readable on a narrow phone and in large type", async ({
  page,
  sandbox,
  shot,
}) => {
  const { taskId } = await sandbox.addTask({ customer: ANNA, performer: IGOR });
  await sandbox.sendEvent({ ...arrived, context: { taskId } });
  // The address has no spaces to break at, and the name is long: both would push a row beyond a
  // narrow screen.
  await sandbox.sendEvent({
    ...inChat(taskId, "Константин: https://maps.example.ru/тверь/набережная-афанасия-никитина/38"),
    title: "Константин Константинопольский написал вам в чат задачи",
  });
  await page.setViewportSize({ width: 320, height: 640 });
  await openAs(page, sandbox, ANNA, "quorvel://notifications");
  await expect(page.getByTestId("notification-unread")).toHaveCount(2);
  await shot("notifications-narrow");
  // Little width and large type are tried one at a time, so the screen gets its width back before
  // the type grows.
  await page.setViewportSize({ width: 390, height: 844 });
  await enlargeType(page);
  await shot("notifications-large");
});
