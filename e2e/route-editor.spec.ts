/*
 * Drives the customer's create form through routes and photo uploads. Most tests seed a draft
 * through openForm, work the controls, and judge the result both on screen and in the draft that
 * keptDraft returns. In the photo tests sandbox.intercept decides how the upload ends, so it has
 * to be in place before choosePhoto runs. An upload held there stays pending until sandbox.letGo.
 */
import type { Locator, Page } from "@playwright/test";
import type { RoutePointDraft } from "#/screens/customer/create/route/routePoints";
import { expect, test } from "./fixtures";
import { keptDraft } from "./keptDraft";
import { enlargeType } from "./largeType";
import { openForm } from "./openForm";
import { COURIER } from "./sampleDrafts";
import { tapTwice } from "./tapTwice";

/** The browser reports the missing business profile of a private customer. */
test.use({ expectedErrors: /Failed to load resource/ });

/**
 * The numbers in these names are positions counted from 0, not point keys. After a move or a
 * removal the same name reaches another point: at the end of the first test toggle-7 belongs to
 * point-9.
 */
const part = (page: Page, name: string) => page.getByTestId(`cust-create-route-${name}`);

/**
 * A blank unloading point. The fields come last in the spread, so whatever a caller passes wins
 * over the blanks.
 */
const point = (key: string, fields: Partial<RoutePointDraft> = {}): RoutePointDraft => ({
  key,
  operation: "dropoff",
  address: "",
  location: null,
  title: "",
  instructions: "",
  briefPhotos: [],
  briefPhotoUris: {},
  cargoDescription: "",
  contactName: "",
  contactPhone: "",
  windowFrom: "",
  windowTo: "",
  ...fields,
});

const STREETS = ["Советская", "Трёхсвятская", "наб. Афанасия Никитина", "Горького", "Победы"];

/**
 * Positions 0 and 1 load, the other eight unload. The streets repeat after five, so position 7
 * gets STREETS[2] and house 10. It is also the one point without a location.
 */
const tenPoints = Array.from({ length: 10 }, (_, at) =>
  point(`point-${at}`, {
    operation: at < 2 ? "pickup" : "dropoff",
    address: `Тверь, ${STREETS[at % STREETS.length]}, ${at + 3}`,
    location: at === 7 ? null : { lat: 56.85 + at * 0.004, lng: 35.9 + (at % 3) * 0.02 },
    title: at < 2 ? "Плитка" : "",
    instructions: at % 2 ? "Разгрузить у вторых ворот" : "",
  }),
);

const cargo = { category: "CARGO", subcategoryId: "CARGO_GAZELLE" };
const place = { pinnedPoint: { lat: 56.8587, lng: 35.9176 }, addressInput: "Тверь, Советская, 3" };

test("ten points can be read at a glance, moved and removed", async ({ page, sandbox, shot }) => {
  await openForm(page, sandbox, { ...cargo, ...place, routePoints: tenPoints });
  await expect(page.getByText("Больше 10 точек в одном заказе не ставим.")).toBeVisible();
  // At ten points the button is gone from the page, not just disabled. The last step of this test
  // expects it back once nine are left.
  await expect(part(page, "add")).toHaveCount(0);
  await part(page, "op-1-pickup").scrollIntoViewIfNeeded();
  await shot("route-open");

  // The cards start open, so one click on each header folds them all.
  for (let at = 0; at < 10; at += 1) await part(page, `toggle-${at}`).click();
  await part(page, "toggle-4").scrollIntoViewIfNeeded();
  await shot("route-collapsed");
  await page.setViewportSize({ width: 320, height: 640 });
  await shot("route-collapsed-narrow");
  // Only position 8 is opened again. One open card among folded ones shows whether that state
  // travels with the point.
  await part(page, "toggle-8").click();

  // point-8 goes from position 8 to 9 and point-9 takes its place. Removing position 1 then shifts
  // both up by one, so point-9 ends at 7 and point-8, still open, at 8.
  await part(page, "down-8").click();
  await part(page, "remove-1").click();
  const { routePoints = [] } = await keptDraft(page);
  const keys = routePoints.map(({ key }) => Number(key.slice("point-".length)));
  expect(keys).toEqual([0, 2, 3, 4, 5, 6, 7, 9, 8]);
  const isOpen = (at: number) => part(page, `toggle-${at}`).getAttribute("aria-expanded");
  expect([await isOpen(7), await isOpen(8)], "a moved card stays as it was").toEqual([
    "false",
    "true",
  ]);
  await expect(part(page, "add")).toBeVisible();
});

test("large type on a narrow phone leaves every control in reach", async ({
  page,
  sandbox,
  shot,
}) => {
  // The size is set before the form opens, so the form is laid out for the narrow screen from the
  // start.
  await page.setViewportSize({ width: 320, height: 640 });
  await openForm(page, sandbox, { ...cargo, ...place, routePoints: tenPoints.slice(0, 3) });
  await part(page, "toggle-0").click();
  await part(page, "toggle-1").click();
  await enlargeType(page);
  await part(page, "toggle-1").scrollIntoViewIfNeeded();
  await shot("route-large");
  // These controls belong to the last card, the one left open. A ratio of 1 demands the whole
  // control inside the viewport, so a button cut off at the side fails even after scrolling.
  for (const name of ["up-2", "remove-2", "toggle-2"]) {
    await part(page, name).scrollIntoViewIfNeeded();
    await expect(part(page, name)).toBeInViewport({ ratio: 1 });
  }
});

