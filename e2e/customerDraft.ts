import type { Page } from "@playwright/test";
import type { CustCreateDraft } from "../apps/mobile/src/screens/customer/create/draft";

const ENTRY = "cust-create-draft/cust-create-draft";

/** Puts an unfinished task on the phone, as the form left it a minute ago. */
export async function leaveDraft(page: Page, draft: Partial<CustCreateDraft>): Promise<void> {
  const state = { ...draft, _lastTouchedAt: Date.now() - 60_000 };
  const entry = JSON.stringify({ state, version: 9 });
  await page.addInitScript(
    ([name, text]) => {
      if (sessionStorage.getItem("draft")) return;
      sessionStorage.setItem("draft", "left");
      localStorage.setItem(name, text);
    },
    [ENTRY, entry] as const,
  );
}

/** What the form has kept by now. */
export const keptDraft = (page: Page): Promise<Partial<CustCreateDraft>> =>
  page.evaluate((name) => JSON.parse(localStorage.getItem(name) ?? "{}").state ?? {}, ENTRY);
