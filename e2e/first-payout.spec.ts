/*
 * Plays one long scenario in which a new user registers as a performer, meets a refusal on the way
 * to a task, clears it, meets the next one, and finally does the job and is paid. The page acts
 * for the performer, while `sandbox` supplies what happens outside the application: decisions, tax
 * records and payouts. Each helper covers a stretch of screens and starts where the step before it
 * left the page, so the order of calls matters. `PHONE` and `taskId` tie the two sides together.
 */
import type { Page } from "@playwright/test";
import { askAs } from "./askAs";
import { ANNA, expect, test } from "./fixtures";
import { takePhoto } from "./takePhoto";
import { typePassport } from "./typePassport";

/**
 * The sign-up form and the sandbox calls must use the same number, because that is how the sandbox
 * is told whom a decision or a tax record concerns.
 */
const PHONE = "+79123456789";
/**
 * The task lies here, and the last check of the test expects the saved home to be here too.
 */
const PLACE = { latitude: 56.8587, longitude: 35.9176 };
/**
 * Both the date and the time are cut from this one UTC moment, so they agree around midnight: at
 * 23:55 the result is 00:05 with the next day's date.
 */
const soon = new Date(Date.now() + 10 * 60_000).toISOString();
const wardrobe = {
  customer: ANNA,
  fields: {
    title: "Собрать шкаф",
    category: "REPAIR",
    subcategoryId: "REPAIR_BASIC",
    location: { lat: PLACE.latitude, lng: PLACE.longitude },
    scheduledDate: soon.slice(0, 10),
    scheduledTime: soon.slice(11, 16),
  },
};

/** The server's refusals lead the performer from step to step here. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection|'sessionStorage'/ });

/**
 * Clicks strictly in turn. Playwright waits for a button to appear and become enabled, so one list
 * may run across several screens.
 */
async function press(page: Page, ...buttons: string[]) {
  for (const button of buttons) await page.getByTestId(button).click();
}
const title = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
/** A tab's name is followed by a mark if something there is new. */
const tab = (page: Page, name: string) => page.getByRole("tab", { name: new RegExp(`^${name}`) });
/**
 * This is the button drawn by the application. `page.goBack()` in the test is the browser's own
 * history step.
 */
const goBack = (page: Page) => page.getByRole("button", { name: "Назад", exact: true }).click();

async function signUp(page: Page) {
  await page.goto("/");
  await page.getByTestId("auth-phone-input").fill(PHONE);
  await press(page, "auth-phone-submit");
  // The whole code goes into the first cell; the test fills no other.
  await page.getByTestId("auth-otp-cell-0").fill("123456");
  await page.getByTestId("auth-name-first").fill("Лев");
  await page.getByTestId("auth-name-last").fill("Ким");
  await press(page, "auth-name-submit", "onboard-pdn-accept-checkbox", "onboard-pdn-submit");
  await press(page, "onboard-terms-accept-checkbox", "onboard-terms-submit");
  await press(page, "onboard-mode-performer", "onboard-mode-submit");
}

/**
 * The first button only opens a dialog, and the button inside it confirms. The outcome isn't
 * checked here, because the same steps end in a refusal twice and in success the third time.
 */
async function accept(page: Page) {
  await press(page, "perf-task-detail-accept");
  await page.getByRole("dialog").getByRole("button", { name: "Принять", exact: true }).click();
}

async function photograph(page: Page, ...buttons: string[]) {
  for (const button of buttons) {
    await press(page, button, "camera-shutter");
    // The changed label shows that the photo has been taken in. Waiting for it keeps the next
    // press from coming too early.
    await expect(page.getByTestId(button)).toHaveText("Переснять");
  }
}

async function proveIdentity(page: Page) {
  await press(page, "ident-intro-consent", "ident-intro-offer-consent", "ident-intro-start");
  await photograph(page, "ident-passport-first-capture", "ident-passport-second-capture");
  await press(page, "ident-passport-bio-consent", "ident-passport-next");
  await photograph(page, "ident-selfie-capture-btn", "ident-clean-selfie-capture-btn");
  await press(page, "ident-selfie-submit");
  // Stops while the check is pending. The decision is left to the caller, who makes it through
  // `sandbox.reviewIdentity`.
  await expect(title(page, "Проверяем вашу личность")).toBeVisible();
}

/** Chooses the bank for payouts, then lets the platform make the receipts. */
async function arrangePayouts(page: Page) {
  await press(page, "perf-self-employed-go-payout", "perf-sbp-bank-choose");
  await page.getByRole("radio").filter({ hasText: "Сбер" }).click();
  // The choice has to show before the screen is left, or going back could overtake it.
  await expect(page.getByTestId("perf-sbp-bank-selected")).toContainText("Сбер");
  await goBack(page);
  // The screen no longer asks for a bank.
  await expect(page.getByText("Осталось выбрать банк")).toBeHidden();
  await press(page, "perf-self-employed-bind-lknpd", "perf-lknpd-consent", "perf-lknpd-start");
  await page.getByTestId("perf-lknpd-code").fill("123456");
  await press(page, "perf-lknpd-verify");
  await expect(title(page, "«Мой налог» подключён")).toBeVisible();
  await goBack(page);
}

