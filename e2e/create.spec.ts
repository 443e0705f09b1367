/*
 * Plays a customer who fills in the task form, publishes it and meets the bank's page, in a
 * browser against a sandbox server. Most tests start from a draft that openForm writes into
 * localStorage before it loads the application, so the outcome depends on what that draft lacks.
 * Where a request is to be lost, held or refused, the sandbox has to be told before the tap that
 * sends it. The screen is checked first and the sandbox's log of POST /tasks afterwards, where the
 * number of requests and their idempotency keys tell a repeat from a second task.
 */
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA, expect, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { openForm, reopenForm } from "./openForm";
import { CARGO, COURIER } from "./sampleDrafts";
import { tapTwice } from "./tapTwice";

/** A private customer has no business profile, which the browser reports; so are broken lines. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/**
 * The form's error line has to equal this text in full, while the gate and the dialog need only
 * contain it.
 */
const NETWORK = "Нет соединения. Проверьте интернет и попробуйте снова.";

/**
 * These are locators, looked up anew at each use, so they may be made before the form is open and
 * stay good after a restart.
 */
const form = (page: Page) => {
  const field = (name: string) => page.getByTestId(`cust-create-${name}`);
  // Without exact, a name matches as a part and in either case, so "Задачи" would also find a
  // button with a longer name around that word.
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  return { field, button, publish: field("submit"), gate: field("gate") };
};
/**
 * The bank's page sits in an iframe that page-wide locators don't enter. So button("Оплатить") is
 * the application's own button, and the one reached through here is the bank's.
 */
const bankOf = (page: Page) => page.frameLocator("iframe");

/**
 * The log also holds requests whose answer was dropped, which is why the tests can count attempts
 * that the form never heard back from.
 */
const taskRequests = async (sandbox: Control) =>
  (await sandbox.requests({ method: "POST", path: "/tasks" })).items;

/** Counts what a finger has to do; letters come from the keyboard. */
const countTaps = (page: Page) =>
  page.evaluate(() => {
    Object.assign(globalThis, { taps: 0 });
    // Listening in the capture phase counts a tap even if a handler further down stops the event.
    // The taps function is declared below but first called on a click, when it already exists.
    document.addEventListener("click", () => Object.assign(globalThis, { taps: taps() + 1 }), true);
    const taps = () => Number(Reflect.get(globalThis, "taps"));
  });

test("a courier's task is composed, paid at the bank and waits for its performer", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA);
  const { field, publish, gate } = form(page);
  await page.getByTestId("customer-home-fab").waitFor();
  // The counter lives in the loaded page, so it's set after the application has started and before
  // the first tap, and a reload would lose it. The steps below make nine clicks; fill() focuses a
  // field without one, which leaves room for three taps into the text fields.
  await countTaps(page);
  await page.getByTestId("customer-home-fab").click();
  // The gate names the first thing that is missing and counts the others. An empty form lacks
  // seven: category, title, address, date, time, duration and price, hence one and six more.
  await expect(gate).toContainText("Выберите категорию задачи · и ещё 6");
  await shot("create-empty");

  await field("cat-COURIER").click();
  await field("title").fill("Забрать документы из МФЦ");
  await field("address").fill("трёхсвятская 6");
  // On a phone the keyboard covers the lower part, so the suggestions have to be in view.
  await expect(field("suggest-0")).toBeInViewport({ ratio: 1 });
  await field("suggest-0").click();
  await field("date").click();
  await page.getByTestId("cust-create-date-picker-done").click();
  await field("time").click();
  await shot("create-time");
  await page.getByTestId("cust-create-time-picker-done").click();
  await field("hours-1").click();
  await field("price").fill("650");
  // The customer sees more than the 650 typed: 748 agrees with 15 percent on top, 747.50, rounded
  // to a whole rouble.
  await expect(page.getByText("748 ₽").last()).toBeInViewport();
  await shot("create-ready");
  await publish.click();
  // The button, a category, three fields, a suggestion, a day, a time, an hour and the last button.
  expect(await page.evaluate(() => Reflect.get(globalThis, "taps"))).toBeLessThanOrEqual(12);

  await bankOf(page).getByRole("button", { name: "Оплатить" }).click();
  await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();
});

