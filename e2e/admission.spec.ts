/*
 * Takes performers through admission to cargo work: papers with photos or a PDF, the vehicle's
 * fields, sending, and the reviewers' decision. The page plays the performer, while the sandbox
 * plays the reviewers, breaks or holds requests, and reports which ones arrived. An intercept has
 * to be set before the click whose request it should catch, and a held request goes on only after
 * letGo. One document can be opened over another, so submit and photograph work on the last match
 * on the page. Several tests reload the page to check what the phone keeps.
 */
import { writeFile } from "node:fs/promises";
import type { Page } from "@playwright/test";
import { ANNA, expect, IGOR, isOnPhone, SVETLANA, test } from "./fixtures";
import { enlargeType } from "./largeType";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

/**
 * The bare link goes to openAs; for page.goto it needs "/#" in front.
 */
const linkTo = (subcategoryId: string) => `quorvel://perf/cargo-admission/${subcategoryId}`;
const documentPath = { method: "POST", path: "/users/me/performer/documents" };
/**
 * Taken from the clock so that the policies' last days stay in the future whenever the tests run.
 */
const nextYear = new Date().getFullYear() + 1;

const open = (page: Page, kind: string) =>
  page.getByTestId(`cargo-document-${kind}`).getByRole("button").click();

/** The save button of the uppermost document: others may lie open below it. */
const submit = (page: Page) => page.getByTestId("document-submit").last();

/**
 * Waits after each shot until the side's button offers to take it again, so the next side starts
 * from a finished photo. It can't serve where an upload is meant to fail; the test of a weak line
 * clicks through the camera itself.
 */
async function photograph(page: Page, ...sides: string[]) {
  for (const side of sides) {
    const button = page.getByTestId(`document-capture-${side}`).last();
    await button.click();
    await page.getByTestId("camera-shutter").click();
    await expect(button).toHaveText("Переснять");
  }
}

/**
 * Fills the fields in the order of the object's keys, replacing what they held. The keys are the
 * last part of the fields' test ids.
 */
async function type(page: Page, values: Record<string, string>) {
  for (const [field, value] of Object.entries(values)) {
    await page.getByTestId(`cargo-field-${field}`).fill(value);
  }
}

/**
 * A single blank page of 300 by 400 points. There is no cross-reference table, so a reader has to
 * find the objects by scanning the text.
 */
