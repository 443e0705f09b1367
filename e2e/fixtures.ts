import { join } from "node:path";
import { expect as inBrowser, type Page } from "@playwright/test";
import { type Control, controlOf } from "../apps/sandbox/src/control";
import { startSandbox } from "../apps/sandbox/src/server";
import { expect as onPhone } from "./phone/expect";
import { test as phoneTest } from "./phone/fixtures";
import { test as browserTest } from "./strictPage";

export {
  ANNA,
  DARYA,
  IGOR,
  IRINA,
  MARIA,
  OLEG,
  PAVEL,
  SVETLANA,
  TIMUR,
} from "../apps/sandbox/src/seed/people";

/** The same scenarios play in a browser and on a phone (see phone/README.md). */
export const isOnPhone = Boolean(process.env.PHONE);
export const expect = isOnPhone ? onPhone : inBrowser;
const base = isOnPhone ? (phoneTest as unknown as typeof browserTest) : browserTest;

type Fixtures = {
  address: string;
  /** Changes what lies outside the application: `sandbox.changePerson({ phone, me })`. */
  sandbox: Control;
  /** Saves the screen in both colour schemes to e2e/shots, to be looked at. */
  shot: (name: string) => Promise<void>;
};

/**
 * A scenario gets a sandbox of its own, which also serves the application: `page.goto("/")`.
 * It fails when the sandbox breaks the contract.
 */
export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs off this pattern.
  address: async ({}, use) => {
    const server = await startSandbox({ previewDir: process.env.PREVIEW_DIR ?? "", quiet: true });
    await use(server.url);
    const { items } = await controlOf(server.url).badAnswers();
    await server.close();
    expect(items, "answers of the sandbox that break the contract").toEqual([]);
  },

  baseURL: async ({ address }, use) => use(address),

  sandbox: async ({ address }, use) => use(controlOf(address)),

  shot: async ({ page }, use, { project }) =>
    use((name) => (isOnPhone ? draw(page, `${project.name}-${name}`) : shoot(page, name))),
});

async function draw(page: Page, name: string) {
  await page.screenshot({ path: join(import.meta.dirname, "shots", `${name}.svg`) });
}

async function shoot(page: Page, name: string) {
  for (const colorScheme of ["dark", "light"] as const) {
    await page.emulateMedia({ colorScheme });
    await expect(page.locator("body")).toHaveCSS("color-scheme", colorScheme);
    const path = join(import.meta.dirname, "shots", `${name}-${colorScheme}.png`);
    await page.screenshot({ path, animations: "disabled" });
  }
}
