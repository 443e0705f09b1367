/*
 * Walks through the settings as a customer, a performer and an observer: theme, mode, consents
 * about location, the page about the service, and signing out. Each test opens the screen through
 * openAs. Where a choice belongs to the server, the test also reads the sandbox's requests or
 * records, since a switch on screen alone doesn't show that the change was accepted.
 */
import { ANNA, expect, IGOR, MARIA, test } from "./fixtures";
import { openAs } from "./openAs";

/** Some requests are refused on purpose. */
test.use({ expectedErrors: /Failed to load resource/ });

test("the theme changes at once and stays", async ({ page, sandbox, shot }) => {
  // The browser's scheme is fixed before the page opens, so the system theme is known to mean
  // light.
  await page.emulateMedia({ colorScheme: "light" });
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  const theme = (key: string) => page.getByTestId(`set-home-theme-${key}`);
  /** Titles are dark in the light theme and light in the dark one. */
  const expectTitle = (color: string) =>
    expect(page.getByRole("heading").first()).toHaveCSS("color", color);
  const [onLight, onDark] = ["rgb(30, 30, 28)", "rgb(240, 239, 232)"];
  await expect(theme("system")).toBeChecked();
  await shot("settings-customer");
  await expectTitle(onLight);

  await theme("dark").click();
  await expectTitle(onDark);
  await page.reload();
  // The browser still asks for light, so a light title after the reload can only come from the
  // stored choice.
  await expectTitle(onDark);
  await page.getByTestId("customer-home-profile").click();
  await page.getByTestId("cust-profile-settings").click();
  // The keyboard can choose a theme, too.
  await theme("light").press("Space");
  await expectTitle(onLight);
  await theme("system").click();
  // Nothing is clicked or reloaded after this: with the system theme chosen, the page must follow
  // the browser's scheme by itself.
  await page.emulateMedia({ colorScheme: "dark" });
  await expectTitle(onDark);
});

test("a change of mode opens the new mode's home once the server has agreed", async ({
  page,
  sandbox,
}) => {
  const title = (name: string) => page.getByRole("heading", { name, exact: true });
  const mode = (key: string) => page.getByTestId(`set-home-mode-${key}`);
  await openAs(page, sandbox, ANNA, "quorvel://settings");
  await expect(mode("customer")).toBeChecked();

  // The first attempt is refused, so the mode must stay with the customer and the other option
  // must become available again.
  await sandbox.intercept({
    method: "PATCH",
    path: "/users/me/settings",
    answer: { status: 503 },
  });
  await mode("performer").click();
  await page.getByRole("dialog").getByRole("button").click();
  await expect(mode("performer")).toBeEnabled();
  await expect(mode("customer")).toBeChecked();

  // The refused request is cleared from the log, which leaves only those of the second attempt.
  await sandbox.forgetRequests();
  // A double click must still send one change, as the list of bodies below holds a single entry.
  await mode("performer").dblclick();
  await expect(title("Доступные задачи")).toBeVisible();
  await expect(title("Настройки")).toHaveCount(0);
  const { items } = await sandbox.requests({ path: "/users/me/settings" });
  expect(items.map(({ body }) => body)).toEqual([{ defaultMode: "performer" }]);
});

test("a performer gives and takes back both consents about their place", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, IGOR, "quorvel://perf/settings");
  const eta = page.getByRole("switch", { name: "Делиться геолокацией с заказчиком" });
  const integrity = page.getByRole("switch", { name: "Геоконтроль выполнения задачи" });
  await expect(eta).toBeChecked();
  await eta.click();
  await expect(eta).not.toBeChecked();
  await integrity.click();
  await expect(integrity).not.toBeChecked();
  await shot("settings-performer");
  // Reads the sandbox's record of the person, not the page. The names are sorted, so the order of
  // acceptance doesn't matter.
  const consents = async () => {
    const { me, accepted } = await sandbox.person({ phone: IGOR });
    const { locationSharingConsent, geoIntegrityConsent } = me;
    return { locationSharingConsent, geoIntegrityConsent, accepted: Object.keys(accepted).sort() };
  };
  // Taking a consent back must clear its flag and also remove the accepted document.
  await expect.poll(consents).toEqual({
    locationSharingConsent: false,
    geoIntegrityConsent: false,
    accepted: [],
  });

  const read = page.getByTestId("set-geo-integrity-read");
  // The link must be at least 44 pixels high to be easy to tap. Without a box the value is
  // undefined and the check fails.
  expect((await read.boundingBox())?.height).toBeGreaterThanOrEqual(44);
  await read.click();
  await expect(page.getByText("Сверяются точка прибытия")).toBeVisible();
  await page.getByTestId("policy-doc-close").click();
  await eta.click();
  await integrity.click();
  await expect(eta).toBeChecked();
  await expect(integrity).toBeChecked();
  await expect.poll(consents).toEqual({
    locationSharingConsent: true,
    geoIntegrityConsent: true,
    accepted: ["eta_consent", "geo_integrity_consent"],
  });
});

test("an observer reads about the service and signs out without a network", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, MARIA, "quorvel://observer/settings");
  await expect(page.getByText("+7 (900) 000-00-03")).toBeVisible();
  await shot("settings-observer");
  await page.getByTestId("set-home-about").click();
  const money = page.getByTestId("about-section-3");
  await money.click();
  // The second section is opened from the keyboard. Both texts must then be visible, so opening
  // one section doesn't close another.
  await page.getByTestId("about-section-4").press("Enter");
  await expect(page.getByText("Деньги списываются, когда заказчик подтвердит")).toBeVisible();
  await expect(page.getByText("Если договориться не вышло, решает модератор")).toBeVisible();
  await shot("about");
  await money.click();
  await expect(page.getByText("Деньги списываются, когда заказчик подтвердит")).toHaveCount(0);
  await page.getByTestId("about-quorvel-back").click();

  await page.getByTestId("set-home-logout").click();
  // Cancelling must leave the person signed in, so the same button can be pressed again.
  await page.getByRole("button", { name: "Отмена" }).click();
  await page.getByTestId("set-home-logout").click();
  // The sign-out request is dropped, yet the sign-in page has to appear. The reload then shows
  // that the session is gone from the device as well.
  await sandbox.intercept({ path: "/auth/logout", drop: "before" });
  await page.getByRole("button", { name: "Выйти", exact: true }).click();
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeVisible();
  await page.reload();
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeVisible();
});