test("a task whose answer is lost is neither made nor paid twice", async ({ page, sandbox }) => {
  await openForm(page, sandbox, CARGO);
  const { field, publish } = form(page);
  await field("emergency-consent").click();
  // After a lost answer the form sends the request once more by itself, so both attempts have to
  // be lost before the error appears. With "after" the task has been made by the time its answer
  // is dropped.
  await sandbox.intercept({ method: "POST", path: "/tasks", drop: "after", times: 2 });
  await tapTwice(publish);
  await expect(field("error")).toHaveText(NETWORK);

  // The application ends before the customer tries again. The consent isn't kept.
  await reopenForm(page);
  // One loss this time: the automatic repeat gets its answer and leads to the bank.
  await sandbox.intercept({ method: "POST", path: "/tasks", drop: "after" });
  await publish.click();
  await expect(bankOf(page).getByRole("button", { name: "Оплатить" })).toBeVisible();
  const keys = (await taskRequests(sandbox)).map(({ headers }) => headers["x-idempotency-key"]);
  // Two requests before the restart and two after it. A second tap that got through would make the
  // number larger.
  expect(keys).toHaveLength(4);
  // One key for the four requests shows that it outlives the restart, so the server can recognise
  // the same task.
  expect(new Set(keys).size).toBe(1);
});

test("a second try that gets an answer leads straight to the payment", async ({
  page,
  sandbox,
}) => {
  await openForm(page, sandbox, COURIER);
  await sandbox.intercept({ method: "POST", path: "/tasks", drop: "after" });
  // Reading the task fails throughout, so the payment has to open from the answer to the repeated
  // POST alone.
  await sandbox.intercept({ method: "GET", path: "/tasks/:id", drop: "before", times: 100 });
  await form(page).publish.click();
  await expect(bankOf(page).getByRole("button", { name: "Оплатить" })).toBeVisible();
  // The lost request and its automatic repeat, both from a single tap.
  expect(await taskRequests(sandbox)).toHaveLength(2);
});

test("a task that was made after all, and paid, is neither paid nor made again", async ({
  page,
  sandbox,
  shot,
}) => {
  // A title of its own lets the card be found in the list and counted at the end.
  await openForm(page, sandbox, { ...COURIER, title: "Отвезти ключи" });
  const { field, button, publish } = form(page);
  const card = page.getByRole("button", { name: /Отвезти ключи/ });
  // Both attempts of the first tap are lost, yet the task now exists with a price of 650.
  await sandbox.intercept({ method: "POST", path: "/tasks", drop: "after", times: 2 });
  await publish.click();
  await expect(field("error")).toHaveText(NETWORK);

  // With another price it would be a second task.
  await field("price").fill("700");
  await publish.click();
  // The changed price no longer fits the task that may exist, so the form asks the customer to
  // look in the list instead of making another.
  await expect(page.getByRole("dialog")).toContainText("Возможно, задача уже создана");
  await shot("create-maybe-published");
  await button("К списку задач").click();
  await card.click();
  await button("Оплатить").click();
  await bankOf(page).getByRole("button", { name: "Оплатить" }).click();
  const searching = page.getByRole("heading", { name: "Поиск исполнителя" });
  await expect(searching).toBeVisible();

  await button("Задачи").click();
  await page.getByTestId("customer-home-fab").click();
  // The form still holds the draft, and the old price makes it the same task as the first one.
  // Publishing it has to lead to the paid task, past the bank.
  await field("price").fill("650");
  await publish.click();
  await expect(searching).toBeVisible();
  // This is checked after the heading is visible, because a payment window that has yet to open
  // would count as hidden too.
  await expect(page.getByTestId("payment-webview-cancel")).toBeHidden();
  // The first tap accounts for two lost requests, so the two later taps together sent one more.
  expect(await taskRequests(sandbox)).toHaveLength(3);
  await button("Задачи").click();
  await expect(card).toHaveCount(1);
});

