import { beforeEach, expect, test, vi } from "vitest";
import { kv } from "#/platform/storage/kv";
import { clearPersonalStorage } from "#/session/personalStorage";
import {
  CUST_CREATE_DRAFT_TTL_MS,
  hasLapsed,
  isCustCreateDraftDirty,
  shouldResetStaleDraft,
  useCustCreateDraft,
} from "./draft";

const ENTRY = "cust-create-draft";
const draft = () => useCustCreateDraft.getState();
const stored = () => kv.get(ENTRY, ENTRY);

beforeEach(() => draft().reset());

/** Starts the application with a draft that this version has stored. */
async function startWith(version: number) {
  kv.set(ENTRY, ENTRY, JSON.stringify({ state: { title: "Разобрать балкон" }, version }));
  vi.resetModules();
  return (await import("./draft")).useCustCreateDraft.getState();
}

test("a draft is restored after a restart, but not one that another version has stored", async () => {
  expect(await startWith(9)).toMatchObject({ title: "Разобрать балкон", briefPhotos: [] });
  for (const version of [8, 10]) {
    expect((await startWith(version)).title).toBe("");
    expect(stored()).not.toContain("балкон");
  }
});

test("a business cargo hides the other recipient until it is personal again", () => {
  draft().set("cargoRecipientOther", true);
  const recipients = (["personal", "business", "business", "personal"] as const).map((purpose) => {
    draft().setCargoPurpose(purpose);
    return draft().cargoRecipientOther;
  });
  expect(recipients).toEqual([true, false, false, true]);
});

test("a repeated task has no date, and nothing of the draft before it", () => {
  draft().set("cargoDocuments", "ТТН 15");
  draft().prefillFromTask({ title: "Полить цветы", scheduledDate: "24.12.2026" });
  expect(draft()).toMatchObject({ title: "Полить цветы", scheduledDate: "", cargoDocuments: "" });
  expect(draft()._lastTouchedAt).not.toBeNull();
});

test("a draft is offered again for half an hour", () => {
  draft().set("title", "Полить цветы");
  const isStale = (lastTouchedAt: number | null, now: number) =>
    shouldResetStaleDraft({ lastTouchedAt, draft: draft(), now });
  expect(isStale(0, CUST_CREATE_DRAFT_TTL_MS)).toBe(false);
  expect(isStale(0, CUST_CREATE_DRAFT_TTL_MS + 1)).toBe(true);
  expect(isStale(null, 0)).toBe(true);
  draft().reset();
  expect(isStale(null, 0)).toBe(false);
});

test.each([
  ["left", false, CUST_CREATE_DRAFT_TTL_MS],
  ["open when the application ended", true, 24 * 3_600_000],
])("the draft of a form that was %s is kept for its time", (_case, isOpen, time) => {
  draft().set("title", "Полить цветы");
  useCustCreateDraft.setState({ isOpen, _lastTouchedAt: 0 });
  expect([time, time + 1].map((now) => hasLapsed(draft(), now))).toEqual([false, true]);
});

test("thumbnails alone are no draft", () => {
  draft().set("briefPhotoUris", { key: "file://photo.jpg" });
  expect(isCustCreateDraftDirty(draft())).toBe(false);
  draft().set("briefPhotos", ["key"]);
  expect(isCustCreateDraftDirty(draft())).toBe(true);
});

test("signing out empties the draft and changes its id, so that late photos don't get into it", () => {
  draft().set("cargoRecipientPhone", "9123456789");
  const { draftId } = draft();
  clearPersonalStorage();
  expect(draft().cargoRecipientPhone).toBe("");
  expect(stored()).toBeUndefined();
  expect(draft().draftId).not.toBe(draftId);
});