test("two batches from two places are unloaded at a third", async ({ page, sandbox, shot }) => {
  await openForm(page, sandbox, { category: "CARGO", ...place });

  // Only without a subcategory does the form ask about a crane.
  await page.getByTestId("cargo-crane-required").click();
  await page.getByTestId("cargo-purpose-business").click();
  // The choice of another person as recipient exists only for a personal purpose, so the test
  // passes through the business one first to see it absent.
  await expect(page.getByText("Другое лицо")).toHaveCount(0);
  await page.getByTestId("cargo-purpose-personal").click();
  await page.getByText("Другое лицо").click();
  await page.getByLabel("ФИО получателя полностью").fill("Иванов Пётр Сергеевич");
  // The number is typed with a leading 8. The field shows it with +7, and the draft checked
  // further down keeps just the ten digits 9123456789.
  await page.getByLabel("Телефон получателя").fill("8 912 345-67-89");
  await expect(page.getByLabel("Телефон получателя")).toHaveValue("+7 (912) 345-67-89");
  await shot("route-parties");

  await part(page, "add").click();
  // With position 1 switched to loading, positions 0 and 1 load and position 2 can unload from
  // both.
  await part(page, "op-1-pickup").click();
  for (const [at, title] of [
    [0, "Плитка"],
    [1, "Сухая смесь"],
  ] as const) {
    // The labels inside a card repeat from card to card, so lookups by role or label have to start
    // from one card. The test ids carry the position and can be looked up on the whole page.
    const card = page.getByTestId("cust-create-route").locator("> *").nth(at);
    const places = card.getByRole("textbox", { name: "Количество грузовых мест" });
    await part(page, `title-${at}`).fill(title);
    await part(page, `instructions-${at}`).fill("Забрать со склада");
    // The field keeps the digits and drops the rest, so "20 шт." becomes "20".
    await places.fill("20 шт.");
    await expect(places).toHaveValue("20");
    await card.getByRole("textbox", { name: "Ориентировочная масса, кг" }).fill("350,5");
    await card.getByLabel("Длина груза, м").fill("1,2");
    await card.getByRole("radio", { name: "Третье лицо" }).click();
    await card.getByLabel("Кто выполняет погрузку").fill("Склад «Север»");
  }
  // Only position 1 gets an address here. Position 0 is expected to be complete without one being
  // typed, since the form was opened with a place.
  await part(page, "address-1").fill("горького 7");
  await part(page, "address-1-suggest-0").click();
  await expect(part(page, "complete-0")).toBeVisible();
  await expect(part(page, "complete-1")).toBeVisible();

  await part(page, "pick-2").click();
  // The map's point is taken as offered, without moving the map. The address field must then fill
  // itself in.
  await page.getByRole("button", { name: "Использовать этот адрес" }).click();
  await expect(part(page, "pick-2")).toHaveText("Изменить точку");
  await expect(part(page, "address-2")).toHaveValue(/Тверь/);
  await part(page, "instructions-2").fill("Поднять на второй этаж");
  const last = page.getByTestId("cust-create-route").locator("> *").nth(2);
  await last.getByRole("radio", { name: "Получатель" }).click();
  // The names count points from 1 and add the title typed above, so position 0 appears as "Точка
  // 1: Плитка".
  await last.getByRole("checkbox", { name: "Точка 1: Плитка" }).click();
  await last.getByRole("checkbox", { name: "Точка 2: Сухая смесь" }).click();
  await expect(last.getByRole("checkbox", { checked: true })).toHaveCount(2);
  await shot("route-batches");
  // Each time picker is confirmed without a change, so the window takes the offered values, 09:00
  // and 18:00, which the kept draft must show.
  for (const bound of ["from", "to"]) {
    await part(page, `window-2-${bound}`).click();
    await page.getByTestId("cust-create-route-window-2-time-done").click();
  }
  await expect(part(page, "complete-2")).toBeVisible();
  await expect(part(page, "map")).toBeVisible();
  await part(page, "map").scrollIntoViewIfNeeded();
  await shot("route-map");

  const kept = await keptDraft(page);
  const [first, second, third] = kept.routePoints ?? [];
  // Batches are linked by point key, not by position, so the keys are read from the same draft.
  expect(third).toMatchObject({
    pickupKeys: [first?.key, second?.key],
    windowFrom: "09:00",
    windowTo: "18:00",
  });
  expect(kept).toMatchObject({ cargoCraneRequired: true, cargoRecipientPhone: "9123456789" });

  // A point that moves above a loading point can't unload from it any more.
  await part(page, "up-2").click();
  // The order is now first, third, second. The second loading point comes after the unloading one,
  // so its key is dropped and the first one stays.
  expect((await keptDraft(page)).routePoints?.[1]?.pickupKeys).toEqual([first?.key]);
  await expect(part(page, "toggle-1"), "the form goes along with the point").toBeInViewport();
});

