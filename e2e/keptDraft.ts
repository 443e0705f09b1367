import type { Page } from "@playwright/test";
import type { Draft } from "./sampleDrafts";

/** What the task form has kept on the phone by now. */
export const keptDraft = (page: Page): Promise<Draft> =>
  page.evaluate(() => {
    const entry = localStorage.getItem("cust-create-draft/cust-create-draft");
    return entry ? JSON.parse(entry).state : {};
  });
