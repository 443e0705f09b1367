import { test as base, expect } from "@playwright/test";

type Strictness = {
  /** Console errors that scenarios cause on purpose: `test.use({ expectedErrors: /503/ })`. */
  expectedErrors: RegExp | undefined;
};

/** Scenarios that fail when the page logs an error. */
export const test = base.extend<Strictness>({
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
});
