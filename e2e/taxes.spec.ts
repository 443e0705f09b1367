import { expect, TIMUR, test } from "./fixtures";
import { openAs } from "./openAs";
import { typePassport } from "./typePassport";

const RESOLVE = "/users/me/self-employed/resolve-inn";
const selfEmployed = "quorvel://perf/self-employed";
const proven = { phone: TIMUR, me: { identityVerifiedAt: "2026-03-02T09:00:00.000Z" } };

test.use({ expectedErrors: /Failed to load resource/ });

test("whoever is self-employed proves it by passport, however long the tax service takes", async ({
  page,
  sandbox,
  shot,
}) => {
  await page.clock.install();
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await expect(page.getByRole("heading", { name: "Сначала подтвердите личность" })).toBeVisible();
  await shot("tax-identity-first");
  await sandbox.changePerson(proven);
  await page.reload();
  await openAs(page, sandbox, TIMUR, selfEmployed);

  const check = page.getByTestId("perf-self-employed-submit");
  await expect(page.getByText("ФИО берётся из вашего профиля")).toBeVisible();
  await shot("tax-passport");
  await expect(check).toBeDisabled();
  await typePassport(page);
  await sandbox.intercept({ path: RESOLVE, held: true });
  await check.click();
  await expect(page.getByText("Проверяем ИНН в базе ФНС")).toBeVisible();
  await shot("tax-waiting");
  await page.clock.fastForward(50_000);
  // The record with the outcome can't be read: the outcome is known all the same.
  await sandbox.intercept({ path: "/users/me", drop: "before" });
  await sandbox.letGo();
  await expect(page.getByRole("heading", { name: "Самозанятость подтверждена" })).toBeVisible();
  await shot("tax-registered");

  const [request] = (await sandbox.requests({ path: RESOLVE })).items;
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

test("a check that fails says what to do, and keeps what was typed", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson(proven);
  await openAs(page, sandbox, TIMUR, selfEmployed);
  await typePassport(page);
  const refusals = [
    [422, "PASSPORT_NAME_MISMATCH", "ФИО в паспорте не совпадает с вашим профилем"],
    [429, "RATE_LIMITED", "Слишком много проверок, попробуйте через минуту"],
    [503, "BUSY", "Сервис ФНС временно недоступен, попробуйте позже"],
    [400, "VALIDATION_FAILED", "Проверьте ИНН"],
    [500, "INTERNAL", "Не удалось проверить статус"],
    [403, "FORBIDDEN", "Сначала подтвердите личность"],
  ] as const;
  for (const [status, code, words] of refusals) {
    const answer = { status, body: { code, message: "…" } };
    await sandbox.intercept({ path: RESOLVE, answer });
    await page.getByTestId("perf-self-employed-submit").click();
    await expect(page.getByText(words)).toBeVisible();
  }
  await shot("tax-refused");
  await expect(page.getByTestId("perf-self-employed-number")).toHaveValue("123456");
  await page.getByTestId("perf-self-employed-go-verify").click();
  await expect(page.getByTestId("perf-self-employed-number")).toBeHidden();
});

test("a passport without a number leads to typing it, and to the guide for newcomers", async ({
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
  const wrong = `${inn.slice(0, 11)}${(Number(inn[11]) + 1) % 10}`;
  await page.getByTestId("perf-self-employed-inn").fill(wrong);
  await expect(check).toBeDisabled();
  await page.getByTestId("perf-self-employed-inn").fill(inn);
  await shot("tax-manual");
  await check.click();
  await expect(page.getByRole("heading", { name: "Самозанятость", exact: true })).toBeVisible();
});
