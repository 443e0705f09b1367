/*
 * Checks which first screen a person gets after opening the application, and how that screen
 * reacts to a changed account or a failing server. The tests enter through `openAs`, then mostly
 * use `sandbox` to alter the record, send an event or replace answers. A changed record and the
 * event that announces it are separate steps, and the change has to come first. The last group
 * breaks loading on purpose and therefore expects other browser errors than the rest.
 */
import type { WebSocket } from "@playwright/test";
import { ANNA, DARYA, expect, IGOR, MARIA, OLEG, PAVEL, test } from "./fixtures";
import { openAs } from "./openAs";

/** A private customer has no business profile, which the browser reports. */
test.use({ expectedErrors: /legal-entity/ });

/**
 * A row holds a label, a phone number and the expected heading. The label goes into the test's
 * title and the picture's name, so it has to be unique. `as const` keeps the rows as tuples, which
 * gives the three parts their own types in the loop.
 */
const gates = [
  ["customer", ANNA, "Ищу помощника"],
  ["performer", IGOR, "Доступные задачи"],
  ["observer", MARIA, "Задачи"],
  ["mode choice", PAVEL, "Что хотите делать?"],
  ["blocked", OLEG, "Доступ ограничен"],
  ["waitlist", DARYA, "Скоро откроем"],
  ["onboarding", "+79001112233", "Как вас зовут?"],
] as const;

// Registers a separate test for each row, so one failing gate doesn't hide the others, and each
// starts with a fresh sandbox.
for (const [gate, phone, title] of gates) {
  test(`a person whom it concerns sees the gate: ${gate}`, async ({ page, sandbox, shot }) => {
    await openAs(page, sandbox, phone);
    await expect(page.getByRole("heading", { name: title })).toBeVisible();
    await shot(`gate-${gate}`);
  });
}

test("a gate opens at its first screen, whatever was open before", async ({ page, sandbox }) => {
  const change = (me: object) => sandbox.changePerson({ phone: ANNA, me });
  // News about the account makes the application read the user's record anew.
  const tell = () => sandbox.sendEvent({ phone: ANNA, eventCode: "risk_zone_changed" });
  const heading = (name: string) => page.getByRole("heading", { name, exact: true });

  // Starts on an inner screen, so that there is something to be replaced when the gate changes.
  await openAs(page, sandbox, ANNA, "quorvel://support");
  await expect(heading("Поддержка")).toBeVisible();

  // A blocked user may open support, too, but starts at the explanation.
  await change({ isBlocked: true });
  await tell();
  await expect(heading("Доступ ограничен")).toBeVisible();
  // A count of zero means the old screen is gone from the page, not just covered by the new one.
  await expect(heading("Поддержка")).toHaveCount(0);

  await change({ isBlocked: false });
  await tell();
  // After unblocking, the user starts at home; the support screen open before the block doesn't
  // come back.
  await expect(heading("Ищу помощника")).toBeVisible();

  // Goes two screens deep again, this time to see that a change of mode clears them as well.
  await page.getByTestId("customer-home-profile").click();
  await page.getByTestId("cust-profile-settings").click();
  await expect(heading("Настройки")).toBeVisible();
  await change({ defaultMode: "performer" });
  await tell();
  await expect(page.getByRole("tab", { name: "Задачи", exact: true })).toBeVisible();
  await expect(heading("Доступные задачи")).toBeVisible();
  await expect(heading("Настройки")).toHaveCount(0);
});

test("a blocked user can open the appeal they have made, and sign out", async ({
  page,
  sandbox,
  request,
}) => {
  await openAs(page, sandbox, OLEG);
  await expect(page.getByRole("button", { name: "Обжаловать блокировку" })).toBeEnabled();

  // A separate sign-in gives the test a token of its own, with which it files the appeal past the
  // page.
  const { accessToken } = await sandbox.signIn({ phone: OLEG });
  const data = { source: "block_appeal", firstMessageKind: "text", text: "Это ошибка" };
  const headers = { authorization: `Bearer ${accessToken}` };
  const answer = await request.post("/api/v1/support/tickets", { headers, data });
  // The answer's text is passed as the message, so a failure shows what the server said.
  expect(answer.ok(), await answer.text()).toBe(true);
  // The appeal was made behind the page's back; the reload lets it find out and offer to open it.
  await page.reload();
  await page.getByRole("button", { name: "Открыть моё обжалование" }).click();
  await expect(page.getByRole("heading", { name: "T-1001" })).toBeVisible();

  await page.getByRole("button", { name: "Назад" }).click();
  await page.getByRole("button", { name: "Выйти" }).click();
  await expect(page.getByRole("heading", { name: "Войти по номеру" })).toBeVisible();
});

