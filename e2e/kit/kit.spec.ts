/*
 * Draws pages of the kit in both colour schemes, at normal and double type size, and checks how
 * single controls answer to keys, touch and focus. The drawing tests enlarge the type first and
 * then run cutTexts inside the browser, where an empty list means success. Every test opens its
 * page anew, so none depends on what another has pressed.
 */
import { expect } from "@playwright/test";
import { enlargeType } from "../largeType";
import { test } from "../strictPage";
import { open } from "./page";

const pages = [
  "type",
  "controls",
  "choices",
  "fields",
  "cards",
  "rows",
  "heads",
  "profile",
  "icons",
  "sheets",
  "notices",
  "states",
  "account",
  "dialogs",
  "photos",
  "taskMaps",
];

test.use({ viewport: { width: 390, height: 844 } });

// Sixteen pages in two schemes make 32 tests. A page added to the table in entry.tsx is not drawn
// here until its name joins the list above.
for (const colorScheme of ["light", "dark"] as const) {
  test.describe(colorScheme, () => {
    test.use({ colorScheme });
    for (const name of pages) {
      test(`${name} draws without complaint and has room for large type`, async ({
        page,
      }, info) => {
        await open(page, name);
        // Taken before the type grows, since enlargeType changes the styles in place and has no
        // way back.
        await page.screenshot({ path: info.outputPath(`${name}.png`) });
        await enlargeType(page);
        await page.screenshot({ path: info.outputPath(`${name}-large.png`) });
        // Playwright sends the function's source to the browser, so cutTexts can use nothing
        // declared outside its own body.
        expect(await page.evaluate(cutTexts)).toEqual([]);
      });
    }
  });
}

test("buttons answer to the keyboard, except while they are busy", async ({ page }) => {
  await open(page, "controls");
  await page.keyboard.press("Tab");
  await expect(page.getByTestId("primary")).toBeFocused();
  await page.keyboard.press("Enter");
  await page.keyboard.press("Space");
  // One press by Enter and one by Space. The count must still be 2 after the click on the busy
  // button.
  await expect(page.getByText("Нажатий: 2")).toBeVisible();

  const busy = page.getByTestId("loading");
  await expect(busy).toHaveAttribute("aria-busy", "true");
  // With force, Playwright skips its own checks of whether the button can be clicked, so the click
  // is sent to the busy button regardless.
  await busy.click({ force: true });
  await expect(page.getByText("Нажатий: 2")).toBeVisible();
});

test("a notice's link answers to the keyboard", async ({ page }) => {
  await open(page, "notices");
  await page.getByTestId("banner-link").press("Enter");
  await expect(page.getByTestId("banner-link")).toHaveText("Прочитано");
});

test("a ticked box answers to the keyboard", async ({ page }) => {
  await open(page, "choices");
  const crane = page.getByRole("checkbox", { name: "Нужна погрузка краном" });
  await crane.press("Space");
  await expect(crane).not.toBeChecked();
});

test("a switch takes a finger on 44 points, and turns over once", async ({ page }) => {
  await open(page, "controls");
  const control = page.getByRole("switch", { name: "Уведомления" });
  await control.scrollIntoViewIfNeeded();
  const box = await control.boundingBox();
  const x = (box?.x ?? 0) + (box?.width ?? 0) / 2;
  const y = (box?.y ?? 0) + (box?.height ?? 0) / 2;
  await expect(control).toBeChecked();
  // A target of 44 points reaches 22 to either side of its middle, so 21 is just inside the edge.
  // The state is checked after each tap, because a switch that turned over twice would look
  // untouched.
  await page.touchscreen.tap(x, y - 21);
  await expect(control).not.toBeChecked();
  await page.touchscreen.tap(x, y + 21);
  await expect(control).toBeChecked();
  await page.touchscreen.tap(x, y);
  await expect(control).not.toBeChecked();
});

test("a header's title leaves a control with words its one line", async ({ page }) => {
  await open(page, "cards");
  const control = await page.getByRole("button", { name: "Сбросить всё" }).boundingBox();
  expect(control?.height, "one line").toBeLessThan(30);
  const title = await page.getByRole("heading", { name: "Отбор" }).boundingBox();
  // The title's right edge may touch the control's left edge but not pass it.
  expect((title?.x ?? 0) + (title?.width ?? 0)).toBeLessThanOrEqual(control?.x ?? 0);
});

