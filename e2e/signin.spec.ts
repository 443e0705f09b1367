/*
 * Drives a browser through sign-in, from phone number to six-digit code to the home screen, which
 * the scenarios recognise by its "Ищу помощника" heading. The scenarios cause trouble through
 * `sandbox`, which can go down or spoil chosen answers, and some then read back the requests it
 * recorded to check what really arrived. A disturbance has to be set up before the click or key
 * that sends the request it is meant for. Each scenario opens the page itself, and they share
 * nothing but the good code.
 */
import { ANNA, expect, IGOR, test } from "./fixtures";
import { enlargeType } from "./largeType";

/**
 * The code that signs in throughout these scenarios. The ones meant to be refused, such as
 * "000000", must differ from it.
 */
const CODE = "123456";

/** These scenarios are about refused codes and a server that is down. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

test("a number and a code lead home, in spite of a lost network and a mistyped digit", async ({
  page,
  sandbox,
  shot,
}) => {
  await page.goto("/");
  const number = page.getByTestId("auth-phone-input");
  const submit = page.getByTestId("auth-phone-submit");
  await expect(number).toBeFocused();
  // Nine digits are one short, so the button stays disabled. The tenth makes +7 (905) 000-00-01.
  await page.keyboard.type("905000000");
  await expect(submit).toBeDisabled();
  await page.keyboard.type("1");
  // The digit 5 in the middle was a typing error.
  for (let step = 0; step < ") 000-00-01".length; step += 1) await page.keyboard.press("ArrowLeft");
  // The eleven steps left put the caret right behind the 5. If formatting threw the caret to the
  // end after this deletion, the 0 typed next would give +7 (900) 000-00-10 instead of the
  // expected number.
  await page.keyboard.press("Backspace");
  await page.keyboard.type("0");
  await expect(number).toHaveValue("+7 (900) 000-00-01");
  await shot("phone-entry");

  await sandbox.goDown();
  await submit.click();
  await expect(
    page.getByText("Нет соединения. Проверьте интернет и попробуйте снова."),
  ).toBeVisible();
  await page.getByRole("button", { name: "ОК" }).click();
  await sandbox.comeBack();
  // A public Wi-Fi answers with a sign-in page of its own, so no code was sent.
  const answer = { status: 200, body: "<html>Wi-Fi</html>", contentType: "text/html" };
  // The status is 200 on purpose: the application has to look at the body too, and not take the
  // code for sent. The interception is used up by one request, so the submit after the message
  // gets through.
  await sandbox.intercept({ path: "/auth/send-code", answer });
  await submit.click();
  await page.getByRole("button", { name: "ОК" }).click();
  await submit.click();

  await expect(page.getByText(`Отправили на ${ANNA}`)).toBeVisible();
  const cell = (index: number) => page.getByTestId(`auth-otp-cell-${index}`);
  await expect(cell(0)).toBeFocused();
  // No button follows, because the sixth digit sends the code. A refusal empties the cells and
  // focuses the first one, which lets the next code be typed without a click.
  await page.keyboard.type("000000");
  await expect(page.getByText("Код неверный или истёк")).toBeVisible();
  await expect(cell(0)).toBeFocused();
  await expect(cell(5)).toHaveValue("");
  await shot("code-wrong");

  await sandbox.goDown();
  // This code meets a server that is down, so its digits stay in the cells and the last one can be
  // corrected. It is missing from the recorded requests below.
  await page.keyboard.type("123457");
  await expect(page.getByText("Нет соединения. Проверьте интернет")).toBeVisible();
  await expect(page.getByTestId("auth-otp-retry")).toBeVisible();
  await shot("code-offline");
  // A digit typed over another one replaces it.
  await cell(5).click();
  // The digit is selected a moment after its field gets the focus.
  await page.waitForFunction(() => getSelection()?.toString() === "7");
  // Changes 123457 into 123456 and sends it, again in vain, as the server is still down.
  await page.keyboard.type("6");
  await expect(cell(5)).toHaveValue("6");
  await expect(page.getByTestId("auth-otp-retry")).toBeVisible();
  await sandbox.comeBack();
  // Typing the last digit once more sends the code again.
  await cell(5).click();
  // The cell already holds a 6, so its value doesn't change. Sending must hang on the typing, not
  // on a changed value.
  await page.keyboard.type("6");
  await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
  const { items } = await sandbox.requests({ path: "/auth/verify-code" });
  // Four codes were entered, but two of them while the server was down, so two requests are
  // recorded.
  expect(items.map(({ body }) => body)).toEqual([
    { phone: ANNA, code: "000000", acceptedTerms: true },
    { phone: ANNA, code: CODE, acceptedTerms: true },
  ]);
});

test("a small phone shows the whole number in large type", async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await page.goto("/");
  const number = page.getByTestId("auth-phone-input");
  await number.fill("9000000001");
  await enlargeType(page);
  // The content of a field is wider than its box when part of the number is cut off.
  expect(await number.evaluate((field) => field.scrollWidth <= field.clientWidth)).toBe(true);
});

test("a wrong number can be corrected after going back, and a double click sends one code", async ({
  page,
  sandbox,
}) => {
  await page.goto("/");
  const number = page.getByTestId("auth-phone-input");
  // Typed key by key, with the leading 8 of a domestic number. It has to turn into +7 and not
  // count as the first of the ten digits.
  await number.pressSequentially("89000000002");
  await expect(number).toHaveValue("+7 (900) 000-00-02");
  await page.getByTestId("auth-phone-submit").dblclick();
  await expect(page.getByText("Отправили на +79000000002")).toBeVisible();

  await page.goBack();
  await expect(number).toHaveValue("+7 (900) 000-00-02");
  await number.press("End");
  // Replaces the final 2 with a 1, which turns IGOR's number into ANNA's.
  await number.press("Backspace");
  await number.press("1");
  await number.press("Enter");
  await expect(page.getByText(`Отправили на ${ANNA}`)).toBeVisible();
  const { items } = await sandbox.requests({ path: "/auth/send-code" });
  // A second request from the double click would show up here as another entry for IGOR.
  expect(items.map(({ body }) => body)).toEqual([{ phone: IGOR }, { phone: ANNA }]);
});

test("on a line that loses answers, repeated requests keep their keys and sign in", async ({
  page,
  sandbox,
}) => {
  // Lists the keys in the order of the requests, repeated ones included.
  const keysOf = async (path: string) => {
    const { items } = await sandbox.requests({ path });
    return items.map(({ headers }) => headers["x-idempotency-key"]);
  };
  await page.goto("/");
  await page.getByTestId("auth-phone-input").fill("9000000001");
  // With "after", the server does its work and then the answer is lost, so the next request
  // repeats something already done.
  await sandbox.intercept({ path: "/auth/send-code", drop: "after" });
  await page.getByTestId("auth-phone-submit").click();
  await page.getByRole("button", { name: "ОК" }).click();
  await page.getByTestId("auth-phone-submit").click();

  await sandbox.intercept({ path: "/auth/verify-code", drop: "after" });
  await page.getByTestId("auth-otp-cell-0").fill(CODE);
  await page.getByTestId("auth-otp-retry").click();
  await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
  for (const path of ["/auth/send-code", "/auth/verify-code"]) {
    const [lost, again, ...more] = await keysOf(path);
    // Passes when there were exactly two requests with equal keys. A new key or a third request
    // makes the lists differ.
    expect([again, ...more], path).toEqual([lost]);
  }
});

test("after too many tries a new code helps", async ({ page }) => {
  // Installed before the page loads, so that the countdown runs on this clock and can be skipped
  // later.
  await page.clock.install();
  await page.goto("/");
  await page.getByTestId("auth-phone-input").fill("8 900 000-00-01");
  await page.getByTestId("auth-phone-submit").click();
  const cell = page.getByTestId("auth-otp-cell-0");
  // Takes either text, so the loop doesn't depend on which try reaches the limit. The check after
  // it demands the limit's text once six have failed.
  const refusal = page.getByText(/^(Код неверный или истёк|Слишком много попыток)/);
  for (const wrong of ["000001", "000002", "000003", "000004", "000005", "000006"]) {
    await cell.fill(wrong);
    await expect(refusal).toBeVisible();
  }
  await expect(refusal).toContainText("Слишком много попыток");

  await expect(page.getByText(/Повторно через \d+ с/)).toBeVisible();
  await page.clock.fastForward(60_000);
  await page.getByRole("button", { name: "Отправить ещё раз" }).click();
  // The countdown starts afresh after the resend. The pattern takes 50 to 60 seconds, as some may
  // pass before the check.
  await expect(page.getByText(/Повторно через (60|5\d) с/)).toBeVisible();
  await expect(cell).toBeFocused();
  await cell.fill(CODE);
  await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
});

test("a known person isn't taken for a new one when their record fails to load", async ({
  page,
  sandbox,
}) => {
  // Both failures come before the server handles the request. The person must still land at home,
  // and stay signed in after the reload.
  await sandbox.intercept({ path: "/users/me", drop: "before", times: 2 });
  await page.goto("/");
  await page.getByTestId("auth-phone-input").fill("9000000001");
  await page.getByTestId("auth-phone-submit").click();
  await page.getByTestId("auth-otp-cell-0").fill(CODE);
  await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
  await page.reload();
  await expect(page.getByRole("heading", { name: "Ищу помощника" })).toBeVisible();
});

test("a link to the code screen opens the number screen and fills nothing in", async ({ page }) => {
  await page.goto("/#quorvel://auth/otp?phone=%2B79001234567");
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeVisible();
  // Counts elements in the whole document, so a code screen hidden under the number screen would
  // fail too.
  await expect(page.getByTestId("auth-otp-cell-0")).toHaveCount(0);
  await expect(page.getByTestId("auth-phone-input")).toHaveCount(1);
});
