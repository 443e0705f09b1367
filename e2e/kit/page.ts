/*
 * Serves the built kit from the folder in KIT_DIR under an invented address, so no server is
 * needed, and returns once something is drawn in the root.
 */
import { join } from "node:path";
import type { Page } from "@playwright/test";

export const address = "https://kit.test/";

/** Opens one page of the kit. */
export async function open(page: Page, name: string) {
  const folder = process.env.KIT_DIR ?? "";
  await page.route(`${address}**`, (route) => {
    const { pathname } = new URL(route.request().url());
    return route.fulfill({ path: join(folder, pathname === "/" ? "index.html" : pathname) });
  });
  await page.goto(`${address}#${name}`);
  await page.locator("#root > *").waitFor();
}
