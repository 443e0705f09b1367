/*
 * The scenarios connect a business profile to a customer and carry it through review, renewal,
 * suspension and disconnection. Most steps go through the page, while the sandbox plays the
 * others: the moderator, the register and a bad connection. Rules set with intercept must be in
 * place before the click that sends the request, and a held answer waits for letGo. Many checks
 * concern answers that come late or get lost, after which the page must show the state the
 * marketplace really reached. The small helpers at the top and attach are shared by the scenarios,
 * which otherwise keep no common state.
 */
import { writeFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { BUSINESS_INNS } from "../apps/sandbox/src/seed/businesses";
import { ANNA, expect, IGOR, IRINA, isOnPhone, test } from "./fixtures";
import { openAs } from "./openAs";
import { openForm } from "./openForm";
import { COURIER } from "./sampleDrafts";
import { typePassport } from "./typePassport";

/** The browser reports that a private customer has no business profile, and broken connections. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const LOOKUP = "/users/me/legal-entity/lookup";
const link = "quorvel://business-profile";

/**
 * Writes the confirmation time straight into Anna's record, so that a scenario can begin at the
 * INN field. Without it the page asks for a check with a selfie first.
 */
const proveIdentity = (sandbox: Control) =>
  sandbox.changePerson({ phone: ANNA, me: { identityVerifiedAt: "2026-03-02T09:00:00.000Z" } });

/**
 * The first two return locators, which are looked up anew at each use and so survive a redraw. The
 * third clicks at once, and a second call would clear the box again. Button names must match in
 * full, because Playwright otherwise accepts a part of the name.
 */
const screen = (page: Page) => ({
  field: (name: string) => page.getByTestId(`business-${name}`),
  button: (name: string) => page.getByRole("button", { name, exact: true }),
  tick: (name: RegExp) => page.getByRole("checkbox", { name }).click(),
});

/**
 * Expects the email field to be on the screen. The address has spaces and capitals and the code
 * has a dash and a space, so the form must cope with both: "12-34 56" has to count as 123456.
 */
async function confirmEmail(page: Page) {
  const { field } = screen(page);
  await field("email").fill(" Buh@Example.com ");
  await field("email-send").click();
  await field("email-code").fill("12-34 56");
  await field("email-confirm").click();
  await expect(page.getByText("Почта подтверждена")).toBeVisible();
}

test("the head of a company connects it and orders in its name", async ({
  page,
  sandbox,
  shot,
}) => {
  await proveIdentity(sandbox);
  await openAs(page, sandbox, ANNA, link);
  const { field, button, tick } = screen(page);
  await expect(field("inn")).toBeVisible();
  await shot("business-inn");
  // The first number is wrong. Its answer comes after the user has corrected it.
  await sandbox.intercept({ path: LOOKUP, held: true });
  await field("inn").fill(BUSINESS_INNS.foreign);
  await button("Найти в реестре").click();
  // Typed while the first lookup is still held, so the answer for the old number meets a field
  // with a new one.
  await field("inn").fill(BUSINESS_INNS.managed);
  await sandbox.letGo();
  // Waits until the page has dealt with the old answer. Otherwise the next check could pass simply
  // because nothing had arrived yet.
  await expect(button("Найти в реестре")).toBeEnabled();
  await expect(page.getByText("Верхневолжские склады")).toHaveCount(0);
  await button("Найти в реестре").click();
  await expect(page.getByText("Тверской двор")).toBeVisible();
  await shot("business-found");
  // The gate names what is still missing. It disappears once the email is confirmed and both boxes
  // are ticked.
  await expect(field("gate")).toHaveText("Укажите корректную почту для документов.");
  await field("gate").click();
  await shot("business-email");
  await confirmEmail(page);
  await tick(/бывших|работали у нас/);
  await tick(/Принимаю условия оферты/);
  await expect(field("gate")).toHaveCount(0);
  await shot("business-ready");
  await button("Подключить бизнес-профиль").click();
  await expect(page.getByRole("heading", { name: "Бизнес-профиль подключён" })).toBeVisible();
  await shot("business-approved");

  const personalCard = /Платить можно только личной картой/;
  await openForm(page, sandbox, COURIER);
  await expect(page.getByText("Тверской двор").last()).toBeVisible();
  await expect(page.getByTestId("cust-create-business-payment")).toHaveText(personalCard);
  await page.getByTestId("cust-create-submit").click();
  // Leaving the payment doesn't undo the task: it stays unpaid on the waiting screen, which must
  // repeat the notice about the personal card.
  await page.getByTestId("payment-webview-cancel").click();
  await button("Закрыть").click();
  await expect(page.getByTestId("cust-waiting-business-payment")).toHaveText(personalCard);
  await shot("business-task-unpaid");
  const [sent] = (await sandbox.requests({ method: "POST", path: "/tasks" })).items;
  // The name on the form doesn't prove what was sent, so the recorded request is checked too. If
  // there was none, the body is undefined and the match fails.
  expect(sent?.body).toMatchObject({ customerPartyKind: "org" });
});

/**
 * The content is no more than a PDF header. Scenarios that need another name or type spread this
 * object and replace those fields.
 */
const pdf = {
  name: "Доверенность.pdf",
  mimeType: "application/pdf",
  buffer: Buffer.from("%PDF-1.4"),
};

/**
 * Starts waiting for the file chooser before the click and awaits it afterwards. In the other
 * order the event could fire with nobody listening. A string is taken as a path on the disk.
 */
async function attach(page: Page, label: string, file: typeof pdf | string = pdf) {
  const asked = page.waitForEvent("filechooser");
  await screen(page).button(label).click();
  await (await asked).setFiles(file);
}

test("a representative's power of attorney is reviewed, renewed and ends", async ({
  page,
  sandbox,
  shot,
}) => {
  // Triples the time limit, since this one scenario goes through several reviews and two uploads.
  test.slow();
  await proveIdentity(sandbox);
  await openAs(page, sandbox, ANNA, link);
  const { field, button, tick } = screen(page);
  await field("inn").fill(BUSINESS_INNS.foreign);
  await button("Найти в реестре").click();
  await attach(page, "Выбрать фото или PDF");
  await expect(page.getByText("Загружен PDF")).toBeVisible();
  await button("Назад").click();
  const question = page.getByRole("dialog", { name: "Выйти без отправки?" });
  // Declining to leave must keep the uploaded file, because the form is sent below without
  // attaching it again.
  await question.getByRole("button", { name: "Отмена" }).click();
  await expect(question).toHaveCount(0);
  await field("gate").click();
  await confirmEmail(page);
  await tick(/работали у нас/);
  await tick(/Принимаю условия оферты/);
  // The marketplace connects the business, but its answer is lost.
  const save = { method: "POST", path: "/users/me/legal-entity" };
  await sandbox.intercept({ ...save, drop: "after" });
  await button("Отправить на проверку").click();
  // To the page a lost answer looks like a failed request, yet the business is already saved. The
  // page has to show that state and no error.
  await expect(page.getByText("Полномочия на проверке")).toBeVisible();
  await expect(page.getByText("Не удалось выполнить действие")).toHaveCount(0);
  await shot("business-pending");

  // The decision comes from outside while the page is open, and the reason must appear without a
  // reload.
  await sandbox.reviewBusiness({ phone: ANNA, status: "rejected", reason: "Нет подписи" });
  await expect(page.getByText("Нет подписи")).toBeVisible();
  await shot("business-rejected");
  await sandbox.reviewBusiness({ phone: ANNA, status: "approved" });
  // Approving the document isn't enough: the representative's passport data are still missing, and
  // the notice stays until they are sent.
  await expect(field("representative-missing")).toBeVisible();
  await shot("business-representative");
  await button("Подтвердить данные").click();
  await expect(page.getByRole("heading", { name: "Данные представителя" })).toBeVisible();
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByRole("heading", { name: "Бизнес-профиль подключён" })).toBeVisible();
  await expect(field("representative-missing")).toHaveCount(0);

  // Makes the register unavailable for this INN. The recheck must then ask to try later, and the
  // profile stays usable for the steps below.
  await sandbox.registerBusiness({
    inn: BUSINESS_INNS.foreign,
    legalName: "АО",
    outcome: "unavailable",
  });
  await button("Перепроверить сейчас").click();
  await expect(field("recheck-result")).toContainText("Повторите позже");
  await button("Посмотреть доверенность").click();
  await expect(page.getByRole("heading", { name: "Доверенность" })).toBeVisible();
  await page.goBack();
  await button("Загрузить новую доверенность").click();
  // The same label appears twice on the way: the first button opens the renewal form, and the one
  // in the form opens the file chooser.
  await attach(page, "Загрузить новую доверенность");
  await shot("business-renewal");
  await sandbox.intercept({ path: "/users/me/legal-entity/renew-authority", drop: "after" });
  await button("Отправить на проверку").click();
  await expect(page.getByText("Полномочия на проверке")).toBeVisible();

  await sandbox.reviewBusiness({ phone: ANNA, status: "approved" });
  // The form for another document doesn't keep the file that was already sent.
  await button("Загрузить новую доверенность").click();
  await expect(page.getByText("Приложите фото или PDF до 10 МБ")).toBeVisible();
  await expect(page.getByText("Загружен PDF")).toHaveCount(0);
  await sandbox.reviewBusiness({ phone: ANNA, status: "suspended" });
  await expect(field("manual-suspension")).toBeVisible();
  await shot("business-suspended");
  // A suspended profile can't be disconnected by its owner. The button works again after the
  // moderator resumes it.
  await expect(button("Отключить бизнес-профиль")).toBeDisabled();
  await sandbox.reviewBusiness({ phone: ANNA, status: "resumed" });
  await button("Отключить бизнес-профиль").click();
  await shot("business-disconnect");
  // Scoped to the dialog, as the button that opened it has the same name.
  await page.getByRole("dialog").getByRole("button", { name: "Отключить бизнес-профиль" }).click();
  // An empty INN field means that the page is back at the first step, with nothing left of the old
  // business.
  await expect(field("inn")).toHaveValue("");
});

