import type { Page } from "@playwright/test";
import { expect } from "./fixtures";

/** As a person types it who doesn't care for dots and spaces. */
export async function typePassport(page: Page) {
  const type = (field: string, text: string) =>
    page.getByTestId(`perf-self-employed-${field}`).fill(text);
  await type("middle-name", "Маратович");
  await type("birth-date", "31121990");
  await type("series", "69 19");
  await type("number", "123456");
  await type("issued-date", "15012011");
  // The box may lie out of sight, and the button alone wouldn't say what it waits for.
  const missing = page.getByText("Поставьте согласие, чтобы продолжить.");
  await expect(missing).toBeVisible();
  await page.getByTestId("perf-self-employed-fns-consent").click();
  await expect(missing).toBeHidden();
}
