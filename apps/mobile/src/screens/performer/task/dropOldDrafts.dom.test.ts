/*
 * Checks which report drafts `dropOldDrafts` removes, using a fake clock, the real outbox and a
 * stub that records discarded photos.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { useOutbox } from "#/session/outbox";
import { useReportDraft } from "./complete/reportDraft";
import { dropOldDrafts } from "./dropOldDrafts";

/**
 * Each draft's only photo is named after its task, so this list tells whose photos were discarded.
 */
const discarded: string[] = [];
// The real module needs the phone's libraries for pictures.
vi.mock("#/screens/shared/photos/proofPhoto", () => ({
  discardProofPhotos: (uris: string[]) => discarded.push(...uris),
}));

const report = (taskId: string) => renderHook(() => useReportDraft(taskId)).result;
const write = (taskId: string) => {
  const { current } = report(taskId);
  act(() => current.change(() => ({ comment: "Код двери 1407", photos: [taskId] })));
};

test("a report's draft goes after a day, but not while its task runs or the report waits", () => {
  vi.useFakeTimers({ now: 0 });
  for (const taskId of ["over", "running", "waiting"]) write(taskId);
  useOutbox.getState().enqueue({
    kind: "task.complete",
    taskId: "waiting",
    payload: { completionPhotos: [] },
  });
  // 25 × 3,600,000 ms is 25 hours after the first three drafts were written, one hour past the
  // limit of a day.
  vi.setSystemTime(25 * 3_600_000);
  // Written after the clock has moved, so its age is zero and it stays although nothing needs it.
  write("over since today");
  dropOldDrafts(["running"]);
  const kept = ["over", "running", "waiting", "over since today"].filter(
    (taskId) => report(taskId).current.draft.comment !== "",
  );
  expect(kept).toEqual(["running", "waiting", "over since today"]);
  expect(discarded).toEqual(["over"]);
});
