import type { Page } from "@playwright/test";
import type { Control } from "../apps/sandbox/src/control";
import { ANNA } from "./fixtures";
import { openAs } from "./openAs";
import type { Draft } from "./sampleDrafts";

/** Opens the task form with a draft that the customer has just begun. Can be called repeatedly. */
export async function openForm(page: Page, sandbox: Control, draft: Draft): Promise<void> {
  if (page.url() === "about:blank") {
    await openAs(page, sandbox, ANNA);
    await page.getByTestId("customer-home-fab").waitFor();
  }
  await page.evaluate((fields) => {
    const state = { ...fields, _lastTouchedAt: Date.now() };
    const entry = "cust-create-draft/cust-create-draft";
    localStorage.setItem(entry, JSON.stringify({ state, version: 9 }));
  }, draft);
  await reopenForm(page);
}

/** Restarts the application at the form. */
export async function reopenForm(page: Page): Promise<void> {
  // Going to the same address again wouldn't reload the page.
  await page.goto("/favicon.ico");
  await page.goto("/#quorvel://tasks/create");
  await page.getByTestId("cust-create-submit").waitFor();
}