const page1 = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 400]>>endobj
trailer<</Root 1 0 R>>`;

const policy = { name: "Полис.pdf", mimeType: "application/pdf", buffer: Buffer.from(page1) };

/**
 * The file chooser is awaited only after the click but listened for before it, or its event could
 * be missed. A string is taken as a path on the disk, and the default is the small file held in
 * memory.
 */
async function pickPdf(page: Page, file: typeof policy | string = policy) {
  const asked = page.waitForEvent("filechooser");
  await page.getByTestId("document-upload-pdf").click();
  await (await asked).setFiles(file);
}

test("an entrepreneur is admitted with a truck, and takes a cargo with it", async ({
  page,
  sandbox,
  shot,
}) => {
  // Triples the time limit, as this test goes all the way from an empty form to an accepted task.
  test.slow();
  await openAs(page, sandbox, IGOR, linkTo("CARGO_TRUCK"));
  await expect(page.getByText("Подайте заявку")).toBeVisible();
  await shot("admission-start");
  // This bar names the next missing step. Its text moves on as the papers and fields are filled
  // in, so the checks of it below depend on the order of the steps.
  const gate = page.getByTestId("cargo-admission-gate");
  const send = page.getByRole("button", { name: "Отправить заявку на проверку" });
  await expect(gate).toContainText("СТС: загрузите документ.");

  // Photos of a vehicle take its plate from its registration, which has to come first.
  await open(page, "vehicle_photo");
  await expect(page.getByText(/Сначала загрузите СТС/)).toBeVisible();
  await shot("admission-vehicle-first");
  // Opens the registration on top of the vehicle's photos. Saving it uncovers them again, so the
  // three photos taken later belong to the vehicle without another call of open.
  await page.getByRole("button", { name: "Загрузить документ" }).click();
  await expect(page.getByTestId("document-plate")).toBeVisible();
  await shot("admission-registration-empty");
  await photograph(page, "front", "back");
  await page.getByTestId("document-plate").fill("a123b");
  await page.getByTestId("document-plate").press("Enter");
  await expect(page.getByText("Госномер в формате А123ВС69")).toBeVisible();
  await expect(submit(page)).toBeDisabled();
  // Latin letters become the Cyrillic ones that look alike, and the region is set apart: "a123
  // bc69" turns into "А123ВС 69". The earlier "a123b" is too short for that and brings up the
  // format.
  await page.getByTestId("document-plate").fill("a123 bc69");
  await page.getByTestId("document-plate").press("Enter");
  await expect(page.getByTestId("document-plate")).toHaveValue("А123ВС 69");
  await shot("admission-registration");
  await submit(page).click();
  await photograph(page, "front", "back", "third");
  await shot("admission-vehicle");
  await submit(page).click();

  await open(page, "osago");
  await expect(page.getByTestId("document-valid-until")).toBeVisible();
  await shot("admission-policy-empty");
  await pickPdf(page);
  await expect(page.getByText("PDF загружен. Сохраните документ.")).toBeVisible();
  // Typed as digits alone; the field adds the dots, so 3112 and the year read as 31.12 and the
  // year.
  await page.getByTestId("document-valid-until").fill(`3112${nextYear}`);
  await shot("admission-policy");
  await submit(page).click();

  await expect(gate).toContainText("Укажите серию и номер прав — 10 цифр.");
  // Pressing the bar has to scroll to the field it complains about.
  await gate.click();
  await expect(page.getByTestId("cargo-field-driverLicense")).toBeInViewport();
  await type(page, { driverLicense: "6912345678", make: "КамАЗ", bodyType: "Фургон" });
  await type(page, { capacityTonnes: "5,5", volumeM3: "32" });
  // A rented truck needs the details of its contract: the bar asks for the number and counts one
  // step more. Going back to ownership drops both demands, so the form can be sent without them.
  await page.getByRole("radio", { name: "Аренда" }).click();
  await expect(gate).toContainText("Укажите номер договора-основания. · ещё 1");
  await shot("admission-form");
  await page.getByRole("radio", { name: "Собственность", exact: true }).click();
  await send.click();
  const ok = page.getByRole("dialog").getByRole("button", { name: "ОК" });
  await expect(page.getByRole("dialog")).toContainText("Данные войдут в накладную");
  await ok.click();
  await expect(page.getByText("Заявка отправлена. Дождитесь результата")).toBeVisible();
  await shot("admission-pending");
  // While the papers are being checked, they can be looked at but not replaced: the PDF is shown,
  // and there is no save button.
  await open(page, "osago");
  await expect(page.getByText(/Документ отправлен на проверку/)).toBeVisible();
  await expect(submit(page)).toHaveCount(0);
  await expect(page.getByTestId("pdf-pages")).toBeVisible();
  await shot("admission-policy-pending");
  await page.getByTestId("document-upload-back").click();

  // The decision is made while the form is open, and the page has to show it without a reload.
  await sandbox.reviewAdmission({ phone: IGOR, subcategoryId: "CARGO_TRUCK", approved: true });
  await expect(page.getByText(/Вы допущены к задачам в категории «Грузовик»/)).toBeVisible();
  await expect(page.getByRole("button", { name: "Заявка проверена" })).toBeDisabled();
  await shot("admission-approved");

  const { taskId } = await sandbox.addTask({
    customer: ANNA,
    withRoute: true,
    fields: { subcategoryId: null },
  });
  await page.goto(`/#quorvel://perf/tasks/${taskId}`);
  // The choice joins the make and the plate given in the application, with no space before the
  // region.
  await page.getByRole("radio", { name: "КамАЗ, А123ВС69" }).click();
  await page.getByTestId("cargo-vehicle-confirm").click();
  await page.getByTestId("perf-task-detail-accept").click();
  await page.getByRole("dialog").getByRole("button", { name: "Принять", exact: true }).click();
  // Asks the server's record repeatedly, because the click returns before the acceptance is
  // stored.
  await expect.poll(async () => (await sandbox.task({ taskId })).record.status).toBe("accepted");
});

