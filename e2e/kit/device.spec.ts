/*
 * Drives the kit's device page through a browser: photos, recordings, scanning, dates, a PDF and a
 * web preview. Each test opens the page anew, presses buttons by their Russian names and reads the
 * outcome from the text the page shows. The input is made here too: QR pictures are drawn, the PDF
 * is generated, and two tests answer a request with a body of their own.
 */
import { expect, type Page } from "@playwright/test";
import PDFDocument from "pdfkit";
import { holdBeforeCamera } from "../heldPicture";
import { qrPicture } from "../qrPicture";
import { test } from "../strictPage";
import { address, open } from "./page";

const press = (page: Page, name: string) => page.getByRole("button", { name }).click();

async function choose(page: Page, files: { name: string; mimeType: string; buffer: Buffer }[]) {
  // The wait starts before the press, because a chooser that opens while nobody listens is missed
  // and the test would hang until its timeout.
  const asked = page.waitForEvent("filechooser");
  await press(page, "Выбрать фото");
  await (await asked).setFiles(files);
}

test("a photo comes within its size, and its QR code can be read", async ({ page }) => {
  await open(page, "device");
  const buffer = qrPicture("https://quorvel.example/код");
  await choose(page, [{ name: "code.png", mimeType: "image/png", buffer }]);
  await expect(page.getByTestId("photo-codes")).toHaveText("https://quorvel.example/код");
  // Three digits a side means 100 to 999 pixels. A PNG went in, so the type also shows that the
  // photo was converted.
  await expect(page.getByTestId("photo-facts")).toHaveText(/^\d{3}×\d{3} image\/jpeg$/);
  // An empty list closes the chooser without a file, which the page must report as cancelled.
  await choose(page, []);
  await expect(page.getByTestId("photo-facts")).toHaveText("Отменено");
});

test("each recording has a file of its own and can be heard", async ({ page }) => {
  await open(page, "device");
  for (const notes of ["1", "2"]) {
    await press(page, "Записать");
    // Waits for a first digit other than 0, so the recording has some length before it is stopped.
    await expect(page.getByTestId("recorded-ms")).toHaveText(/^[1-9]/);
    await press(page, "Остановить");
    await expect(page.getByTestId("notes")).toHaveText(notes);
    await expect(page.getByText("Доиграло")).toBeVisible();
  }
});

test("a code before the camera is read", async ({ page }) => {
  await holdBeforeCamera(page, qrPicture("QRV-1234"));
  await open(page, "device");
  await press(page, "Сканировать");
  await expect(page.getByTestId("scanned")).toHaveText("QRV-1234");
});

test("a day and a time are chosen within their limits, or not at all", async ({ page }) => {
  await open(page, "device");
  const picker = page.getByTestId("picker");
  const choose = async (what: string, value: string, button: string) => {
    await press(page, what);
    await picker.fill(value);
    await press(page, button);
  };
  await choose("Выбрать время", "09:35", "Готово");
  await choose("Выбрать день", "2026-05-31", "Готово");
  // The cancelled 1 June must leave no trace: the text still shows 31 May, with the time from the
  // first choice.
  await choose("Выбрать день", "2026-06-01", "Отмена");
  await expect(page.getByTestId("chosen")).toHaveText("31.05.2026, 09:35:00");
  // This day lies outside the limits, so confirming it must leave the picker open.
  await choose("Выбрать день", "2026-05-01", "Готово");
  await expect(picker).toBeVisible();
});

test("a document of several pages opens and tells where it is read", async ({ page }) => {
  await open(page, "device");
  // Playwright asks the newest matching route first, so this one wins over the folder route that
  // open has set.
  await page.route(`${address}sample.pdf`, async (route) =>
    route.fulfill({ body: await twoPages(), contentType: "application/pdf" }),
  );
  // The new query makes this a full load; a change of the hash alone would keep the running page.
  await page.goto(`${address}?pdf=/sample.pdf#device`);
  await expect(page.getByTestId("pdf-state")).toHaveText("1 / 2");
  await page
    .getByTestId("pdf")
    .locator("canvas")
    .last()
    .evaluate((sheet) => sheet.scrollIntoView());
  await expect(page.getByTestId("pdf-state")).toHaveText("2 / 2");
  await page.getByTestId("pdf").screenshot({ path: "e2e/shots/kit-pdf.png" });
});

test("the browser preview shows the sandbox's page instead of the bank's", async ({ page }) => {
  await open(page, "device");
  await page.route(`${address}bank/pay/1`, (route) =>
    route.fulfill({ body: "<h1>Оплата</h1>", contentType: "text/html; charset=utf-8" }),
  );
  await press(page, "Оплатить");
  await expect(page.frameLocator("iframe").getByText("Оплата")).toBeVisible();
  await expect(page.getByText("Загружено")).toBeVisible();
});

function twoPages(): Promise<Buffer> {
  // A readable stream holds its output until someone listens for data, so attaching the listeners
  // after end() loses nothing.
  const document = new PDFDocument();
  document.fontSize(40).text("Page one").addPage().text("Page two").end();
  return new Promise((resolve) => {
    const parts: Buffer[] = [];
    document.on("data", (part: Buffer) => parts.push(part));
    document.on("end", () => resolve(Buffer.concat(parts)));
  });
}
