/*
 * Follows the identity check from consent through passport and selfie photos to the decision, for
 * performers and for a customer. The helpers walk the screens in their fixed order, and stop
 * before sending, so that a test can first prepare a lost answer, a delay or a new policy.
 * `sandbox` plays the reviewer, and an open page is expected to show its decisions without a
 * reload. The later tests cover weak connections, renewed consent, direct links and small screens.
 */
import type { Page } from "@playwright/test";
import { ANNA, expect, TIMUR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/**
 * Used both to replace answers and to look up recorded requests, so both always mean the same
 * call.
 */
const submission = { method: "POST", path: "/users/me/identity-verification/submit" };
const startLink = "quorvel://perf/identity/intro";

/**
 * Ticks both consents and starts. It suits performers only: a customer isn't shown the second
 * consent, and the click would wait for it in vain.
 */
async function begin(page: Page) {
  await page.getByTestId("ident-intro-consent").click();
  await page.getByTestId("ident-intro-offer-consent").click();
  await page.getByTestId("ident-intro-start").click();
}

async function photograph(page: Page, ...buttons: string[]) {
  for (const button of buttons) {
    await page.getByTestId(button).click();
    await page.getByTestId("camera-shutter").click();
    // The new label appears once the photo has been uploaded, so the next shot doesn't start while
    // this one is on its way.
    await expect(page.getByTestId(button)).toHaveText("Переснять");
  }
}

const [firstPage, secondPage] = ["ident-passport-first-capture", "ident-passport-second-capture"];
/**
 * The portrait is asked of performers only; for a customer the selfie is enough.
 */
const [selfie, portrait] = ["ident-selfie-capture-btn", "ident-clean-selfie-capture-btn"];

/** Goes through the whole check, up to sending the photos. */
async function takeAll(page: Page) {
  // Ends on the selfie screen with both photos taken and nothing sent yet.
  await begin(page);
  await photograph(page, firstPage, secondPage);
  await page.getByTestId("ident-passport-bio-consent").click();
  await page.getByTestId("ident-passport-next").click();
  await photograph(page, selfie, portrait);
}

test("a performer is refused a task, and passes the identity check", async ({
  page,
  sandbox,
  shot,
}) => {
  test.slow();
  const { taskId } = await sandbox.addTask({ customer: ANNA });
  // Opens the task directly, so the refusal is met without going through the feed.
  await openAs(page, sandbox, TIMUR, `quorvel://perf/tasks/${taskId}`);
  await page.getByTestId("perf-task-detail-accept").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Принять", exact: true }).click();
  await dialog.getByRole("button", { name: "Перейти к верификации" }).click();

  await expect(page.getByTestId("ident-intro-offer-consent")).toBeVisible();
  await shot("identity-start");
  // Starting without the consents is tried first: it has to show an error and stay here, where
  // `begin` then ticks them.
  await page.getByTestId("ident-intro-start").click();
  await expect(page.getByTestId("ident-intro-error")).toBeVisible();
  await begin(page);

  await expect(page.getByTestId("ident-passport-bio-consent")).toBeVisible();
  await shot("identity-passport-empty");
  await photograph(page, firstPage, secondPage);
  // With both photos taken, only the consent is missing. The hint has to name just that and say
  // nothing about photos.
  await expect(page.getByTestId("ident-passport-next")).toBeDisabled();
  await expect(page.getByText("Поставьте согласие, чтобы продолжить.")).toBeVisible();
  await expect(page.getByText("Сделайте оба фото, чтобы продолжить.")).toBeHidden();
  await shot("identity-passport-consent");
  await page.getByTestId("ident-passport-bio-consent").click();
  await shot("identity-passport");
  await page.getByTestId("ident-passport-next").click();

  await expect(page.getByTestId(selfie)).toBeVisible();
  await shot("identity-selfie-empty");
  await photograph(page, selfie);
  // One photo of two isn't enough for a performer; the button stays disabled until the portrait is
  // there.
  await expect(page.getByTestId("ident-selfie-submit")).toBeDisabled();
  await photograph(page, portrait);
  await shot("identity-selfie");
  await page.getByTestId("ident-selfie-submit").click();
  await expect(page.getByText("Проверяем вашу личность")).toBeVisible();
  await shot("identity-pending");
  // Only the presence of a text value for each of the three documents is checked, so new versions
  // of them don't break the test.
  expect((await sandbox.person({ phone: TIMUR })).accepted).toMatchObject({
    performer_offer: expect.any(String),
    biometric_consent: expect.any(String),
    pdn_consent: expect.any(String),
  });
  // Going back leads home, where a notification tells the decision.
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  // The decision is made after the user has left the check, so it can only arrive as a
  // notification, which then opens the reason.
  await sandbox.reviewIdentity({ phone: TIMUR, status: "rejected", reasonCode: "face_mismatch" });
  await page.getByRole("alert").getByText("Проверка личности не пройдена").click();
  await expect(page.getByText("Лицо на селфи не совпадает с паспортом")).toBeVisible();
});

test("every decision says what to do next", async ({ page, sandbox, shot }) => {
  test.slow();
  // Set before opening, so that the very first screen is already the confirmed one.
  await sandbox.changePerson({
    phone: TIMUR,
    me: { identityVerifiedAt: "2026-03-02T09:00:00.000Z" },
  });
  await openAs(page, sandbox, TIMUR, startLink);
  // The type is taken from `reviewIdentity` itself, without the phone, which is always the same
  // here. It follows when that method's parameters change.
  const decide = (review: Omit<Parameters<typeof sandbox.reviewIdentity>[0], "phone">) =>
    sandbox.reviewIdentity({ phone: TIMUR, ...review });
  // A user who has already passed the check isn't asked for photos.
  await expect(page.getByText("Личность подтверждена")).toBeVisible();
  // With 12 days left the check still counts as passed, but the screen already advises to renew
  // it.
  await decide({ status: "approved", daysLeft: 12 });
  await expect(page.getByText("Скоро истекает — пройдите проверку заново.")).toBeVisible();
  await shot("identity-approved");
  await decide({ status: "re_verification_required" });
  await expect(page.getByTestId("ident-status-cta-start")).toBeEnabled();
  await shot("identity-again");
  await page.getByTestId("ident-status-cta-appeal-selfie").click();
  await expect(page.getByText(/селфи-проверк/i).first()).toBeVisible();
  // Returns from the appeal to the status screen, on which the next decision has to show.
  await page.goBack();

  const reasonText = "Не читается номер на главном развороте.";
  await decide({ status: "rejected", reasonCode: "blurry_passport", reasonText });
  await expect(page.getByText("Фото паспорта размыто")).toBeVisible();
  // The reviewer's own words are shown in addition to the standard text for the reason code.
  await expect(page.getByText(reasonText)).toBeVisible();
  await shot("identity-rejected");
  await page.getByTestId("ident-status-cta-resubmit").click();
  await takeAll(page);
  await page.getByTestId("ident-selfie-submit").click();
  // The reason for the last rejection still shows while the new photos are under review.
  await expect(page.getByText("Фото паспорта размыто")).toBeVisible();
  await shot("identity-pending-again");

  // The server goes away while a status is on the screen. The failed refresh has to report an
  // error and still keep the last known status.
  await sandbox.goDown();
  await page.getByTestId("ident-status-refresh").click();
  await expect(page.getByTestId("ident-status-refresh-error")).toBeVisible();
  await expect(page.getByText("Проверяем вашу личность")).toBeVisible();
  await shot("identity-outdated");
  // The server has to be back before the retry, which then replaces the error with the usual
  // refresh button.
  await sandbox.comeBack();
  await page.getByTestId("ident-status-refresh-error-retry").click();
  await expect(page.getByTestId("ident-status-refresh")).toBeVisible();
});

test("a customer is checked once, without a portrait, for the business", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, ANNA, "quorvel://business-profile");
  await page.getByRole("button", { name: "Пройти проверку с селфи" }).click();
  await expect(page.getByText(/организации или ИП. Приготовьте паспорт/)).toBeVisible();
  // A count of zero makes sure the offer for performers is absent, not just hidden.
  await expect(page.getByTestId("ident-intro-offer-consent")).toHaveCount(0);
  await shot("identity-customer-start");
  // `begin` can't be used here, as it would wait for the missing consent.
  await page.getByTestId("ident-intro-consent").click();
  await page.getByTestId("ident-intro-start").click();
  await photograph(page, firstPage, secondPage);
  await page.getByTestId("ident-passport-bio-consent").click();
  await page.getByTestId("ident-passport-next").click();
  await photograph(page, selfie);
  await expect(page.getByTestId(portrait)).toHaveCount(0);
  await shot("identity-customer-selfie");
  await page.getByTestId("ident-selfie-submit").click();
  // Sending leads back to the business profile, and the status is opened from there.
  await page.getByTestId("business-identity-status").click();
  await expect(page.getByText("Проверяем вашу личность")).toBeVisible();
  await sandbox.reviewIdentity({ phone: ANNA, status: "approved" });
  await expect(page.getByText(/Можно продолжить подключение ООО или ИП/)).toBeVisible();
  await expect(page.getByText(/Плановая повторная проверка/)).toBeVisible();
  await shot("identity-customer-approved");
});