test("what one window has published can't be published in another", {
  tag: "@browser",
}, async ({ page, sandbox }) => {
  await openForm(page, sandbox, COURIER);
  // A page of the same context shares localStorage with the first, as two windows of one browser
  // do.
  const other = form(await page.context().newPage());
  const otherPage = other.publish.page();
  await otherPage.goto("/#quorvel://tasks/create");
  // The second window must have read the full draft before the first one publishes. Otherwise the
  // empty title below would prove nothing.
  await expect(other.publish).toBeEnabled();
  await form(page).publish.click();
  await expect(bankOf(page).getByRole("button", { name: "Оплатить" })).toBeVisible();
  await expect(other.field("title")).toHaveValue("");
  await expect(other.publish).toBeDisabled();
});

test("a customer who leaves while a task is being sent is told that it failed", async ({
  page,
  sandbox,
}) => {
  await openForm(page, sandbox, COURIER);
  const { field, publish } = form(page);
  let lose = () => {};
  // The promise runs its callback at once, so lose is already the real resolver when the route is
  // set up.
  const left = new Promise<void>((resolve) => {
    lose = resolve;
  });
  // The request is stopped in the browser and doesn't reach the sandbox. Once left is resolved it
  // stays so, and an automatic repeat is aborted without waiting.
  await page.route("**/api/v1/tasks", async (route) => {
    await left;
    await route.abort();
  });
  await publish.click();
  await field("back").click();
  await expect(page.getByTestId("customer-home-fab")).toBeVisible();
  // The failure comes after the home screen is shown, when the form's own error line is gone, so
  // the message has to appear in a dialog.
  lose();
  await expect(page.getByRole("dialog")).toContainText(NETWORK);
});

test("a form that is opened again while its task is being sent goes on with that task", async ({
  page,
  sandbox,
}) => {
  await openForm(page, sandbox, COURIER);
  const { field, publish } = form(page);
  // The answer is held until letGo, which keeps the request under way while the form is closed and
  // opened again.
  await sandbox.intercept({ method: "POST", path: "/tasks", held: true });
  await publish.click();
  await field("back").click();
  await page.getByTestId("customer-home-fab").click();
  await expect(field("title")).toHaveValue("Забрать документы");
  // A busy button shows that the new form has taken up the running request; the single POST
  // counted below shows that it didn't start its own.
  await expect(publish).toHaveAttribute("aria-busy", "true");
  await sandbox.letGo();
  await expect(bankOf(page).getByRole("button", { name: "Оплатить" })).toBeVisible();
  expect(await taskRequests(sandbox)).toHaveLength(1);
});

test("a refused task is sent again under another key", async ({ page, sandbox, shot }) => {
  await openForm(page, sandbox, COURIER);
  const { field, publish } = form(page);
  // Unlike a lost answer, this one is definite: no task was made. The next try may therefore be a
  // new one.
  const answer = { status: 409, body: { code: "NO_DEFAULT_CARD", message: "No card" } };
  await sandbox.intercept({ method: "POST", path: "/tasks", answer });
  await publish.click();
  await expect(field("error")).toContainText("Нет карты по умолчанию");
  await shot("create-refused");
  await publish.click();
  await expect(page.getByTestId("payment-webview-cancel")).toBeVisible();
  const keys = (await taskRequests(sandbox)).map(({ headers }) => headers["x-idempotency-key"]);
  // The refused request and the later one differ in key. After a lost answer the key has to stay
  // the same instead.
  expect(new Set(keys).size).toBe(2);
});