test("a field's text stays put while its border grows", async ({ page }) => {
  await open(page, "fields");
  for (const id of ["work", "address", "code"]) {
    const field = page.getByTestId(id);
    // The distance from the field's outer edge to its text. When the border grows, the padding
    // must shrink by as much: for example, 1 + 12 and 2 + 11 both give 13.
    const textStart = () =>
      field.evaluate((element) => {
        const style = getComputedStyle(element);
        return Number.parseFloat(style.borderLeftWidth) + Number.parseFloat(style.paddingLeft);
      });
    const before = await textStart();
    await field.focus();
    // Waits for the focused style, otherwise the second measurement could still see the old
    // border.
    await expect(field).toHaveCSS("border-left-width", "2px");
    expect(await textStart()).toBe(before);
  }
});

test("a sheet keeps the focus, closes with Escape and gives the focus back", async ({ page }) => {
  await open(page, "sheets");
  const opener = page.getByRole("button", { name: "Отменить задачу" }).first();
  await opener.focus();
  await page.keyboard.press("Enter");
  const sheet = page.getByRole("dialog", { name: "Почему вы отменяете?" });
  await expect(sheet).toBeFocused();
  // Three steps forward and three back. After each one the focused element must be inside the
  // sheet, so focus that slips out to the page behind fails at that very key.
  for (const key of ["Tab", "Tab", "Tab", "Shift+Tab", "Shift+Tab", "Shift+Tab"]) {
    await page.keyboard.press(key);
    await expect(sheet.locator(":focus")).toHaveCount(1);
  }
  await sheet.getByRole("textbox").focus();
  await page.keyboard.press("Escape");
  await expect(sheet).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test("a busy sheet stays, whatever the user presses", async ({ page }) => {
  await open(page, "sheets");
  await page.getByRole("button", { name: "Открыть занятую" }).click();
  await page.keyboard.press("Escape");
  await page.mouse.click(195, 100);
  await expect(page.getByRole("dialog")).toBeVisible();
});

test("a sheet with large type in a low window can be read to its end", async ({ page }) => {
  // The window is made low before the page opens, so that the enlarged sheet has to scroll.
  await page.setViewportSize({ width: 390, height: 360 });
  await open(page, "sheets");
  await page.getByRole("button", { name: "Отменить задачу" }).click();
  await enlargeType(page);
  const sheet = page.getByRole("dialog");
  const submit = sheet.getByRole("button", { name: "Отменить задачу" });
  // Goes to the button first and then back up to the heading. A ratio of 1 demands that the whole
  // element is in view.
  for (const part of [submit, sheet.getByRole("heading")]) {
    await part.scrollIntoViewIfNeeded();
    await expect(part).toBeInViewport({ ratio: 1 });
  }
});

test("a help button explains its field", async ({ page }) => {
  await open(page, "fields");
  await page.getByRole("button", { name: "Подсказка: Упаковка" }).click();
  const help = page.getByTestId("field-help-sheet");
  await expect(help.getByRole("heading", { name: "Упаковка" })).toBeVisible();
  await help.getByRole("button", { name: "Закрыть подсказку" }).click({ position: { x: 9, y: 9 } });
  await expect(help).toHaveCount(0);
});

/** Texts that stick out of a box that hides what is outside; one-line texts end in "…" instead. */
function cutTexts(): string[] {
  const cut: string[] = [];
  for (const element of document.querySelectorAll<HTMLElement>("#root [dir=auto]")) {
    if (getComputedStyle(element).textOverflow === "ellipsis") continue;
    const text = element.getBoundingClientRect();
    // Climbs from the text through its ancestors and compares it with each box, whether or not
    // that box clips. The climb ends at the first scrolling box, because text beyond its edge can
    // be scrolled to.
    for (let box = element.parentElement; box; box = box.parentElement) {
      const { overflowX, overflowY } = getComputedStyle(box);
      if (overflowX === "auto" || overflowY === "auto") break;
      const room = box.getBoundingClientRect();
      // One pixel is allowed for rounding: with a box that ends at 120, text ending at 121 passes
      // and text ending at 121.5 is out. The top and left edges are not compared.
      const out = text.bottom > room.bottom + 1 || text.right > room.right + 1;
      // Boxes without height are passed over, and the climb goes on above them. The break below
      // keeps a text from being listed twice.
      if (out && room.height > 0) {
        cut.push(element.textContent ?? "");
        break;
      }
    }
  }
  return cut;
}
