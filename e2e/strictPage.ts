import { test as base, expect, type Page } from "@playwright/test";

export type Strictness = {
  /** Console errors that scenarios cause on purpose: `test.use({ expectedErrors: /503/ })`. */
  expectedErrors: RegExp | undefined;
  /** Another person's window, with storage of its own. */
  otherPage: Page;
};

/** Gives a scenario its page, and fails at the end if the page has logged an error. */
async function strictly(
  page: Page,
  expected: RegExp | undefined,
  use: (page: Page) => Promise<void>,
) {
  const errors: string[] = [];
  const note = (text: string) => {
    if (!expected?.test(text)) errors.push(text);
  };
  page.on("pageerror", (error) => note(error.stack ?? error.message));
  page.on("console", (message) => {
    if (message.type() === "error") note(`${message.text()} (${message.location().url})`);
  });
  await use(page);
  expect(errors, "errors in the page's console").toEqual([]);
}

/** Scenarios that fail when the page logs an error. */
export const test = base.extend<Strictness>({
  expectedErrors: [undefined, { option: true }],

  page: ({ page, expectedErrors }, use) => strictly(page, expectedErrors, use),

  otherPage: async ({ browser, expectedErrors }, use) => {
    const context = await browser.newContext();
    await strictly(await context.newPage(), expectedErrors, use);
    await context.close();
  },
});
