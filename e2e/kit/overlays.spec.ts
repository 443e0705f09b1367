/*
 * Tests what lies over a page: dialogs, which must hold the focus and return it, and the photo
 * viewer, which must zoom, move and close. The last test leaves the viewer and follows a remote
 * photo from its first load to a stored copy shown while the network fails. Sizes are counted from
 * the window's width of 390.
 */
import { expect, type Page } from "@playwright/test";
import { test } from "../strictPage";
import { address, open } from "./page";

test.use({ viewport: { width: 390, height: 844 } });

test("a dialog keeps the focus and gives it back before its action runs", async ({ page }) => {
  await open(page, "dialogs");
  const opener = page.getByRole("button", { name: "Вопрос" });
  await opener.focus();
  await page.keyboard.press("Enter");
  const dialog = page.getByRole("dialog", { name: "Отменить задачу?" });
  await expect(dialog).toBeFocused();
  // The dialog has two stops, so the third Tab must come round to the first button. The Enter that
  // follows therefore presses "Не отменять".
  for (const name of ["Не отменять", "Отменить", "Не отменять"]) {
    await page.keyboard.press("Tab");
    await expect(dialog.getByRole("button", { name, exact: true })).toBeFocused();
  }
  await page.keyboard.press("Enter");
  await expect(page.getByText("оставлена")).toBeVisible();
  await expect(dialog).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test("Escape dismisses a dialog only where the screen allows it", async ({ page }) => {
  await open(page, "dialogs");
  await page.getByRole("button", { name: "Вопрос" }).click();
  await page.keyboard.press("Escape");
  await expect(page.getByText("закрыт")).toBeVisible();

  await page.getByRole("button", { name: "Правило" }).click();
  await page.keyboard.press("Escape");
  await page.mouse.click(10, 10);
  // Longer than a dialog takes to close.
  await page.waitForTimeout(500);
  await expect(page.getByRole("dialog")).toBeVisible();
});

const photo = (page: Page) => page.getByRole("dialog").locator("img");
/**
 * Gives 0 while the photo has no box, so a poll goes on instead of failing on null.
 */
const width = async (page: Page) => (await photo(page).boundingBox())?.width ?? 0;

test("a photo is enlarged by a double click and by the wheel, and moved", async ({ page }) => {
  await open(page, "photos");
  const opener = page.getByRole("button", { name: "Открыть фото 1" });
  await opener.press("Enter");
  await photo(page).waitFor({ state: "attached" });
  // The middle of the 390 by 844 window. The photo fills the width, so 2.5 times as large means
  // 975 pixels.
  await page.mouse.dblclick(195, 422);
  await expect.poll(() => width(page)).toBe(390 * 2.5);

  await page.mouse.move(195, 422);
  await page.mouse.down();
  await page.mouse.move(100, 422, { steps: 5 });
  // Pulls far beyond the window's right side. The photo must stop, or settle back, with its left
  // edge within half a pixel of 0.
  await page.mouse.move(1000, 422, { steps: 5 });
  await page.mouse.up();
  const left = async () => (await photo(page).boundingBox())?.x;
  await expect.poll(left, "no gap at the left edge").toBeCloseTo(0, 0);

  await page.mouse.dblclick(195, 422);
  await expect.poll(() => width(page)).toBe(390);
  await page.mouse.wheel(0, -300);
  // The second double click has brought the photo back to 390, so the wheel starts there and
  // doubles it to 780.
  await expect.poll(() => width(page)).toBe(390 * 2);

  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect(opener).toBeFocused();
});

test("a photo seen once is shown again without the network", async ({ page }) => {
  const remote = `${address}photo.svg`;
  const shown = page.getByTestId("photo-2").locator("img");
  let reachable = true;
  await open(page, "photos");
  // Set after open, so it is asked before the folder route. It looks at reachable on every
  // request, which lets the test cut the network later without a new route.
  await page.route(remote, (route) =>
    reachable
      ? route.fulfill({
          contentType: "image/svg+xml",
          body: '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"/>',
        })
      : route.abort(),
  );
  await page.goto(`${address}?photo=${remote}#photos`);
  await expect(shown).toHaveAttribute("src", remote);

  // The copy may not be stored yet at the first reload, so the reload and the check are repeated
  // together. The short timeout keeps a failed try from using up the time.
  await expect(async () => {
    await page.reload();
    await expect(shown).toHaveAttribute("src", /^blob:/, { timeout: 1000 });
  }).toPass();
  reachable = false;
  // The remote address now fails, so a blob address can come only from the stored copy.
  await page.reload();
  await expect(shown).toHaveAttribute("src", /^blob:/);
});
