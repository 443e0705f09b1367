import type { Page } from "@playwright/test";
import type { Draft } from "./sampleDrafts";

/** The draft that the task form has stored on the phone. */
export const keptDraft = (page: Page): Promise<Draft> =>
  page.evaluate(() => {
    const entry = localStorage.getItem("cust-create-draft/cust-create-draft");
    return entry ? JSON.parse(entry).state : {};
  });