test("after a refused or abandoned payment the task waits to be paid", async ({
  page,
  sandbox,
  shot,
}) => {
  const { button, publish } = form(page);
  // Either heading will do, as the task may be shown as searching or as unpaid.
  const waiting = page.getByRole("heading", { name: /Поиск исполнителя|Задача не оплачена/ });
  await openForm(page, sandbox, COURIER);
  await publish.click();
  await bankOf(page).getByRole("button", { name: "Отказаться" }).click();
  await expect(waiting).toBeVisible();
  await expect(page.getByText(/^Банк не принял карту/)).toBeVisible();
  await shot("create-card-refused");

  // The page is already signed in, so this just writes a fresh draft and restarts the application
  // for the second way out, closing the bank's page.
  await openForm(page, sandbox, COURIER);
  await publish.click();
  await page.getByTestId("payment-webview-cancel").click();
  await button("Закрыть").click();
  await expect(waiting).toBeVisible();
});

test("a payment is still open after ten minutes in the bank's own application", async ({
  page,
  sandbox,
}) => {
  // The clock is replaced before the application loads, so that the timers it starts run on this
  // clock and can be moved forward.
  await page.clock.install();
  await openForm(page, sandbox, COURIER);
  await form(page).publish.click();
  const pay = bankOf(page).getByRole("button", { name: "Оплатить" });
  await expect(pay).toBeVisible();
  // The jump fires the timers that have come due, so a time limit shorter than ten minutes would
  // have closed the payment before the tap below.
  await page.clock.fastForward("00:10:00");
  await pay.click();
  await expect(page.getByRole("heading", { name: "Поиск исполнителя" })).toBeVisible();
});

test("without a network the form keeps what is typed, and says what it can't do", async ({
  page,
  sandbox,
}) => {
  // Everything but the address is filled in, which makes the address search the first thing to
  // need the network.
  await openForm(page, sandbox, { ...COURIER, selectedAddress: null, addressInput: "" });
  const { field, publish, gate } = form(page);
  // By now the form has loaded the categories and the business profile.
  await expect(gate).toContainText("Укажите адрес");
  await expect(field("cat-COURIER")).toBeVisible();
  await sandbox.goDown();
  await field("address").fill("трёхсвятская 6");
  await expect(page.getByText("Ошибка поиска: ")).toBeVisible();
  await field("price").fill("900");
  await expect(page.getByText("Считаем…")).toBeVisible();
  await sandbox.comeBack();
  // The address isn't typed again: the search has to recover by itself once the server is back.
  await field("suggest-0").click();
  await expect(gate).toHaveCount(0);

  // The second outage hits the publishing itself, with a form that lacks nothing.
  await sandbox.goDown();
  await publish.click();
  await expect(field("error")).toHaveText(NETWORK);
  await expect(field("price")).toHaveValue("900");

  // After a restart the form doesn't know yet whether the customer orders for a business.
  await reopenForm(page);
  await expect(gate).toContainText(NETWORK);
  await sandbox.comeBack();
  // click() waits until the button is enabled, so the form has time to load what it missed during
  // the outage.
  await publish.click();
  await expect(page.getByTestId("payment-webview-cancel")).toBeVisible();
});