test("without a selfie, a moderator confirms the customer, for one business only", async ({
  page,
  sandbox,
  shot,
}) => {
  test.slow();
  // Has to come before the page is opened, so that the page's timers run on the clock that
  // fastForward moves later.
  await page.clock.install();
  await openAs(page, sandbox, ANNA, link);
  const { field, button } = screen(page);
  await expect(page.getByText("Пройти проверку с селфи")).toBeVisible();
  await shot("business-identity-needed");
  await field("manual-info").click();
  // The passport step stays closed until an INN is given, because the confirmation is for that one
  // business.
  await expect(button("Ввести паспортные данные")).toBeDisabled();
  await field("identity-inn").fill(BUSINESS_INNS.managedByPassport);
  await shot("business-identity-start");
  await button("Ввести паспортные данные").click();
  await expect(page.getByRole("heading", { name: "Данные руководителя" })).toBeVisible();
  await typePassport(page);
  // The tax service takes almost a minute.
  const prepare = { path: "/users/me/business-identity/prepare" };
  await sandbox.intercept({ ...prepare, held: true });
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByText("Проверяем данные в ФНС")).toBeVisible();
  // Moves the page 50 seconds ahead while the answer is held. If the page gave up on the request
  // earlier than that, the heading after letGo would not appear.
  await page.clock.fastForward(50_000);
  await sandbox.letGo();

  await expect(page.getByRole("heading", { name: "Заявление с УКЭП" })).toBeVisible();
  await shot("business-identity-draft");
  await attach(page, "Загрузить PDF заявления");
  await expect(button("PDF загружен · заменить")).toBeVisible();
  // The extension is in capitals and the type is a general one, so the file has to be recognised
  // by its name whatever the case. The bytes are still those of the PDF.
  const signature = { ...pdf, name: "Заявление.PDF.SIG", mimeType: "application/octet-stream" };
  await attach(page, "Загрузить подпись .sig", signature);
  await expect(button("Подпись загружена · заменить")).toBeVisible();
  await button("Отправить на проверку").click();
  await expect(page.getByText("Заявка на проверке").last()).toBeVisible();
  await shot("business-identity-pending");

  // The reason is passed with both decisions, but the scenario looks for it after the refusal.
  const decide = (approved: boolean) =>
    sandbox.decideBusinessIdentity({ phone: ANNA, approved, reason: "Подпись недействительна" });
  await decide(false);
  await expect(field("identity-rejection")).toContainText("Подпись недействительна");
  await shot("business-identity-rejected");
  await button("Подать повторно").click();
  await expect(page.getByRole("heading", { name: "Новая заявка" })).toBeVisible();
  // The back key, here the browser's, leads to the same place as the arrow.
  await (isOnPhone ? button("Назад").click() : page.goBack());
  await button("Подать повторно").click();
  // The INN survives both the refusal and the way back, while the passport has to be typed again.
  await expect(field("identity-inn")).toHaveValue(BUSINESS_INNS.managedByPassport);
  await button("Ввести паспортные данные").click();
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  // The application arrives, only the answer is lost: a user who has left is told of no failure.
  const submit = { path: "/users/me/business-identity/submit" };
  // The two options work together: the answer is still pending when the user goes back, and it is
  // lost once letGo is called.
  await sandbox.intercept({ ...submit, held: true, drop: "after" });
  await button("Подать заявку без УКЭП").click();
  await page.goBack();
  await sandbox.letGo();
  await expect(field("identity-status")).toBeVisible();
  // Checked after the status is visible, when the page already knows that the application arrived.
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await shot("business-identity-waiting");
  await field("identity-status").click();
  await decide(true);
  await button("Продолжить подключение").click();
  // The INN comes from the approved application, so the user doesn't type it again.
  await expect(field("confirmed-inn")).toContainText(BUSINESS_INNS.managedByPassport);
  await shot("business-confirmed");
  await button("Проверить реквизиты").click();
  await expect(page.getByText(/Вы указаны руководителем/)).toBeVisible();
});