test("papers that the reviewers refuse are photographed again, and the rest stays", async ({
  page,
  sandbox,
  shot,
}) => {
  // Igor already has an approved application for this category, as the test of a weak line shows
  // before it changes anything. The reviews below therefore spoil existing papers instead of
  // adding the first ones.
  const van = { phone: IGOR, subcategoryId: "CARGO_GAZELLE" } as const;
  await sandbox.reviewDocument({
    ...van,
    kind: "vehicle_registration",
    status: "rejected",
    reasonCode: "plate_unreadable",
  });
  await sandbox.reviewDocument({
    ...van,
    kind: "osago",
    status: "expired",
    validUntil: "2026-01-31",
  });
  const reason = "На фото СТС не читается госномер. Снимите документ без бликов.";
  await sandbox.reviewAdmission({ ...van, approved: false, reason });
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  await expect(page.getByText(reason)).toBeVisible();
  await shot("admission-rejected");
  const gate = page.getByTestId("cargo-admission-gate");
  await expect(gate).toContainText("СТС: документ отклонён — загрузите исправленный.");

  await open(page, "vehicle_registration");
  await expect(page.getByRole("heading", { name: "Нужна замена" })).toBeVisible();
  await shot("admission-registration-rejected");
  await expect(submit(page)).toBeDisabled();
  // One new side is enough. The request names the document it replaces and carries the plate,
  // though nobody typed it here.
  await photograph(page, "front");
  await submit(page).click();
  await expect(gate).toContainText("ОСАГО: срок действия истёк");
  const { items } = await sandbox.requests(documentPath);
  // Comparing the whole list also proves that saving sent a single request.
  expect(items.map(({ body }) => body)).toEqual([
    {
      kind: "vehicle_registration",
      subcategoryId: "CARGO_GAZELLE",
      sourceDocumentId: expect.any(String),
      s3Key: expect.any(String),
      vehiclePlate: "А214КМ69",
    },
  ]);

  await open(page, "osago");
  await shot("admission-policy-expired");
  // For this expired policy a new last day is enough to save it; no photo or PDF is added.
  await page.getByTestId("document-valid-until").fill(`3112${nextYear}`);
  await submit(page).click();
  await page.getByRole("button", { name: "Отправить заявку на проверку" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "ОК" }).click();
  await expect(page.getByText("Мы проверяем вашу заявку.")).toBeInViewport();
  await shot("admission-pending-again");
});

test("a performer who isn't an entrepreneur is led to becoming one", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, SVETLANA, linkTo("CARGO_KMU"));
  await expect(page.getByText(/Перевозить грузы по закону может только ИП/)).toBeVisible();
  // Checked once the explanation is visible, so the absence of the papers isn't just a page that
  // hasn't loaded.
  await expect(page.getByTestId("cargo-document-osago")).toHaveCount(0);
  await shot("admission-entrepreneurs-only");
  await page.getByTestId("cargo-admission-become-ip").click();
  await expect(page.getByText("Что изменится")).toBeVisible();
});

test("a weak line loses neither photos nor words", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  await expect(page.getByRole("button", { name: "Заявка проверена" })).toBeDisabled();
  await open(page, "driver_license");
  const upload = { path: "/objects/*", method: "PUT" };
  // Two failures are one for each side. A single press of the retry button then has to send both
  // photos again, which gives the statuses 500, 500, 200, 200.
  await sandbox.intercept({ ...upload, times: 2, answer: { status: 500 } });
  for (const side of ["front", "back"]) {
    await page.getByTestId(`document-capture-${side}`).click();
    await page.getByTestId("camera-shutter").click();
    await expect(page.getByText("Не удалось загрузить фото. Попробуйте ещё раз")).toBeVisible();
  }
  await shot("admission-photo-lost");
  await page.getByRole("button", { name: "Повторить" }).click();
  await expect(submit(page)).toBeEnabled();
  expect((await sandbox.requests(upload)).items.map(({ status }) => status)).toEqual([
    500, 500, 200, 200,
  ]);

  // An answer that comes late doesn't close the form that is open by then.
  await sandbox.intercept({ ...documentPath, held: true });
  // The request is held, so going back meets a save that is still running and the app asks first.
  // Leaving doesn't stop it: the licence counts as uploaded at the end.
  await submit(page).click();
  await page.getByTestId("document-upload-back").click();
  await expect(page.getByRole("dialog")).toContainText("Документ ещё сохраняется");
  await page.getByRole("dialog").getByRole("button", { name: "Выйти" }).click();
  await open(page, "vehicle_photo");
  const heading = page.getByRole("heading", { name: "Три ракурса" });
  await expect(heading).toBeVisible();
  await sandbox.letGo();
  // The answer has to be recorded before the heading is checked again; otherwise the check could
  // pass while nothing had come yet.
  await expect
    .poll(async () => (await sandbox.requests(documentPath)).items.map(({ status }) => status))
    .toEqual([200]);
  await expect(heading).toBeVisible();
  await page.getByTestId("document-upload-back").click();
  await expect(page.getByTestId("cargo-document-driver_license")).toContainText("Загружен");

  const vehicle = { method: "PATCH", path: "/users/me/performer/admissions/:id/vehicle" };
  const send = page.getByRole("button", { name: "Отправить заявку на проверку" });
  const ok = page.getByRole("dialog").getByRole("button", { name: "ОК" });
  await type(page, { make: "ГАЗель Бизнес" });
  // The phone ends the application before the form is sent.
  await page.reload();
  await page.goto(`/#${linkTo("CARGO_GAZELLE")}`);
  await expect(page.getByTestId("cargo-field-make")).toHaveValue("ГАЗель Бизнес");
  // Dropped before it reaches the server, so nothing is saved: the failure is reported, and the
  // typed make has to stay in the form.
  await sandbox.intercept({ ...vehicle, drop: "before" });
  await send.click();
  await expect(page.getByRole("dialog")).toContainText("Не удалось сохранить");
  await ok.click();
  await expect(page.getByTestId("cargo-field-make")).toHaveValue("ГАЗель Бизнес");

  // What is typed while the form is being sent stays as an edit for the next time.
  // If only the answer got lost, no failure is reported.
  await sandbox.intercept({ ...vehicle, held: true, drop: "after" });
  await send.click();
  // Typed between the click and letGo, so it is not part of what was sent. The late success must
  // not overwrite it with the older value.
  await type(page, { bodyType: "Борт" });
  await sandbox.letGo();
  await expect(page.getByRole("dialog")).toContainText("Заявка на проверке");
  await ok.click();
  await expect(page.getByTestId("cargo-field-bodyType")).toHaveValue("Борт");
  await expect(page.getByTestId("cargo-field-make")).toHaveValue("ГАЗель Бизнес");
});