test("photos survive a weak line, and a lost answer doesn't count as a failure", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, TIMUR, startLink);
  await begin(page);
  await photograph(page, firstPage);
  // Set after the first photo was uploaded, so the failure hits the second one only.
  await sandbox.intercept({ path: "/objects/*", answer: { status: 500 } });
  // The steps of `photograph` are written out, because it would wait for a label that can't come
  // after a failed upload.
  await page.getByTestId(secondPage).click();
  await page.getByTestId("camera-shutter").click();
  await expect(page.getByTestId("ident-passport-error")).toBeVisible();
  await shot("identity-passport-lost");
  // With the consent given, the photos are the only thing the hint can still ask for.
  await page.getByTestId("ident-passport-bio-consent").click();
  const hint = page.getByText("Сделайте оба фото, чтобы продолжить.");
  await expect(hint).toBeVisible();
  // A held answer freezes the upload halfway, so that the state in between can be checked and
  // photographed before `letGo` finishes it.
  await sandbox.intercept({ path: "/objects/*", held: true });
  await page.getByTestId("ident-passport-error-retry").click();
  // Both photos were taken, and only have to be uploaded.
  await expect(hint).toHaveCount(0);
  await shot("identity-passport-coming");
  await sandbox.letGo();
  await expect(page.getByTestId(secondPage)).toHaveText("Переснять");
  const consent = { path: "/policies/pdn_consent/current" };
  // Dropped twice, so that a single repeated request doesn't get the version after all.
  await sandbox.intercept({ ...consent, drop: "before", times: 2 });
  await page.getByTestId("ident-passport-next").click();
  await photograph(page, selfie, portrait);

  // The consent's version couldn't be loaded. With a guessed one the server would refuse all
  // photos.
  await page.getByTestId("ident-selfie-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  // Here the request is lost before the server acts on it, which is a real failure: the dialog and
  // the error show, and the photos stay.
  await sandbox.intercept({ ...submission, drop: "before" });
  await page.getByTestId("ident-selfie-submit").click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByTestId("ident-selfie-error")).toBeVisible();
  await expect(page.getByTestId(portrait)).toHaveText("Переснять");
  await shot("identity-selfie-unsent");
  // Here the server does act and only its answer is lost. The page has to end at the pending
  // status, with no dialog.
  await sandbox.intercept({ ...submission, drop: "after" });
  await page.getByTestId("ident-selfie-submit").click();
  await expect(page.getByText("Проверяем вашу личность")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  const { items } = await sandbox.requests(submission);
  // However many attempts were recorded, they carry one and the same key. That lets a server
  // recognise a repetition and not take it for a second submission.
  expect(new Set(items.map(({ headers }) => headers["x-idempotency-key"])).size).toBe(1);
});

