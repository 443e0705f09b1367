/*
 * Takes a new person from the phone number to the home screen as customer, performer and observer,
 * and checks that this screen survives a reload. signUp stops at the name screen, where the first
 * two tests go on; the third repeats those steps with keys alone. The first two then look the
 * person up by PHONE in the sandbox, because what the server recorded as accepted can differ from
 * what was ticked on the screen.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";

const PHONE = "+79123456789";

/** Lost answers and refusals are part of these scenarios. */
test.use({ expectedErrors: /Failed to load resource/ });

async function signUp(page: Page) {
  await page.goto("/");
  await page.getByTestId("auth-phone-input").fill(PHONE);
  await page.getByTestId("auth-phone-submit").click();
  await page.getByTestId("auth-otp-cell-0").fill("123456");
  await expect(page.getByRole("heading", { name: "Как вас зовут?" })).toBeVisible();
}

/** Checks that the chosen mode's home screen is open, also after a reload. */
async function expectHome(page: Page, title: string) {
  // Without exact, a name matches any part of a heading and ignores case, so "Задачи" would also
  // find "Доступные задачи", the performer's home.
  const home = page.getByRole("heading", { name: title, exact: true });
  await expect(home).toBeVisible();
  await page.reload();
  await expect(home).toBeVisible();
}

test("a new customer gets home although the network fails at every step", async ({
  page,
  sandbox,
  shot,
}) => {
  // With "before" the request is lost on its way, so the sandbox doesn't act on it. The check of
  // accepted at the end of the test relies on this.
  const lose = (method: string, path: string, times = 1) =>
    sandbox.intercept({ method, path, times, drop: "before" });
  const closeDialog = async () => {
    await expect(page.getByText("Нет соединения. Проверьте интернет")).toBeVisible();
    await page.getByRole("button", { name: "ОК" }).click();
  };

  await signUp(page);
  // Spaces alone don't count as a name, so the button stays disabled although the last name is
  // filled in. Spaces around a real name are cut off: " Лев " is stored as "Лев".
  await page.getByTestId("auth-name-first").fill("   ");
  await page.getByTestId("auth-name-last").fill("Ким");
  await expect(page.getByTestId("auth-name-submit")).toBeDisabled();
  await page.getByTestId("auth-name-first").fill(" Лев ");
  await shot("onboarding-name");
  await lose("PATCH", "/users/me");
  await page.getByTestId("auth-name-submit").click();
  await closeDialog();
  // This has to be set before the second press, which saves the name and goes straight on to load
  // the consent.
  await lose("GET", "/policies/pdn_consent/current");
  await page.getByTestId("auth-name-submit").click();

  await expect(page.getByText("Нет связи. Проверьте интернет.")).toBeVisible();
  await shot("onboarding-consent-offline");
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(page.getByRole("heading", { name: "Обработка персональных данных" })).toBeVisible();
  // The button stays disabled until the user agrees.
  await expect(page.getByTestId("onboard-pdn-submit")).toBeDisabled();
  await page.getByTestId("onboard-pdn-accept-checkbox").click();
  await shot("onboarding-consent");
  // Losing the acceptance doesn't hold the user up: the rules open after a single press. Both
  // losses are used up on this document, while the rules below lose one request.
  await lose("POST", "/policies/pdn_consent/accept", 2);
  await page.getByTestId("onboard-pdn-submit").click();

  await expect(page.getByRole("heading", { name: "Правила платформы" }).first()).toBeVisible();
  await expect(page.getByTestId("onboard-terms-submit")).toBeDisabled();
  await page.getByTestId("onboard-terms-accept-checkbox").click();
  await lose("POST", "/policies/rules/accept");
  await shot("onboarding-terms");
  await page.getByTestId("onboard-terms-submit").click();

  await page.getByTestId("onboard-mode-customer").click();
  await shot("onboarding-mode");
  // Unlike the acceptances, this request blocks the way: its loss shows the dialog, and the mode
  // has to be submitted again.
  await lose("POST", "/users/me/onboarding/complete");
  await page.getByTestId("onboard-mode-submit").click();
  await closeDialog();
  await page.getByTestId("onboard-mode-submit").click();
  await expectHome(page, "Ищу помощника");

  const { me, accepted } = await sandbox.person({ phone: PHONE });
  expect(me).toMatchObject({ firstName: "Лев", lastName: "Ким", defaultMode: "customer" });
  // The rules were sent again after their one loss and got through. The consent was lost twice and
  // isn't recorded, although the user has reached home.
  expect(Object.keys(accepted)).toEqual(["rules"]);
});

test("a new performer agrees to the built-in rules while the server has none", async ({
  page,
  sandbox,
  shot,
}) => {
  const answer = { status: 404, body: { code: "DOCUMENT_NOT_FOUND", message: "" } };
  // Set before signing up, so that it is in place whenever the application first asks for the
  // rules.
  await sandbox.intercept({ path: "/policies/rules/current", answer });
  await signUp(page);
  await page.getByTestId("auth-name-first").fill("Лев");
  await page.getByTestId("auth-name-last").fill("Ким");
  await page.getByTestId("auth-name-submit").click();
  await page.getByTestId("onboard-pdn-accept-checkbox").click();
  await page.getByTestId("onboard-pdn-submit").click();

  await expect(page.getByRole("heading", { name: "Условия использования" })).toBeVisible();
  await expect(page.getByText("мы не работодатель")).toBeVisible();
  await shot("onboarding-terms-built-in");
  await page.getByTestId("onboard-terms-accept-checkbox").click();
  await page.getByTestId("onboard-terms-submit").click();

  await page.getByTestId("onboard-mode-performer").click();
  await page.getByTestId("onboard-mode-submit").click();
  await expectHome(page, "Доступные задачи");
  const { accepted } = await sandbox.person({ phone: PHONE });
  // Agreeing to the built-in rules opens the way to the modes but leaves no record on the server,
  // which has no such document.
  expect(Object.keys(accepted)).toEqual(["pdn_consent"]);
});

test("a new observer needs nothing but the keyboard", async ({ page }) => {
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  // A heading's name may match more than one element, and without first() the check would then
  // fail as ambiguous.
  const title = (name: string) => expect(page.getByRole("heading", { name }).first()).toBeVisible();

  await page.goto("/");
  await expect(page.getByTestId("auth-phone-input")).toBeFocused();
  await page.keyboard.type("9123456789");
  // Tab passes the two links of the agreement.
  await press("Tab", "Tab", "Tab", "Enter");
  await expect(page.getByTestId("auth-otp-cell-0")).toBeFocused();
  await page.keyboard.type("123456");
  await expect(page.getByTestId("auth-name-first")).toBeFocused();
  await page.keyboard.type("Лев");
  // Enter in the first name moves on to the last name, and Enter there submits the form.
  await press("Enter");
  await page.keyboard.type("Ким");
  await press("Enter");

  for (const step of ["pdn", "terms"]) {
    const box = page.getByTestId(`onboard-${step}-accept-checkbox`);
    await expect(box).toBeVisible();
    // The number of links before the checkbox isn't fixed here, so Tab is pressed until the box
    // has the focus. If it never gets it, the test's time limit ends the loop.
    while (!(await box.evaluate((element) => element === document.activeElement))) {
      await press("Tab");
    }
    await press("Space", "Tab", "Enter");
  }

  await title("Что хотите делать?");
  // Three Tabs reach the mode that Space selects; the fourth reaches the button that Enter
  // presses.
  await press("Tab", "Tab", "Tab", "Space", "Tab", "Enter");
  await expectHome(page, "Задачи");
});