test("an entrepreneur proves that the number is theirs", async ({ page, sandbox, shot }) => {
  await proveIdentity(sandbox);
  await openAs(page, sandbox, ANNA, link);
  const { field, button, tick } = screen(page);
  await field("inn").fill(BUSINESS_INNS.ownByPassport);
  // The whole sandbox goes down here, not one path. The number stays in the field, so the second
  // press needs no typing.
  await sandbox.goDown();
  await button("Найти в реестре").click();
  await expect(page.getByText("Не удалось выполнить действие")).toBeVisible();
  await sandbox.comeBack();
  await button("Найти в реестре").click();
  await field("gate").click();
  await shot("business-own-inn");
  await button("Подтвердить ИНН предпринимателя").click();
  await typePassport(page);
  // The register can't be reached. The next try doesn't ask for the passport again.
  await sandbox.intercept({ path: LOOKUP, drop: "before" });
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByText("Не удалось выполнить действие")).toBeVisible();
  await button("Найти в реестре").click();
  // No passport was typed between the failure and this text, so the earlier confirmation must have
  // been kept.
  await expect(page.getByText(/найденный ИП — это вы. Вы будете/)).toBeVisible();

  await confirmEmail(page);
  await tick(/работали у нас/);
  await tick(/Принимаю условия оферты/);
  // Published after the box was ticked, so the consent on the screen belongs to the previous
  // version when the button is pressed.
  await sandbox.publishPolicy({ docType: "customer_offer", version: "2.0" });
  await button("Подключить бизнес-профиль").click();
  // The user has to accept the new version, and the next try must name it.
  await expect(field("gate")).toHaveText("Примите условия оферты для заказчика.");
  await shot("business-new-offer");
  // A click toggles the box, so this works only if the page cleared the old consent.
  await tick(/Принимаю условия оферты/);
  await button("Подключить бизнес-профиль").click();
  await expect(page.getByText("Можно создавать задачи от имени ИП.")).toBeVisible();
});