test("going back keeps what was typed, and asks before photos go", async ({
  page,
  sandbox,
  shot,
}) => {
  await openAs(page, sandbox, IGOR, linkTo("CARGO_TRUCK"));
  await type(page, { make: "КамАЗ", capacityTonnes: "5,5" });
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  // Drafts belong to their category: the make typed for the truck must not turn up in this form,
  // and must be there on the return.
  await page.goto(`/#${linkTo("CARGO_KMU")}`);
  await expect(page.getByTestId("cargo-field-make")).toHaveValue("");
  await page.getByRole("button", { name: "Назад", exact: true }).click();
  await page.goto(`/#${linkTo("CARGO_TRUCK")}`);
  await expect(page.getByTestId("cargo-field-make")).toHaveValue("КамАЗ");
  // The comma typed in "5,5" comes back from the draft as a point.
  await expect(page.getByTestId("cargo-field-capacityTonnes")).toHaveValue("5.5");

  await open(page, "vehicle_registration");
  const plate = page.getByTestId("document-plate");
  await plate.fill("А123ВС 69");
  await photograph(page, "front");
  const question = page.getByRole("dialog", { name: "Выйти без сохранения?" });
  // The browser's own way back has to ask the same question as the button on the screen.
  await page.goBack();
  await expect(question).toBeVisible();
  await shot("admission-leave-photos");
  await question.getByRole("button", { name: "Отмена" }).click();
  await expect(question).toHaveCount(0);
  // Only the back is photographed after the cancelled exit; the save button is enabled because the
  // front was kept.
  await photograph(page, "back");
  await expect(submit(page)).toBeEnabled();
  await page.getByTestId("document-upload-back").click();
  await question.getByRole("button", { name: "Выйти" }).click();
  await open(page, "vehicle_registration");
  // Leaving throws away the photos but not the plate. With no photo left to lose, the next way
  // back passes without a question.
  await expect(plate).toHaveValue("А123ВС 69");
  await expect(page.getByTestId("document-capture-front")).toHaveText("Сфотографировать");
  await page.goBack();
  await expect(page.getByText("Подайте заявку")).toBeVisible();
});

test("a renewed policy's last day goes with its photo, not with the old one", async ({
  page,
  sandbox,
}) => {
  const policy = { phone: IGOR, subcategoryId: "CARGO_GAZELLE", kind: "osago" } as const;
  // Forty-five days ahead, a day being 86_400_000 milliseconds. The first ten characters of the
  // ISO form are the date in UTC.
  const soon = new Date(Date.now() + 45 * 86_400_000).toISOString().slice(0, 10);
  await sandbox.reviewDocument({ ...policy, status: "approved", validUntil: soon });
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  await open(page, "osago");
  const lastDay = page.getByTestId("document-valid-until");
  // Turns the order of the parts round for the screen: "2027-03-15" becomes "15.03.2027".
  const old = soon.split("-").reverse().join(".");
  await expect(lastDay).toHaveValue(old);
  await page.getByTestId("document-capture-front").click();
  await page.getByTestId("camera-shutter").click();
  await expect(lastDay).toHaveValue("");
  await lastDay.fill(`3112${nextYear}`);
  await expect(submit(page)).toBeEnabled();
  // The phone ends the application, and the photo is gone.
  await page.reload();
  await page.goto(`/#${linkTo("CARGO_GAZELLE")}`);
  await open(page, "osago");
  // The day typed for the new photo goes with it, and the saved policy's own day returns. Nothing
  // differs from what is saved then, so there is nothing to send.
  await expect(lastDay).toHaveValue(old);
  await expect(submit(page)).toBeDisabled();
});

