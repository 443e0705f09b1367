import type { Page } from "@playwright/test";
import { expect } from "./fixtures";

/** Types a passport's data without dots, as many people do. */
export async function typePassport(page: Page) {
  const type = (field: string, text: string) =>
    page.getByTestId(`perf-self-employed-${field}`).fill(text);
  await type("middle-name", "Маратович");
  await type("birth-date", "31121990");
  await type("series", "69 19");
  await type("number", "123456");
  await type("issued-date", "15012011");
  // The checkbox may be out of sight, so the screen has to say that it is missing.
  const missing = page.getByText("Поставьте согласие, чтобы продолжить.");
  await expect(missing).toBeVisible();
  await page.getByTestId("perf-self-employed-fns-consent").click();
  await expect(missing).toBeHidden();
}
