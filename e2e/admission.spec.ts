import type { Page } from "@playwright/test";
import { expect, IGOR, test } from "./fixtures";
import { openAs } from "./openAs";

test.use({ expectedErrors: /Failed to load resource|WebSocket connection/ });

const truck = "quorvel://perf/cargo-admission/CARGO_TRUCK";

async function photograph(page: Page, ...sides: string[]) {
  for (const side of sides) {
    const button = page.getByTestId(`document-capture-${side}`);
    await button.click();
    await page.getByTestId("camera-shutter").click();
    await expect(button).toHaveText("Переснять");
  }
}

test("an entrepreneur gets admitted with a truck", async ({ page, sandbox, shot }) => {
  test.slow();
  await openAs(page, sandbox, IGOR, truck);
  await expect(page.getByText("Подайте заявку")).toBeVisible();
  await shot("admission-start");
  await page.getByTestId("cargo-document-vehicle_registration").getByRole("button").click();
  await expect(page.getByTestId("document-plate")).toBeVisible();
  await shot("admission-registration-empty");
  await photograph(page, "front", "back");
  await page.getByTestId("document-plate").fill("a123bc69");
  await page.getByTestId("document-plate").blur();
  await shot("admission-registration");
  await page.getByTestId("document-submit").click();
  await expect(page.getByText("Подайте заявку")).toBeVisible();
  await shot("admission-next");
});