test("from signing up to the first payout every refusal leads to what it asks for", async ({
  page,
  context,
  request,
  sandbox,
  shot,
}) => {
  // Triples the time limit, since the scenario passes through dozens of screens.
  test.slow();
  // The task exists before the sign-up, so the newcomer's very first feed already has it.
  const { taskId } = await sandbox.addTask(wardrobe);
  // A locator is looked up again at each use, so this one still works when the feed is opened a
  // second time.
  const card = page.getByTestId("perf-feed-card").filter({ hasText: "Собрать шкаф" });
  const wayOut = (name: string) => page.getByRole("dialog").getByRole("button", { name }).click();

  await signUp(page);
  await expect(card).toBeVisible();
  await shot("first-feed");
  await card.click();
  await accept(page);
  await wayOut("Перейти к верификации");
  await proveIdentity(page);
  // Must follow `proveIdentity`, which has waited for the pending screen: only then is there
  // something to decide on.
  await sandbox.reviewIdentity({ phone: PHONE, status: "approved" });
  await expect(title(page, "Личность подтверждена")).toBeVisible();
  await expect(page.getByTestId("ident-status-cta-tax")).toHaveText("Статус самозанятого");
  await goBack(page);

  await card.click();
  await accept(page);
  await expect(page.getByText("Нужен статус самозанятого")).toBeVisible();
  await shot("first-refusal");
  await wayOut("Зарегистрироваться");
  // The record has to say "no" before the form is sent, so that the submission leads to the
  // registration screen and not straight on to payouts.
  await sandbox.changeTaxRecord({ phone: PHONE, selfEmployed: false });
  await typePassport(page);
  await press(page, "perf-self-employed-submit");
  await expect(title(page, "Самозанятость")).toBeVisible();
  // Now the record says "yes", and the recheck asks for the passport again before it can be
  // submitted.
  await sandbox.changeTaxRecord({ phone: PHONE, selfEmployed: true });
  await press(page, "perf-become-se-recheck");
  await typePassport(page);
  await press(page, "perf-self-employed-submit");
  await arrangePayouts(page);
  await shot("first-arranged");
  // This leads back to the open task, which is why `accept` follows without another click on the
  // card.
  await goBack(page);

  await accept(page);
  await expect(title(page, "Принято")).toBeVisible();
  await page.goBack();
  await tab(page, "Профиль").click();
  await press(page, "perf-profile-home-location", "perf-home-locate", "perf-home-confirm");
  await expect(page.getByTestId("perf-profile-home-location")).toContainText("Указан");
  await press(page, "perf-profile-categories", "perf-categories-toggle-REPAIR");
  await press(page, "perf-categories-save");
  await tab(page, "Мои задачи").click();
  await page.getByText("Собрать шкаф").filter({ visible: true }).click();

  // The request comes from outside while the accepted task is open, and makes the selfie button
  // pressed next appear.
  await sandbox.requestSelfie({ taskId });
  await press(page, "perf-accepted-selfie-check-required", "ident-selfie-check-capture-btn");
  await press(page, "camera-shutter", "ident-selfie-check-submit", "ident-selfie-check-close");
  await sandbox.judgeSelfie({ taskId, verdict: "passed" });
  // A browser reports the position only when it changes.
  await context.setGeolocation({ ...PLACE, latitude: PLACE.latitude + 0.0001 });
  // The shift just made is about 11 metres, so the performer still stands practically at the task.
  await press(page, "perf-accepted-arrive", "perf-in-progress-complete", "perf-complete-photo-add");
  await takePhoto(page, () => page.getByRole("button", { name: "Камера" }).click());
  await press(page, "perf-complete-submit");
  await expect(page.getByText(/Задача отправлена на проверку/)).toBeVisible();

  // The only page belongs to the performer, so the customer confirms through the API.
  await askAs(request, sandbox, ANNA, `/tasks/${taskId}/confirm`, {});
  await expect(page.getByText(/^Заказчик подтвердил работу/).first()).toBeVisible();
  await goBack(page);
  await tab(page, "Выплаты").click();
  await page.getByTestId("perf-wallet-list").getByText("Собрать шкаф").click();
  // The money is seen as held first; `settlePayout` then turns the same open screen into a paid
  // one.
  await expect(title(page, "Удержано")).toBeVisible();
  await sandbox.settlePayout({ taskId, status: "completed" });
  await expect(page.getByRole("heading", { name: /^Выплачено/ })).toBeVisible();
  await shot("first-payout");
  // The wait starts before the click, or the popup could open unnoticed.
  const receipt = page.waitForEvent("popup");
  await press(page, "perf-payout-npd-open");
  await (await receipt).close();
  const { me } = await sandbox.person({ phone: PHONE });
  expect(me.performerCategories).toEqual(["REPAIR"]);
  // Three digits allow a difference below 0.0005, so a small drift such as the 0.0001 used above
  // would pass.
  expect(me.homeLocation?.latitude).toBeCloseTo(PLACE.latitude, 3);
});