test("a late refusal is shown on whatever screen the user is", async ({ page, sandbox }) => {
  await openAs(page, sandbox, TIMUR, startLink);
  await takeAll(page);
  // The refusal is prepared but kept back until `letGo`, which leaves time to walk away from the
  // check.
  await sandbox.intercept({ ...submission, held: true, answer: { status: 500 } });
  await page.getByTestId("ident-selfie-submit").click();
  // The screens are left in the reverse of the order in which they were entered, back to the tabs.
  for (const screen of ["selfie", "passport", "intro"]) {
    await page.getByTestId(`ident-${screen}-back`).click();
  }
  await page.getByRole("tab", { name: "Мои задачи" }).click();
  await sandbox.letGo();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  // Closing the dialog must leave the user on the tab they had chosen, not take them back to the
  // check.
  await expect(page.getByRole("tab", { name: "Мои задачи" })).toBeVisible();
});

test("a new version of the consent has to be accepted once", async ({ page, sandbox }) => {
  test.slow();
  await openAs(page, sandbox, TIMUR, startLink);
  await takeAll(page);
  // Published after the consent was given and before sending, so the accepted version is outdated
  // at the moment it is sent.
  await sandbox.publishPolicy({ docType: "pdn_consent", version: "v9" });
  await page.getByTestId("ident-selfie-submit").click();
  const dialog = page.getByRole("dialog");
  await expect(dialog).toContainText("Текст согласия с обработкой ПДн обновился");
  await dialog.getByRole("button", { name: "ОК" }).click();
  // The check begins anew, without the consents and the photos of the first time.
  await page.getByTestId("ident-intro-start").click();
  await expect(page.getByTestId("ident-intro-error")).toBeVisible();
  await begin(page);
  // The initial label shows that the first photos are gone, so they have to be taken again.
  await expect(page.getByTestId(firstPage)).toHaveText("Сфотографировать");
  await photograph(page, firstPage, secondPage);
  await page.getByTestId("ident-passport-bio-consent").click();
  await page.getByTestId("ident-passport-next").click();
  await photograph(page, selfie, portrait);
  await page.getByTestId("ident-selfie-submit").click();
  // The second attempt goes through without another dialog: the new version is accepted once and
  // not asked for again.
  await expect(page.getByText("Проверяем вашу личность")).toBeVisible();
});

