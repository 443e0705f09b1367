import { afterEach, expect, test, vi } from "vitest";
import { createTaskDraftStore } from "./taskDrafts";

afterEach(() => void vi.useRealTimers());

test("a draft expires a day after its last change, and others stay", () => {
  vi.useFakeTimers({ now: 0 });
  const store = createTaskDraftStore<{ response: string }>("perf-dispute-draft").getState;
  store().setDraft("first", { response: "Царапина была до меня" });
  vi.setSystemTime(20 * 3_600_000);
  store().setDraft("second", { response: "Шкаф собран" });
  expect(store().getDraft("first")?.response).toBe("Царапина была до меня");
  vi.setSystemTime(25 * 3_600_000);
  expect(store().getDraft("first")).toBeNull();
  store().purgeExpired("first");
  store().purgeExpired("second");
  expect(Object.keys(store().drafts)).toEqual(["second"]);
});
