/*
 * Walks performers through proving their tax status: by passport, by a typed tax number, through
 * the tax service's cabinet and as an entrepreneur. The sandbox plays the server: tests set the
 * person and the tax record there, then work the screens. `intercept` is set before the request it
 * concerns, and holds, drops or replaces the answer; `letGo` releases what was held. TIMUR needs
 * `proven` before the passport form opens, whereas SVETLANA starts with payouts enabled.
 */
import { expect, SVETLANA, TIMUR, test } from "./fixtures";
import { openAs } from "./openAs";
import { typePassport } from "./typePassport";

const RESOLVE = "/users/me/self-employed/resolve-inn";
const selfEmployed = "quorvel://perf/self-employed";
/**
 * An argument for `changePerson`. Without a verified identity the passport form is replaced by a
 * request to verify it first, as the first test shows.
 */
const proven = { phone: TIMUR, me: { identityVerifiedAt: "2026-03-02T09:00:00.000Z" } };

test.use({ expectedErrors: /Failed to load resource|'sessionStorage' property/ });

test("a self-employed performer proves it by passport, even if the tax service is slow", async ({
  page,
  sandbox,
  shot,
}) => {
  // The clock has to be replaced before the application loads, so that its timers can be moved
  // forward later.
  await page.clock.install();
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await expect(page.getByRole("heading", { name: "Сначала подтвердите личность" })).toBeVisible();
  await shot("tax-identity-first");
  await sandbox.changePerson(proven);
  // The person was changed on the server only, so the application is loaded again to read the new
  // record.
  await page.reload();
  await openAs(page, sandbox, TIMUR, selfEmployed);

  const check = page.getByTestId("perf-self-employed-submit");
  await expect(page.getByText("ФИО берётся из вашего профиля")).toBeVisible();
  await shot("tax-passport");
  await expect(check).toBeDisabled();
  await typePassport(page);
  // Holds the answer back until `letGo`, which keeps the waiting text on the screen long enough to
  // be checked.
  await sandbox.intercept({ path: RESOLVE, held: true });
  await check.click();
  await expect(page.getByText("Проверяем ИНН в базе ФНС")).toBeVisible();
  await shot("tax-waiting");
  // Fifty seconds pass at once for the page. The success below shows that the application is still
  // waiting for the answer after that time.
  await page.clock.fastForward(50_000);
  // The person's record can't be read, but the outcome is in the answer.
  await sandbox.intercept({ path: "/users/me", drop: "before" });
  await sandbox.letGo();
  await expect(page.getByRole("heading", { name: "Самозанятость подтверждена" })).toBeVisible();
  await shot("tax-registered");

  const [request] = (await sandbox.requests({ path: RESOLVE })).items;
  // Compares the whole body, so an additional field would fail it as well. The dates must go out
  // as year-month-day, for example 1990-12-31.
  expect(request?.body).toEqual({
    passport: {
      lastName: "Алиев",
      firstName: "Тимур",
      middleName: "Маратович",
      birthDate: "1990-12-31",
      series: "6919",
      number: "123456",
      issuedDate: "2011-01-15",
    },
  });
  expect((await sandbox.person({ phone: TIMUR })).accepted).toHaveProperty("fns_consent");
});

test("a performer who has lost the tax status can prove it anew", async ({ page, sandbox }) => {
  await openAs(page, sandbox, SVETLANA, "quorvel://perf/wallet");
  await expect(page.getByTestId("wallet-status-banner")).toHaveText("Выплаты включены");
  await sandbox.changeTaxRecord({ phone: SVETLANA, selfEmployed: false });
  await sandbox.checkTaxesAgain({ phone: SVETLANA });
  await page.getByTestId("wallet-status-banner").click();
  await page.getByTestId("payout-status-action-register_smz").click();
  await expect(page.getByTestId("perf-self-employed-series")).toBeVisible();
});

test("a check that fails says what to do, and keeps what was typed", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson(proven);
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await typePassport(page);
  // Each row is a status, a code and the words that the form must show. The refusal for a missing
  // identity is last, because the steps after the loop go on from it to the verification screen.
  const refusals = [
    [422, "PASSPORT_NAME_MISMATCH", "ФИО в паспорте не совпадает с вашим профилем"],
    [429, "RATE_LIMITED", "Слишком много проверок, попробуйте через минуту"],
    [503, "BUSY", "Сервис ФНС временно недоступен, попробуйте позже"],
    [400, "VALIDATION_FAILED", "Проверьте ИНН"],
    [500, "INTERNAL", "Не удалось проверить статус"],
    [403, "FORBIDDEN", "Сначала подтвердите личность"],
  ] as const;
  for (const [status, code, words] of refusals) {
    // The message says nothing, so the expected words can't come from it: the application has to
    // choose them by status and code.
    const answer = { status, body: { code, message: "…" } };
    await sandbox.intercept({ path: RESOLVE, answer });
    // The passport is typed once before the loop. Six presses without retyping work only if a
    // refusal leaves the form filled in.
    await page.getByTestId("perf-self-employed-submit").click();
    await expect(page.getByText(words)).toBeVisible();
  }
  await shot("tax-refused");
  await page.getByTestId("perf-self-employed-go-verify").click();
  await page.getByRole("button", { name: "Назад" }).click();
  await expect(page.getByTestId("perf-self-employed-number")).toHaveValue("123456");
  // The answer is lost, but the person's record has the outcome.
  await sandbox.intercept({ path: RESOLVE, drop: "after" });
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByRole("heading", { name: "Самозанятость подтверждена" })).toBeVisible();
});

