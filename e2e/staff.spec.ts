/*
 * Binds a staff account to service notifications with a code made by the sandbox, which is typed,
 * scanned or read from a photo. Each way ends at the empty event list, "Пока нет событий", the
 * sign that the binding worked. The camera's permission is faked inside the page and its picture
 * is supplied by `holdBeforeCamera`. A refusal has to be arranged before `openAs` loads the page.
 */
import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, MARIA, test } from "./fixtures";
import { holdBeforeCamera } from "./heldPicture";
import { openAs } from "./openAs";
import { qrPicture } from "./qrPicture";

/** A wrong code is refused on purpose, and the answer to a good one is lost. */
test.use({ expectedErrors: /Failed to load resource/ });

test("staff bind their account by a typed code, read an event and unbind", async ({
  page,
  context,
  sandbox,
  shot,
}) => {
  // Set on the context and not on the page, so that it also covers the tab which an event opens.
  await context.route(/admin-demo/, (route) => route.fulfill({ body: "Админка" }));
  await openAs(page, sandbox, ANNA, "quorvel://staff-notifications");
  const code = page.getByLabel("Код привязки");
  const confirm = page.getByRole("button", { name: "Подтвердить привязку" });
  await expect(confirm).toBeDisabled();
  await shot("staff-form");

  // Eleven letters are one short of three groups of four. The twelfth enables the button, and then
  // it is the server that refuses the code.
  await code.fill("abcd-efgh-ijk");
  await expect(confirm).toBeDisabled();
  await code.fill("abcd-efgh-ijkl");
  await confirm.click();
  await expect(page.getByText("Код не подошёл или уже использован")).toBeVisible();
  await expect(code).toHaveValue("abcd-efgh-ijkl");

  const made = await sandbox.makeStaffLinkCode();
  // Typed in lower case to show that case doesn't matter.
  await code.fill(made.code.toLowerCase());
  const binding = "/users/me/staff-notifications/binding";
  // The account is bound but the page doesn't hear of it. One click must still lead to the events,
  // and not to a message that the code is already used.
  await sandbox.intercept({ method: "POST", path: binding, drop: "after" });
  await confirm.click();
  await expect(page.getByText("Пока нет событий")).toBeVisible();

  // Sent without a title or an address, so the event appears under the default title clicked
  // below, and its link does open.
  await sandbox.sendStaffEvent({ phone: ANNA, topic: "security", severity: "critical" });
  await sandbox.sendStaffEvent({
    phone: ANNA,
    topic: "payments",
    severity: "warning",
    title: "Сверка с банком разошлась на 12 400 ₽ за вчерашний день",
    description: "Три выплаты не нашли пары. Проверьте реестр до 18:00.",
    adminUrl: "https://elsewhere.example/notifications?event=1",
  });
  const unread = page.getByRole("img", { name: "Не прочитано" });
  await expect(unread).toHaveCount(2);
  await shot("staff-events");

  // This event's address is on a foreign host, so a message appears in place of a tab.
  await page.getByText("Сверка с банком").click();
  await expect(page.getByText("Некорректная ссылка на админку")).toBeVisible();
  // Waiting starts before the click, or the tab could open unnoticed.
  const opened = context.waitForEvent("page");
  await page.getByText("Новое служебное событие").click();
  expect((await opened).url()).toContain("/notifications?event=");
  await expect(unread).toHaveCount(1);

  await page.goto("/#quorvel://notifications");
  await page.getByRole("button", { name: "Служебные события" }).click();
  // Changing the fragment doesn't reload the document, so earlier screens can remain in it. The
  // last match belongs to the newest.
  await page.getByRole("button", { name: "Отключить привязку" }).last().click();
  // Without `exact`, the name would also match "Отключить привязку".
  await page.getByRole("button", { name: "Отключить", exact: true }).click();
  await expect(code.last()).toHaveValue("");
});

/**
 * An init script runs before the page's own scripts on each load, so call this before opening the
 * page. It answers for every permission, not just the camera.
 */
const refuseCamera = (page: Page) =>
  page.addInitScript(() => {
    navigator.permissions.query = async () => ({ state: "denied" }) as PermissionStatus;
  });

/** Allows the camera as if in the phone's settings, and comes back to the application. */
const allowCameraInSettings = (page: Page) =>
  page.evaluate(() => {
    // Must come before the event, which makes the application ask again. It lasts until the next
    // load, when the init script refuses anew.
    navigator.permissions.query = async () => ({ state: "granted" }) as PermissionStatus;
    document.dispatchEvent(new Event("visibilitychange"));
  });

test("a scanned code binds the account after a question", async ({ page, sandbox, shot }) => {
  await refuseCamera(page);
  await openAs(page, sandbox, MARIA, "quorvel://observer/settings");
  await holdBeforeCamera(page, qrPicture("https://elsewhere.example/menu"));
  await page.getByRole("button", { name: "Кворвел скан" }).click();
  await page.getByRole("button", { name: "Разрешить камеру" }).click();
  const refusal = page.getByText("Разрешите доступ к камере в настройках телефона.");
  await expect(refusal).toBeVisible();
  await allowCameraInSettings(page);
  await expect(refusal).toHaveCount(0);
  const warning = page.getByTestId("qr-warning");
  await expect(warning).toHaveText("Это не код Кворвела.");
  await shot("scan-warning");
  // The same code is still before the camera, but the warning isn't repeated.
  await expect(warning).toHaveCount(0);
  // Gives the scanner time to read the same picture again. Without the pause the check would pass
  // at once and prove nothing.
  await page.waitForTimeout(700);
  await expect(warning).toHaveCount(0);

  const { qr } = await sandbox.makeStaffLinkCode();
  await holdBeforeCamera(page, qrPicture(qr));
  await expect(page.getByText("Подключить служебные уведомления?")).toBeVisible();
  await shot("scan-confirm");
  await page.getByRole("button", { name: "Подтвердить привязку" }).click();
  await expect(page.getByText("Пока нет событий")).toBeVisible();

  await page.getByRole("button", { name: "Назад" }).click();
  await expect(page.getByRole("heading", { name: "Настройки" })).toBeVisible();
});

test("a code is also read from a photo, without a camera", async ({ page, sandbox, shot }) => {
  await refuseCamera(page);
  await openAs(page, sandbox, IGOR, "quorvel://perf/scan");
  await expect(page.getByRole("button", { name: "Разрешить камеру" })).toBeVisible();
  await shot("scan-refused");
  // Opens the chooser and hands over the bytes as a PNG, with no file on disk. The wait is started
  // before the click so that the chooser isn't missed.
  const choose = async (buffer: Buffer) => {
    const asked = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Выбрать фото с кодом" }).click();
    await (await asked).setFiles([{ name: "code.png", mimeType: "image/png", buffer }]);
  };
  await choose(Buffer.from("no picture"));
  await expect(page.getByText("Не удалось открыть фото.")).toBeVisible();

  const { qr } = await sandbox.makeStaffLinkCode();
  // Without "demo." the code looks like one of the working service. It must be refused without
  // being spent, because the next step binds with the same code.
  await choose(qrPicture(qr.replace("demo.", "")));
  await expect(page.getByTestId("qr-warning")).toContainText("Это код рабочего Кворвела.");
  await choose(qrPicture(qr));
  await page.getByRole("button", { name: "Подтвердить привязку" }).click();
  await expect(page.getByText("Пока нет событий")).toBeVisible();
});