test.describe("photos", () => {
  const picture = { name: "груз.png", mimeType: "image/png", buffer: onePixel() };
  const add = (page: Page) => page.getByTestId("cust-create-photo-add").first();

  // The tap can be swapped for a double one. Waiting for the chooser starts before the click that
  // opens it and is awaited after: begun later it could miss the event, awaited earlier it would
  // block the click.
  async function choosePhoto(page: Page, tap = (tile: Locator) => tile.click()) {
    await tap(add(page));
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "Из галереи" }).click();
    await (await chooser).setFiles(picture);
  }

  test("a photo that fails is kept, and the next try adds it", async ({ page, sandbox, shot }) => {
    const failure = page.getByTestId("cust-create-photo-error");
    const atTheButton = page.getByTestId("cust-create-lost-photo");
    await openForm(page, sandbox, COURIER);
    // The retry below has to succeed without another call to the sandbox, so the test counts on
    // this failure serving one upload only.
    await sandbox.intercept({ method: "PUT", path: "/objects/*", answer: { status: 500 } });
    await choosePhoto(page);
    await expect(failure).toBeVisible();
    // Scrolling down to this button takes the error out of view, so the tap on the notice has to
    // bring it back.
    await page.getByTestId("cust-create-clear-draft").scrollIntoViewIfNeeded();
    await expect(failure).not.toBeInViewport();
    await atTheButton.click();
    await expect(failure).toBeInViewport();
    expect((await keptDraft(page)).briefPhotos ?? []).toEqual([]);
    await shot("create-photo-lost");
    // The retry after the reload chooses no file, so the failed picture itself must have outlived
    // the page.
    await page.reload();
    await page.getByTestId("customer-home-fab").click();
    await page.getByTestId("cust-create-photo-retry").click();
    await expect(failure).toHaveCount(0);
    await expect(atTheButton).toHaveCount(0);
    await expect.poll(async () => (await keptDraft(page)).briefPhotos).toHaveLength(1);
    await shot("create-photos");
    await page.getByRole("button", { name: "Удалить фото?" }).click();
    // Names match by substring unless exact is set, and "Удалить" is also part of "Удалить фото?".
    await page.getByRole("button", { name: "Удалить", exact: true }).click();
    await expect.poll(async () => (await keptDraft(page)).briefPhotos).toEqual([]);
  });

  test("a task waits for its photo", async ({ page, sandbox }) => {
    await openForm(page, sandbox, COURIER);
    const submit = page.getByTestId("cust-create-submit");
    await sandbox.intercept({ method: "PUT", path: "/objects/*", held: true });
    // Two quick taps must still add one photo. The request body checked at the end allows exactly
    // one entry.
    await choosePhoto(page, tapTwice);
    await expect(submit).toHaveText("Загружаем фото…");
    // The form still waits when it is opened again, and takes no other photo meanwhile.
    await page.getByTestId("cust-create-back").click();
    await page.getByTestId("customer-home-fab").click();
    await expect(add(page)).toHaveAttribute("aria-busy", "true");
    await expect(submit).toBeDisabled();
    await sandbox.letGo();
    // The click waits until the button is enabled, so the end of the upload needs no check of its
    // own.
    await submit.click();
    await expect(page.frameLocator("iframe").getByText("Оплатить")).toBeVisible();
    const { items } = await sandbox.requests({ method: "POST", path: "/tasks" });
    expect(items).toMatchObject([{ body: { briefPhotos: [expect.any(String)] } }]);
  });

  test("a photo that arrives late stays out of the next task", async ({ page, sandbox }) => {
    await openForm(page, sandbox, {});
    await page.getByTestId("cust-create-title").fill("Собрать шкаф");
    await sandbox.intercept({ method: "PUT", path: "/objects/*", held: true });
    await choosePhoto(page);
    // The upload must be under way before the draft is cleared, or there would be no late photo to
    // test.
    await expect(add(page)).toHaveAttribute("aria-busy", "true");
    await page.getByTestId("cust-create-clear-draft").click();
    await page.getByRole("button", { name: "Сбросить", exact: true }).click();
    await expect(page.getByTestId("cust-create-title")).toHaveValue("");
    await page.getByTestId("cust-create-title").fill("Вынести диван");
    await sandbox.letGo();
    // The draft is read only after the upload has settled. Read earlier, it would be empty even if
    // the photo were about to land in it.
    await expect(add(page)).toHaveAttribute("aria-busy", "false");
    const { title, briefPhotos } = await keptDraft(page);
    expect({ title, briefPhotos }).toEqual({ title: "Вынести диван", briefPhotos: [] });
  });
});

/**
 * The picture is held as text, so the upload needs no file on disk. As a function declaration it
 * can be called above its definition.
 */
function onePixel() {
  return Buffer.from(
    "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
    "base64",
  );
}