test("a passport's late answer doesn't change the next business", async ({ page, sandbox }) => {
  await proveIdentity(sandbox);
  await openAs(page, sandbox, ANNA, link);
  const { field, button } = screen(page);
  await field("inn").fill(BUSINESS_INNS.ownByPassport);
  await button("Найти в реестре").click();
  await button("Подтвердить ИНН предпринимателя").click();
  await typePassport(page);
  const verify = "/users/me/legal-entity/verify-identity";
  await sandbox.intercept({ path: verify, held: true });
  await page.getByTestId("perf-self-employed-submit").click();
  // Leaves while the passport check is in flight. From here its answer concerns a business that is
  // no longer on the screen.
  await button("Назад").click();
  await field("inn").fill(BUSINESS_INNS.foreign);
  await button("Найти в реестре").click();
  await attach(page, "Выбрать фото или PDF");
  await expect(page.getByText("Загружен PDF")).toBeVisible();
  await sandbox.letGo();
  // Waits for the check to end with 200. A failed check would change nothing on the page and prove
  // nothing.
  await expect
    .poll(async () => (await sandbox.requests({ path: verify })).items.map(({ status }) => status))
    .toEqual([200]);
  // The next checks expect no change, so there is no event to wait for. The pause gives the page
  // time to react wrongly.
  await page.waitForTimeout(300);
  await expect(page.getByText("Загружен PDF")).toBeVisible();
  await expect(page.getByText("Верхневолжские склады")).toBeVisible();

  // The passport doesn't prove that the user is the head, so the power of attorney is still needed.
  await button("Я руководитель — подтвердить ФИО").click();
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByText(/руководителем в ЕГРЮЛ указаны не вы/)).toBeVisible();
  await expect(page.getByText("Загружен PDF")).toBeVisible();
});