test("the performer's tabs show the number of new events and that work is restricted", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson({ phone: IGOR, me: { riskZone: "red" } });
  // The counter's answer is set for nine requests, as the page may ask more than once. 100 is the
  // smallest number that no longer fits in two digits, and is shown as "99+".
  await sandbox.intercept({
    path: "/users/me/notifications/unread-count",
    times: 9,
    answer: { status: 200, body: { count: 100 } },
  });
  await openAs(page, sandbox, IGOR);
  await expect(page.getByRole("tab", { name: "События" })).toContainText("99+");
  await expect(page.getByTestId("tab-dot").first()).toBeVisible();
  await shot("performer-tabs");
});

test.describe("with a server that refuses or is gone", () => {
  // Replaces the pattern at the top of the file for this group; it doesn't add to it.
  test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

  test("a screen that did not load can be asked for again", async ({ page, sandbox }) => {
    // Aborts requests with this name in their address, and must be in place before the application
    // opens. Other requests go through, so the gate is still chosen correctly.
    await page.route(/BlockedScreen/, (route) => route.abort());
    await openAs(page, sandbox, OLEG);
    const retry = page.getByRole("button", { name: "Повторить" });
    await expect(retry).toBeVisible();
    // Lifted before the click, or the retry would be aborted too.
    await page.unroute(/BlockedScreen/);
    await retry.click();
    await expect(page.getByRole("heading", { name: "Доступ ограничен" })).toBeVisible();
  });

  test("a screen that did not load can be left", async ({ page, sandbox, shot }) => {
    await page.route(/SettingsHomeScreen/, (route) => route.abort());
    await openAs(page, sandbox, ANNA, "quorvel://settings");
    await expect(page.getByRole("button", { name: "Повторить" })).toBeVisible();
    await shot("screen-not-there");
    await page.getByRole("button", { name: "Назад" }).click();
    await expect(page.getByTestId("customer-home-fab")).toBeVisible();
    // Leaving must take the failed screen away entirely, along with its retry button.
    await expect(page.getByRole("button", { name: "Повторить" })).toHaveCount(0);
  });

  test("an outdated version shows the server's message and closes its live channels", async ({
    page,
    sandbox,
    shot,
  }) => {
    const channels: WebSocket[] = [];
    // Listens before the application opens, since sockets opened earlier wouldn't be reported.
    // Only addresses with "/ws/" count as live channels.
    page.on("websocket", (socket) => {
      if (socket.url().includes("/ws/")) channels.push(socket);
    });
    await openAs(page, sandbox, ANNA);
    await expect(page.getByTestId("customer-home-fab")).toBeVisible();
    const body = { code: "APP_OUTDATED", message: "Обновите приложение до версии 2" };
    // The refusal has to be ready before the event is sent, because the event is what makes the
    // page read the record again.
    await sandbox.intercept({ path: "/users/me", answer: { status: 426, body } });
    await sandbox.sendEvent({ phone: ANNA, eventCode: "risk_zone_changed" });
    await expect(page.getByRole("heading", { name: "Приложение устарело" })).toBeVisible();
    await expect(page.getByText(body.message)).toBeVisible();
    await shot("gate-outdated");
    // Sockets close some time after the screen changes, so the state is polled and not read once.
    await expect.poll(() => channels.every((channel) => channel.isClosed())).toBe(true);
  });

  test("a reload without the server keeps the session and says so", async ({
    page,
    sandbox,
    shot,
  }) => {
    await openAs(page, sandbox, ANNA);
    // Home has to be loaded once while the server is there; the reload below then has to manage
    // without it.
    await expect(page.getByTestId("customer-home-fab")).toBeVisible();
    await sandbox.goDown();
    await page.reload();
    await expect(page.getByTestId("customer-home-fab")).toBeVisible();
    await expect(page.getByTestId("offline-status-banner")).toContainText("Автономный режим");
    await shot("offline");
    await sandbox.comeBack();
    await expect(page.getByTestId("offline-status-banner")).toHaveCount(0);
  });
});