test("a failed refresh keeps no application from being sent", async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  await type(page, { make: "ГАЗель Бизнес" });
  const send = page.getByRole("button", { name: "Отправить заявку на проверку" });
  await expect(send).toBeEnabled();
  const read = { method: "GET", path: "/users/me/performer/*" };
  // Only reads fail, and often enough to outlast repeated tries; the requests that send the
  // application still pass.
  await sandbox.intercept({ ...read, times: 99, answer: { status: 503 } });
  // The event makes the app read its data again, so it has to come after the intercept.
  await sandbox.sendEvent({ phone: IGOR, eventCode: "performer_document_expiring" });
  await expect(page.getByText("Данные не обновились")).toBeVisible();
  await shot("admission-not-refreshed");
  await send.click();
  await expect(page.getByRole("dialog")).toContainText("Заявка на проверке");
});

test("a policy is a PDF of limited size, whose expired address is asked for again", {
  tag: "@browser",
}, async ({ page, sandbox, shot }) => {
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  await open(page, "osago");
  // On a busy machine, so many bytes take too long to reach the browser by any way but the disk.
  const large = test.info().outputPath("large.pdf");
  // One byte more than 10 MiB, 10 485 761 bytes in all. The content is only zeros, yet the
  // complaint is about the size.
  await writeFile(large, Buffer.alloc(10 * 1024 * 1024 + 1));
  await pickPdf(page, large);
  await expect(page.getByText("PDF должен быть не больше 10 МБ.")).toBeVisible();
  await expect(submit(page)).toBeDisabled();
  const lastDay = page.getByTestId("document-valid-until");
  await lastDay.fill(`3112${nextYear}`);
  // The refused file left nothing to lose, so going back asks no question, and the typed day is
  // kept.
  await page.getByTestId("document-upload-back").click();
  await open(page, "osago");
  await expect(lastDay).toHaveValue(`31.12.${nextYear}`);
  await pickPdf(page);
  await submit(page).click();
  // Limited to GET so that uploads pass. The failures last until clearIntercepts, so the button
  // that asks for new addresses stays until the test presses it.
  await sandbox.intercept({ method: "GET", path: "/objects/*", times: 9, answer: { status: 403 } });
  await open(page, "osago");
  const again = page.getByRole("button", { name: "Обновить фотографии и PDF" });
  await expect(again).toBeVisible();
  await sandbox.clearIntercepts();
  await again.click();
  await expect(page.getByTestId("pdf-pages").locator("canvas").first()).toBeVisible();
  await expect(again).toHaveCount(0);
  await shot("admission-policy-saved");
});

test("a small phone with large type has room for it", async ({ page, sandbox, shot }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  const van = { phone: IGOR, subcategoryId: "CARGO_GAZELLE" } as const;
  await sandbox.reviewDocument({ ...van, kind: "osago", status: "rejected" });
  await openAs(page, sandbox, IGOR, linkTo("CARGO_GAZELLE"));
  const gate = page.getByTestId("cargo-admission-gate");
  await expect(gate).toBeVisible();
  await shot("admission-320");
  await enlargeType(page);
  await shot("admission-320-large");
  // Measured only off the phone. The window is 640 high, so more than 320 is over half of it.
  if (!isOnPhone) {
    // The bar with the missing step and the button leaves half of the screen to the form.
    const content = await page.getByTestId("cargo-admission-content").boundingBox();
    expect(content?.height).toBeGreaterThan(320);
  }
  // With large type the bar must still bring the rejected policy's button into view.
  await gate.click();
  await expect(page.getByTestId("cargo-document-osago").getByRole("button")).toBeInViewport();
  await shot("admission-320-large-gate");
  await page.getByLabel("Марка машины").scrollIntoViewIfNeeded();
  await shot("admission-320-large-form");
  for (const kind of ["driver_license", "vehicle_photo", "osago"]) {
    await page.goto(`/#quorvel://perf/documents/CARGO_GAZELLE/${kind}`);
    // Waiting for the save button makes sure that the document's screen is drawn before it is
    // captured.
    await expect(submit(page)).toBeVisible();
    await shot(`admission-320-${kind}`);
    await enlargeType(page);
    await shot(`admission-320-${kind}-large`);
  }
});