test("an expired code can be requested again, and a code is only valid for its address", async ({
  page,
  sandbox,
  shot,
}) => {
  // Installed before the page opens, as the expiry below is reached by moving this clock.
  await page.clock.install();
  await sandbox.connectBusiness({ phone: ANNA, kind: "ip" });
  await openAs(page, sandbox, ANNA, link);
  const { field, button } = screen(page);
  // Taken from the clock of the test process. The page's clock starts from the same time, so the
  // code runs out after about 30 seconds there too.
  const soon = new Date(Date.now() + 30_000).toISOString();
  const challengeId = "0b0e2f30-0000-4000-8000-000000000001";
  const pending = { email: "new@example.com", challengeId, expiresAt: soon, resendAt: soon };
  const body = { resendAt: soon, verifiedEmail: null, verifiedAt: null, pending };
  const send = { method: "POST", path: "/users/me/legal-entity/email/send" };
  // A ready answer replaces the marketplace's own, which gives a code with a short life. The later
  // "send again" gets a real one.
  await sandbox.intercept({ ...send, answer: { status: 200, body } });
  await button("Изменить почту").click();
  await field("email").fill("new@example.com");
  await field("email-send").click();
  await expect(field("email-code")).toBeEnabled();
  await expect(field("email-send")).toBeDisabled();
  // Expiry and resend share one moment, so this single jump ends the code and also frees the
  // button.
  await page.clock.fastForward(30_000);
  await expect(page.getByText("Срок действия кода истёк. Запросите новый.")).toBeVisible();

  await button("Отправить код повторно").click();
  // Accepts any two-digit count, so the check doesn't depend on the exact second.
  await expect(field("email-send")).toHaveText(/^Повторно через \d\d с$/);
  await field("email-code").fill("000000");
  await field("email-confirm").click();
  await expect(page.getByText("Неверный код")).toBeVisible();
  await shot("business-email-code");
  await field("email").fill("newer@example.com");
  // Another address hides the code field and the old error. Going back to the first address must
  // bring the field back without a new request.
  await expect(field("email-code")).toHaveCount(0);
  await expect(page.getByText("Неверный код")).toHaveCount(0);

  // The code still confirms the address to which it was sent, even if the answer is lost.
  await field("email").fill("new@example.com");
  await field("email-code").fill("123456");
  await sandbox.intercept({ path: "/users/me/legal-entity/email/confirm", drop: "after" });
  await field("email-confirm").click();
  await expect(page.getByText("Почта подтверждена")).toBeVisible();
  await expect(button("Изменить почту")).toBeVisible();
});