test("a half-filled form is kept while the phone is put away", async ({ page, sandbox }) => {
  // The phone's clock is two hours ahead, but the start is still to come by the server's.
  await page.clock.install({ time: Date.now() + 2 * 3_600_000 });
  // This is the test's own clock, not the page's. The start is 20 minutes ahead here and an hour
  // and forty minutes past on the phone, so an open gate shows that the form doesn't go by the
  // phone.
  const start = new Date(Date.now() + 20 * 60_000);
  // The date and time are written for Moscow, whatever zone the test runs in.
  const timeZone = "Europe/Moscow";
  await openForm(page, sandbox, {
    ...COURIER,
    scheduledDate: start.toLocaleDateString("ru-RU", { timeZone }),
    scheduledTime: start.toLocaleTimeString("ru-RU", { timeZone, timeStyle: "short" }),
  });
  const { field, publish, gate } = form(page);
  await expect(gate).toHaveCount(0);
  // 25 minutes take the start, 20 minutes ahead, five minutes into the past.
  await page.clock.fastForward("00:25:00");
  await publish.click();
  // Past midnight the whole day is over, not only the time.
  await expect(gate).toContainText(/Выбранное время уже прошло|Дата вне доступного диапазона/);
  // The form itself stops the task; nothing reaches the server.
  expect(await taskRequests(sandbox)).toHaveLength(0);

  await reopenForm(page);
  await expect(field("title")).toHaveValue("Забрать документы");
  // During a long call the phone has ended the application.
  await page.clock.fastForward("00:31:00");
  await reopenForm(page);
  await expect(field("title")).toHaveValue("Забрать документы");

  // A form that was left is empty after half an hour.
  await field("back").click();
  // The form has to be gone before the clock moves, or the wait would be the same as the one
  // above, which keeps the draft.
  await expect(field("title")).toHaveCount(0);
  await page.clock.fastForward("00:31:00");
  await page.getByTestId("customer-home-fab").click();
  await expect(field("title")).toHaveValue("");
});

for (const kind of ["individual", "org", "ip"] as const) {
  test(`ten points of a cargo are shown as a waybill and ordered (${kind})`, async ({
    page,
    sandbox,
    shot,
  }) => {
    const { field, button, publish, gate } = form(page);
    // The business is connected before the form opens, since the form loads the profile at its
    // start.
    if (kind !== "individual") await sandbox.connectBusiness({ phone: ANNA, kind });
    await openForm(page, sandbox, CARGO);
    // Of the three kinds, this one has to say on whose behalf the order is made. The way back from
    // the waybill must lead straight to that choice.
    if (kind === "ip") {
      await expect(gate).toHaveText("Выберите, от чьего имени заказ");
      await page.getByRole("link", { name: "Посмотреть накладную" }).click();
      await button("К заполнению").click();
      const party = page.getByRole("radio", { name: "Как ИП — для бизнеса" });
      await expect(party).toBeInViewport({ ratio: 1 });
      await party.click();
    }
    await expect(gate).toHaveCount(0);
    await shot(`create-cargo-${kind}`);
    await page.getByRole("link", { name: "Посмотреть накладную" }).click();
    await expect(page.getByRole("heading", { name: "Черновик" })).toBeVisible();
    await page.goBack();
    await field("emergency-consent").click();
    await publish.click();
    await expect(page.getByTestId("payment-webview-cancel")).toBeVisible();
    const [sent] = await taskRequests(sandbox);
    // Just the listed fields are compared. The purpose follows the party: personal for an
    // individual, business for the other two.
    expect(sent?.body).toMatchObject({
      customerPartyKind: kind,
      title: "Грузовик",
      emergencyContactConsent: true,
      cargo: { purpose: kind === "individual" ? "personal" : "business", recipient: null },
    });
  });
}

test("a business that can't order says why", async ({ page, sandbox, shot }) => {
  await sandbox.connectBusiness({ phone: ANNA, kind: "org" });
  // The review is set first, because openForm starts the application anew and so makes it load the
  // new state.
  const say = async (review: "suspended" | "rejected", text: string) => {
    await sandbox.reviewBusiness({ phone: ANNA, status: review });
    await openForm(page, sandbox, COURIER);
    await expect(page.getByTestId("cust-create-business-state")).toContainText(text);
    await shot(`create-${review}`);
  };
  await say("suspended", "Проверяем жалобы на заказы");
  await sandbox.reviewBusiness({ phone: ANNA, status: "resumed" });
  await say("rejected", "полномочия не подтверждены");
  // Even a rejected business leaves the button enabled.
  await expect(form(page).publish).toBeEnabled();
});