test("no link leads past the consent", async ({ page, sandbox }) => {
  // The link names the last screen of the check, but the first one has to open.
  await openAs(page, sandbox, TIMUR, "quorvel://perf/identity/selfie");
  await expect(page.getByTestId("ident-intro-consent")).toBeVisible();
  // Going back leads home, so the skipped screens haven't been put underneath.
  await page.getByTestId("ident-intro-back").click();
  await expect(page.getByRole("heading", { name: "Доступные задачи" })).toBeVisible();
  // The same attempt while the application is already open. A `goto` that differs only after the
  // hash doesn't reload the page, so the running application has to handle the link itself.
  await page.goto("/#quorvel://perf/identity/passport");
  await expect(page.getByTestId("ident-intro-consent")).toBeVisible();
});

test("a small phone with large type has room for the check", async ({ page, sandbox, shot }) => {
  // The size is set before opening, so the first layout is already the narrow one.
  await page.setViewportSize({ width: 320, height: 640 });
  await openAs(page, sandbox, TIMUR, startLink);
  await expect(page.getByTestId("ident-intro-offer-consent")).toBeVisible();
  await shot("identity-start-320");
  // Enlarging is repeated for each new screen once its content is there, after a picture in normal
  // type, which gives a pair to compare.
  await enlargeType(page);
  await shot("identity-start-320-large");
  await begin(page);
  await expect(page.getByTestId("ident-passport-bio-consent")).toBeVisible();
  await shot("identity-passport-320");
  await enlargeType(page);
  await shot("identity-passport-320-large");
  await photograph(page, firstPage, secondPage);
  // Nothing is scrolled here by the test: after the photos, the consent to be ticked next has to
  // be in view already.
  await expect(page.getByTestId("ident-passport-bio-consent")).toBeInViewport();
  await shot("identity-passport-320-consent");
  await page.getByTestId("ident-passport-bio-consent").click();
  await page.getByTestId("ident-passport-next").click();
  await expect(page.getByTestId(selfie)).toBeVisible();
  await shot("identity-selfie-320");
  await enlargeType(page);
  await shot("identity-selfie-320-large");
});
