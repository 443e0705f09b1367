/*
 * Follows a performer through the profile's screens for kinds of work, for access to difficult
 * work and for the home point. The tests change the record in the sandbox behind the application's
 * back, and lose, refuse or hold chosen answers, to see that what the user entered survives. Where
 * a screen alone can't prove the result, they read the sandbox's requests or the person's record.
 * An interception has to be in place before the click that sends the request.
 */
import type { Page } from "@playwright/test";
import type { MeResponse } from "@quorvel/contract";
import type { Control } from "../apps/sandbox/src/control";
import { expect, TIMUR, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";
import { tapTwice } from "./tapTwice";

/** Some answers are refused or lost here, which the browser reports. */
test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const PROFILE = "quorvel://perf/profile";
const CHOICE = "/users/me/performer-profile/categories";
const ACCESS = "/users/me/subcategory-access";

const title = (page: Page, name: string) => page.getByRole("heading", { name, exact: true });
const ticked = (page: Page, code: string) => page.getByTestId(`perf-categories-toggle-${code}`);

/**
 * Takes three pictures: at the usual width, at 320 pixels, and at 320 with large type. Only the
 * size of the window is set back afterwards.
 */
async function look(page: Page, shot: (name: string) => Promise<void>, name: string) {
  await shot(name);
  await page.setViewportSize({ width: 320, height: 640 });
  await shot(`${name}-narrow`);
  await enlargeType(page);
  await shot(`${name}-large`);
  await page.setViewportSize({ width: 390, height: 844 });
}

/** Changes a person's record, and sends an event that makes the application read it again. */
async function changeRecord(sandbox: Control, me: Partial<MeResponse>) {
  // The record is changed before the event is sent. The other way round, the application could
  // read the old record and have no reason to read it again.
  await sandbox.changePerson({ phone: TIMUR, me });
  await sandbox.sendEvent({ phone: TIMUR, eventCode: "risk_zone_changed" });
}

test("ticks stay until they are saved, and a late answer closes no other screen", async ({
  page,
  sandbox,
  shot,
}) => {
  await sandbox.changePerson({ phone: TIMUR, me: { performerCategories: ["CLEAN", "LOAD"] } });
  await openAs(page, sandbox, TIMUR, PROFILE);
  await page.getByTestId("perf-profile-categories").click();
  const save = page.getByTestId("perf-categories-save");
  await expect(ticked(page, "LOAD")).toBeChecked();
  await expect(save).toBeDisabled();
  await ticked(page, "LOAD").click();
  await expect(save).toBeEnabled();
  // Taking a tick away and putting it back leads to the saved choice again, so there is nothing to
  // save. The button depends on the difference, not on whether something was touched.
  await ticked(page, "LOAD").click();
  await expect(save).toBeDisabled();
  await ticked(page, "COURIER").click();
  // OTHER comes from the server while COURIER is ticked only on this screen. The refresh must
  // bring in the first without losing the second.
  await changeRecord(sandbox, { performerCategories: ["CLEAN", "LOAD", "OTHER"] });
  await expect(ticked(page, "OTHER")).toBeChecked();
  await expect(ticked(page, "COURIER")).toBeChecked();
  await look(page, shot, "categories");

  // The choice is lost before it reaches the server. The dialog is closed and the same button
  // pressed again, with no tick set anew.
  await sandbox.intercept({ path: CHOICE, drop: "before", times: 2 });
  await save.click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  // The answer is held until the user is on the settings screen. A successful save normally closes
  // the list of categories, and a late one must not close whatever is open by then.
  await sandbox.intercept({ path: CHOICE, held: true });
  await save.click();
  await expect(save).toHaveAccessibleName("Сохраняем…");
  await page.getByTestId("perf-categories-back").click();
  await page.getByTestId("perf-profile-settings").click();
  await sandbox.letGo();
  // Waits until the held request is answered. The order in the list counts here: CLEAN and OTHER
  // come from the refreshed record, and LOAD and COURIER, which were ticked by hand, follow them.
  await expect
    .poll(async () => (await sandbox.requests({ path: CHOICE })).items.at(-1))
    .toEqual(
      expect.objectContaining({
        status: 200,
        body: { categories: ["CLEAN", "OTHER", "LOAD", "COURIER"] },
      }),
    );
  await expect(title(page, "Настройки")).toBeVisible();
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.getByTestId("perf-profile-categories").click();
  await expect(ticked(page, "COURIER")).toBeChecked();
  await ticked(page, "COURIER").click();
  // A save goes back one screen. If the second tap counted too, the user could end up beyond the
  // profile.
  await tapTwice(save);
  await expect(title(page, "Профиль")).toBeVisible();
});

test("access to difficult work: from the passport through trial tasks to full access and back", async ({
  page,
  sandbox,
  shot,
}) => {
  // Changes the access in the sandbox. After each call the test moves to another screen before it
  // looks for the new state.
  const access = (fields: object) =>
    sandbox.changeAccess({ phone: TIMUR, subcategoryId: "REPAIR_PRO", fields });
  const pro = page.getByTestId("perf-categories-subcat-REPAIR_PRO");
  await openAs(page, sandbox, TIMUR, PROFILE);
  await page.getByTestId("perf-profile-categories").click();
  await expect(pro).toContainText("Сначала подтвердите личность");
  await shot("categories-newcomer");
  await page.getByTestId("perf-categories-identity").click();
  await expect(title(page, "Подтверждение личности")).toBeVisible();
  await changeRecord(sandbox, { identityVerifiedAt: "2026-03-02T09:00:00.000Z" });
  await page.getByRole("button", { name: "Назад", exact: true }).click();

  await pro.click();
  const submit = page.getByTestId("pro-declare-submit");
  const description = page.getByTestId("pro-declare-description");
  const tool = page.getByTestId("pro-declare-tool-input");
  await page.getByTestId("pro-declare-experience").click();
  await description.fill("  ");
  await expect(submit).toBeDisabled();
  await description.fill(" Меняю смесители ");
  await description.fill("а".repeat(501));
  // 501 characters are too many, and such a text is turned down as a whole. The field keeps what
  // it had instead of a shortened text.
  await expect(description).toHaveValue(" Меняю смесители ");
  for (const name of ["Ключ", "Перфоратор"]) {
    await tool.fill(name);
    await page.getByTestId("pro-declare-tool-add").click();
  }
  // Removes "Ключ", the first of the two, so "Перфоратор" and the tool typed next are what the
  // application must list.
  await page.getByTestId("pro-declare-tool-remove-0").click();
  // The last tool is typed, but its "add" button isn't pressed.
  await tool.fill("Мультиметр ");
  await look(page, shot, "pro-declare");
  // The message is just "…", so the words on the screen must be chosen by the code.
  const refusal = { code: "IDENTITY_NOT_VERIFIED", message: "…" };
  await sandbox.intercept({ method: "POST", path: ACCESS, answer: { status: 403, body: refusal } });
  await submit.click();
  await expect(page.getByTestId("pro-declare-error")).toHaveText("Сначала подтвердите личность.");
  // The application arrives, but its answer is lost. The list of applications shows it.
  await sandbox.intercept({ method: "POST", path: ACCESS, drop: "after", times: 2 });
  await submit.click();
  await expect(title(page, "Заявка подана")).toBeVisible();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(page.getByText("Инструменты: Перфоратор, Мультиметр")).toBeVisible();
  await shot("pro-declared");

  // Each row has the change of access, the words then expected in the list, and the heading of the
  // status screen. One passed trial, for example, must show as 1/2 in both places.
  const steps = [
    [{ phase: "trial", trialsPassed: 1 }, "Trial-режим: 1/2 задач", "Trial: 1/2 задач выполнено"],
    [{ phase: "full" }, "Допущен", "Полный доступ"],
  ] as const;
  for (const [fields, word, head] of steps) {
    await access(fields);
    // Each round starts and ends on the status screen, so the next round, and the step after the
    // loop, can begin with its back button.
    await page.getByTestId("pro-status-back").click();
    await expect(pro).toContainText(word);
    await pro.click();
    await expect(title(page, head)).toBeVisible();
  }
  await look(page, shot, "pro-full");
  await page.getByTestId("pro-status-back").click();
  await access({ revokedAt: "2026-03-02T09:00:00.000Z" });
  await page.getByTestId("perf-categories-back").click();
  await page.getByTestId("perf-profile-categories").click();
  await expect(pro).toContainText("Допуск отозван");
  // After access is taken away, the same row leads to the application form again and not to a
  // status.
  await pro.click();

  await page.getByTestId("pro-declare-experience").click();
  await description.fill("Снова");
  // The new application shows even while the list of applications is still loading.
  await sandbox.intercept({ method: "GET", path: ACCESS, held: true });
  await submit.click();
  await expect(title(page, "Заявка подана")).toBeVisible();
  await sandbox.letGo();
});

test("a home point is set on the map, with or without an address", async ({
  page,
  sandbox,
  shot,
}) => {
  // Reads the point that the sandbox has stored, which tells a real save from one that only looks
  // done on the screen.
  const home = async () => (await sandbox.person({ phone: TIMUR })).me.homeLocation;
  const saved = { latitude: 56.862, longitude: 35.912 };
  await sandbox.changePerson({ phone: TIMUR, me: { homeLocation: saved } });
  await openAs(page, sandbox, TIMUR, PROFILE);
  await page.getByTestId("perf-profile-home-location").click();
  await expect(page.getByText(/^Тверь, наб\./)).toBeVisible();
  await page.getByTestId("perf-home-zoom-in").click();
  await look(page, shot, "home-point");

  // No address can be found for the new point. That must not keep the user from confirming it.
  await sandbox.intercept({
    path: "/addresses/reverse-geocode",
    answer: { status: 503 },
    times: 9,
  });
  await page.getByTestId("perf-home-locate").click();
  await expect(page.getByText("Адреса здесь нет — это нормально.")).toBeVisible();
  await sandbox.intercept({ path: "/users/me/settings", drop: "before" });
  await page.getByTestId("perf-home-confirm").click();
  await expect(page.getByText("Не удалось сохранить. Попробуйте ещё раз.")).toBeVisible();
  await shot("home-point-failed");
  // The failed save left the old point in place, so the next press has to send the new one again.
  expect(await home()).toEqual(saved);
  await tapTwice(page.getByTestId("perf-home-confirm"));
  await expect(title(page, "Профиль")).toBeVisible();
  // A missing point becomes 0, 0, which fails the comparisons below with plain numbers.
  const { latitude = 0, longitude = 0 } = (await home()) ?? {};
  // The map rounds positions to whole pixels.
  expect(latitude).toBeCloseTo(56.8587, 3);
  // Three digits allow a difference of less than 0.0005 degrees, so a longitude from about 35.9171
  // to 35.9181 passes.
  expect(longitude).toBeCloseTo(35.9176, 3);
});