test("a performer whose tax number isn't found types it, and is led to the guide", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson(proven);
  const { inn } = await sandbox.changeTaxRecord({
    phone: TIMUR,
    isFound: false,
    selfEmployed: false,
  });
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByRole("heading", { name: "Не нашли ваш ИНН" })).toBeVisible();
  await shot("tax-not-found");
  await page.getByTestId("perf-self-employed-notfound-recheck").click();
  await expect(page.getByTestId("perf-self-employed-series")).toHaveValue("6919");
  await page.getByTestId("perf-self-employed-submit").click();
  await page.getByTestId("perf-self-employed-notfound-manual").click();

  const check = page.getByTestId("perf-self-employed-submit-manual");
  // Replaces the twelfth digit with the next one, and 9 with 0: a number ending in 3 gets 4, and
  // (9 + 1) % 10 gives 0. The length stays the same, so only the digits themselves can tell that
  // the number is wrong.
  const wrong = `${inn.slice(0, 11)}${(Number(inn[11]) + 1) % 10}`;
  await page.getByTestId("perf-self-employed-inn").fill(wrong);
  await expect(check).toBeDisabled();
  await page.getByTestId("perf-self-employed-inn").fill(inn);
  await shot("tax-manual");
  await check.click();
  // Needs `exact`, because the heading «Самозанятость подтверждена» contains the same word and
  // would match too.
  await expect(page.getByRole("heading", { name: "Самозанятость", exact: true })).toBeVisible();
  await shot("tax-become-self-employed");

  await sandbox.changeTaxRecord({ phone: TIMUR, isFound: true, selfEmployed: true });
  await page.getByTestId("perf-become-se-recheck").click();
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByRole("heading", { name: "Самозанятость подтверждена" })).toBeVisible();
});

test("a browser opens the tax service's page in a tab of its own", { tag: "@browser" }, async ({
  page,
  sandbox,
}) => {
  // The route belongs to the context, because one set on the page wouldn't cover the tab that the
  // press opens.
  await page
    .context()
    .route("https://lknpd.nalog.ru/**", (route) =>
      route.fulfill({ contentType: "text/html; charset=utf-8", body: "<h1>Соглашение</h1>" }),
    );
  await sandbox.changePerson(proven);
  await sandbox.changeTaxRecord({ phone: TIMUR, selfEmployed: false });
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await typePassport(page);
  await page.getByTestId("perf-self-employed-submit").click();
  // Starts listening before the press. A tab that opens before anyone listens would be missed.
  const opened = page.waitForEvent("popup");
  await page.getByTestId("perf-become-se-open-fns").click();
  await expect((await opened).getByText("Соглашение")).toBeVisible();
  // After coming back, the performer can ask for the check again.
  await expect(page.getByTestId("perf-become-se-recheck")).toBeVisible();
});

