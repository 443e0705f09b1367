import { join } from "node:path";
import { test as base, expect, type Page } from "@playwright/test";
import type { ControlCalls, ControlName } from "../apps/sandbox/src/control";
import { startSandbox } from "../apps/sandbox/src/server";

export { expect };

type Sandbox = {
  url: string;
  /** Plays the rest of the world: `sandbox.control("changePerson", { phone, me })`. */
  control<Name extends ControlName>(
    name: Name,
    record: ControlCalls[Name]["takes"],
  ): Promise<ControlCalls[Name]["gives"]>;
};

type Fixtures = {
  sandbox: Sandbox;
  /** Console errors that scenarios cause on purpose: `test.use({ expectedErrors: /503/ })`. */
  expectedErrors: RegExp | undefined;
  /** Saves the screen in both colour schemes to e2e/shots, to be looked at. */
  shot: (name: string) => Promise<void>;
};

/**
 * A scenario gets a sandbox of its own, which also serves the application: `page.goto("/")`.
 * It fails when the page logs an error or when the sandbox breaks the contract.
 */
export const test = base.extend<Fixtures>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads a fixture's needs off this pattern.
  sandbox: async ({}, use) => {
    const server = await startSandbox({ previewDir: process.env.PREVIEW_DIR ?? "", quiet: true });
    const control: Sandbox["control"] = async (name, record) => {
      const answer = await fetch(`${server.url}/__control/${name}`, {
        method: "POST",
        headers: { "content-type": "application/json" },
        body: JSON.stringify(record),
      });
      if (!answer.ok) throw new Error(`${name}: ${answer.status} ${await answer.text()}`);
      return answer.json();
    };
    await use({ url: server.url, control });
    const { items } = await control("badAnswers", {});
    await server.close();
    expect(items, "answers of the sandbox that break the contract").toEqual([]);
  },

  baseURL: async ({ sandbox }, use) => use(sandbox.url),

  expectedErrors: [undefined, { option: true }],

  page: async ({ page, expectedErrors }, use) => {
    const errors: string[] = [];
    const note = (text: string) => {
      if (!expectedErrors?.test(text)) errors.push(text);
    };
    page.on("pageerror", (error) => note(error.stack ?? error.message));
    page.on("console", (message) => {
      if (message.type() === "error") note(`${message.text()} (${message.location().url})`);
    });
    await use(page);
    expect(errors, "errors in the page's console").toEqual([]);
  },

  shot: async ({ page }, use) => use((name) => shoot(page, name)),
});

async function shoot(page: Page, name: string) {
  for (const colorScheme of ["dark", "light"] as const) {
    await page.emulateMedia({ colorScheme });
    const path = join(import.meta.dirname, "shots", `${name}-${colorScheme}.png`);
    await page.screenshot({ path, animations: "disabled" });
  }
}
