import { join } from "node:path";
import type { Page } from "@playwright/test";
import { bundle } from "../../scripts/bundle.mjs";

export const address = "https://kit.test/";
let bundled: Promise<string> | undefined;

/** Opens one page of the kit. */
export async function open(page: Page, name: string) {
  bundled ??= bundle("web", { entry: "e2e/kit/entry.tsx" });
  const folder = await bundled;
  await page.route(`${address}**`, (route) => {
    const { pathname } = new URL(route.request().url());
    return route.fulfill({ path: join(folder, pathname === "/" ? "index.html" : pathname) });
  });
  await page.goto(`${address}#${name}`);
  await page.locator("#root > *").waitFor();
}