test("the tax service's cabinet can be connected and disconnected", async ({
  page,
  sandbox,
  shot,
}) => {
  const cabinet = "/users/me/self-employed/lknpd";
  await sandbox.changePerson({ phone: SVETLANA, cabinetBoundAt: null });
  await openAs(page, sandbox, SVETLANA, selfEmployed);
  await page.getByTestId("perf-self-employed-bind-lknpd").click();
  await expect(page.getByTestId("perf-lknpd-start")).toBeDisabled();
  await page.getByTestId("perf-lknpd-consent").click();
  await shot("cabinet-consent");
  await page.getByTestId("perf-lknpd-start").click();

  // Four digits are refused. Below, `123-456` is accepted with its dash, just as `123456` is
  // later.
  await page.getByTestId("perf-lknpd-code").fill("99-99");
  await page.getByTestId("perf-lknpd-verify").click();
  await expect(page.getByTestId("perf-lknpd-error")).toBeVisible();
  await shot("cabinet-code");
  await page.getByTestId("perf-lknpd-code").fill("123-456");
  // The new state shows at once, even while the status is still loading.
  await sandbox.intercept({ path: `${cabinet}/status`, held: true });
  await page.getByTestId("perf-lknpd-verify").click();
  await expect(page.getByRole("heading", { name: "«Мой налог» подключён" })).toBeVisible();
  await sandbox.letGo();
  await shot("cabinet-bound");

  // With `before` the request never takes effect, so the cabinet must still be shown as connected.
  // With `after`, used next, the server does the work and only the answer is lost.
  await sandbox.intercept({ path: `${cabinet}/revoke`, drop: "before" });
  await page.getByTestId("perf-lknpd-revoke").click();
  await expect(page.getByTestId("perf-lknpd-error")).toContainText("Нет соединения");
  await expect(page.getByRole("heading", { name: "«Мой налог» подключён" })).toBeVisible();
  // A request that worked without an answer is shown neither as failed nor as half done.
  const start = page.getByTestId("perf-lknpd-start");
  await sandbox.intercept({ path: `${cabinet}/revoke`, drop: "after" });
  await page.getByTestId("perf-lknpd-revoke").click();
  await start.click();
  await page.getByTestId("perf-lknpd-code").fill("123456");
  await sandbox.intercept({ path: `${cabinet}/bind/verify`, drop: "after" });
  await page.getByTestId("perf-lknpd-verify").click();
  await expect(page.getByRole("heading", { name: "«Мой налог» подключён" })).toBeVisible();
  await expect(page.getByTestId("perf-lknpd-error")).toHaveCount(0);
  await page.getByTestId("perf-lknpd-revoke").click();
  await expect(start).toBeVisible();

  // A performer who has left the screen must learn that disconnecting failed.
  await start.click();
  await page.getByTestId("perf-lknpd-code").fill("123456");
  await page.getByTestId("perf-lknpd-verify").click();
  // The failure is held until the performer has gone back, so it arrives when the cabinet's screen
  // is no longer open. `letGo` must therefore come after the press on the back button.
  await sandbox.intercept({ path: `${cabinet}/revoke`, held: true, answer: { status: 500 } });
  await page.getByTestId("perf-lknpd-revoke").click();
  await page.getByTestId("perf-lknpd-back").click();
  await sandbox.letGo();
  await expect(page.getByRole("dialog")).toContainText("Автоматические чеки");
});

test("a performer checks their entrepreneur's status, from the passport to the register's entry", async ({
  page,
  sandbox,
  shot,
}) => {
  const register = "/users/me/performer/ip-status";
  await sandbox.changePerson(proven);
  await openAs(page, sandbox, TIMUR, "quorvel://perf/ip-status");
  await expect(page.getByRole("heading", { name: "Найдём ваш ИНН и проверим ИП" })).toBeVisible();
  await typePassport(page);
  // The tax number is found, but the register can't be reached. The passport isn't asked for again.
  await sandbox.intercept({ method: "POST", path: register, drop: "before" });
  await page.getByTestId("perf-self-employed-submit").click();
  await expect(page.getByRole("heading", { name: "Ещё не проверяли" })).toBeVisible();
  await expect(page.getByText("Нет соединения")).toBeVisible();
  await shot("ip-not-checked");
  // This time the check takes place and only its answer is lost. The screen must show the outcome,
  // and the earlier words about the connection must go.
  await sandbox.intercept({ method: "POST", path: register, drop: "after" });
  await page.getByTestId("ip-status-check").click();
  await expect(page.getByRole("heading", { name: "Записи об ИП нет" })).toBeVisible();
  await expect(page.getByText("Нет соединения")).toHaveCount(0);
  await shot("ip-not-found");
  await page.getByRole("button", { name: "Как стать ИП" }).click();
  await expect(page.getByText("не выбирайте упрощёнку")).toBeVisible();
  await shot("ip-become");

  const entry = { ogrnip: "326690000012345", registeredAt: "2026-12-20T00:00:00.000Z" };
  await sandbox.changeTaxRecord({
    phone: TIMUR,
    entrepreneur: { ...entry, status: "active", nameMatches: true },
  });
  // Leads back to the status screen, where the check has to be pressed again to read the new
  // entry.
  await page.getByTestId("perf-become-ip-npd-recheck").click();
  await page.getByTestId("ip-status-check").click();
  await expect(page.getByRole("heading", { name: "Действующий ИП" })).toBeVisible();
  await expect(page.getByText("ИП на НПД", { exact: true })).toBeVisible();
  await shot("ip-active");
  await page.getByTestId("ip-status-go-payout").click();
  // `toBeHidden` also holds for an element that is still in the document but not visible, so the
  // status screen may stay below the next one.
  await expect(page.getByTestId("ip-status-check")).toBeHidden();
});
