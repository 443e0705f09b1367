import { expect, test } from "./fixtures";

test("the page is in Russian and stands in a column on a wide window", async ({ page, shot }) => {
  await page.goto("/");
  await expect(page).toHaveTitle("Кворвел");
  await expect(page.locator("html")).toHaveAttribute("lang", "ru");
  await expect(page.locator("#root > *").first()).toBeVisible();

  await page.setViewportSize({ width: 1280, height: 800 });
  const column = await page.locator("#root").boundingBox();
  expect(column).toMatchObject({ x: 425, width: 430, height: 800 });
  await shot("wide-window");
});