test("an unsuitable file is refused before it is uploaded", { tag: "@browser" }, async ({
  page,
  sandbox,
}) => {
  await proveIdentity(sandbox);
  await openAs(page, sandbox, ANNA, link);
  const { field, button } = screen(page);
  await field("inn").fill(BUSINESS_INNS.foreign);
  await button("Найти в реестре").click();
  const refused = page.getByText("Выберите фото или PDF размером до 10 МБ.");
  // The name still ends in .pdf, so the refusal has to come from the type.
  await attach(page, "Выбрать фото или PDF", { ...pdf, mimeType: "image/gif" });
  await expect(refused).toBeVisible();
  await attach(page, "Выбрать фото или PDF", { ...pdf, name: "Фото.png", mimeType: "image/png" });
  await expect(refused).toHaveCount(0);
  await expect(page.getByText("Загружено фото")).toBeVisible();
  // From the disk: a busy machine takes long to hand so many bytes over to the browser.
  const large = test.info().outputPath("Доверенность.pdf");
  // 10 × 1024 × 1024 + 1 = 10 485 761 bytes, one more than the limit.
  await writeFile(large, Buffer.alloc(10 * 1024 * 1024 + 1));
  await attach(page, "Заменить файл", large);
  await expect(refused).toBeVisible();
  // A refused replacement leaves the earlier photo in place.
  await expect(page.getByText("Загружено фото")).toBeVisible();
  await button("Удалить доверенность").click();
  await expect(button("Выбрать фото или PDF")).toBeEnabled();
});

test("an old act asks for no passport once the business is gone", async ({ page, sandbox }) => {
  const { taskId } = await sandbox.addTask({
    customer: IRINA,
    performer: IGOR,
    status: "completed",
    forBusiness: true,
  });
  await sandbox.changePayout({ taskId, fields: {} });
  await sandbox.changeAct({ taskId, fields: { signedAt: "2026-12-23T09:00:00.000Z" } });
  await openAs(page, sandbox, IRINA, link);
  const { button } = screen(page);
  await button("Отключить бизнес-профиль").click();
  await page.getByRole("dialog").getByRole("button", { name: "Отключить бизнес-профиль" }).click();
  await expect(button("Отключить бизнес-профиль")).toHaveCount(0);

  await page.goto(`/#quorvel://service-acts?taskId=${taskId}`);
  // The ready answer claims that the representative is unconfirmed, although the business has just
  // been disconnected. The page must not trust the code alone.
  await sandbox.intercept({
    path: "/service-acts/:id/accept",
    answer: { status: 409, body: { code: "ACT_REPRESENTATIVE_UNCONFIRMED", message: "…" } },
  });
  await button("Принять акт").click();
  // The first press opens a confirmation with a button of the same name, and the last match is the
  // one in it.
  await button("Принять акт").last().click();
  await button("Подтвердить данные").click();
  // With no business connected, the way on is to the business page. The passport form, known by
  // its submit button, must stay away.
  await expect(page.getByRole("heading", { name: "Организация или ИП" })).toBeVisible();
  await expect(page.getByTestId("perf-self-employed-submit")).toHaveCount(0);
});