test("what is missing leads through the whole form on a small phone", async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openForm(page, sandbox, {});
  const { field, gate } = form(page);
  // Checks what the gate asks for, taps it and returns the field it led to, which must be wholly
  // in view. The calls below follow the gate's own order, so each answer has to be given before
  // the next call.
  const lead = async (text: string, target: string) => {
    await expect(gate).toContainText(text);
    await gate.click();
    await expect(field(target)).toBeInViewport({ ratio: 1 });
    return field(target);
  };
  await (await lead("Выберите категорию задачи", "cat-COURIER")).click();
  await (await lead("Введите название задачи", "title")).fill("Забрать документы");
  // A street without a house number needs a description.
  await (await lead("Укажите адрес", "address")).fill("трёхсвятская");
  await field("suggest-0").click();
  await (await lead("Опишите, как найти", "address-details")).fill("Синий забор");
  for (const [text, what] of [
    ["Выберите дату", "date"],
    ["Выберите время", "time"],
  ] as const) {
    await (await lead(text, what)).click();
    await field(`${what}-picker-done`).click();
  }
  // The target is the whole group of durations, so the choice is a separate tap.
  await lead("Укажите длительность", "hours");
  await field("hours-1").click();
  await (await lead("Укажите цену", "price")).fill("650");
  await expect(gate).toHaveCount(0);
});

test("large type breaks no category's name", async ({ page, sandbox }) => {
  await openForm(page, sandbox, {});
  await enlargeType(page);
  // A range over the text has one rectangle for each line, so a name broken in two would give 2.
  const lines = await page.getByText("Грузоперевозки", { exact: true }).evaluate((name) => {
    const range = document.createRange();
    range.selectNodeContents(name);
    return range.getClientRects().length;
  });
  expect(lines).toBe(1);
});

test("everything that a long route lacks is a tap away", async ({ page, sandbox }) => {
  const { field, gate } = form(page);
  // The keys count from zero and the gate's texts from one: entry 4 is "Точка 5" on the screen.
  const lacking: Record<number, object> = {
    4: { instructions: "" },
    5: { title: "" },
    8: { contactPhone: "912" },
  };
  await openForm(page, sandbox, {
    ...CARGO,
    selectedAddress: null,
    addressInput: "",
    routePoints: CARGO.routePoints?.map((point, at) => ({ ...point, ...lacking[at] })),
    declaredCargoValue: "0",
  });
  // Point 4 lacks its instructions, so the gate has to unfold it. Point 7 lacks nothing and must
  // still be folded at the end.
  for (const folded of [4, 7]) await field(`route-toggle-${folded}`).click();
  // A handle stays with this very element, where a locator would find its replacement. That is how
  // a form that was rebuilt gives itself away below.
  const route = await field("route").elementHandle();
  // The categories are held while the address changes town, so the remaining fields are filled in
  // during that load.
  await sandbox.intercept({ path: "/categories/active", held: true });
  // The order is the gate's and not the route's: the phone of point 9 comes before the title of
  // point 6.
  for (const [text, target, answer] of [
    ["Укажите адрес", "address", "москва тверская 1"],
    ["Точка 5: заполните «Что нужно сделать»", "route-instructions-4", "Забрать со склада"],
    ["Точка 9: введите телефон", "route-contact-phone-8", "9123456789"],
    ["Точка 6: Укажите название груза", "route-title-5", "Ламинат"],
    ["Укажите стоимость груза", "cargo-value", "250000"],
  ] as const) {
    await expect(gate).toContainText(text);
    await gate.click();
    // A note about the address may still move the field by a line.
    await expect(field(target)).toBeInViewport({ ratio: 0.9 });
    await field(target).fill(answer);
    if (target === "address") await field("suggest-0").click();
  }
  await sandbox.letGo();
  await expect(gate).toHaveCount(0);
  await expect(field("route-instructions-7"), "nothing led there").toBeHidden();
  const isStill = await route?.evaluate((element) => element.isConnected);
  expect(isStill, "an address in another town leaves the form in place").toBe(true);
});
