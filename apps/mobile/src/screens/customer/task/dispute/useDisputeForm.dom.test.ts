/*
 * Runs the form hook in a DOM environment against the real draft store, to check what survives
 * emptying, leaving and expiry.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { useCustDisputeDraftStore } from "./draft";
import { useDisputeForm } from "./useDisputeForm";

// The store outlives each test and all of them use task "1", so a draft left behind would leak
// into the next one.
afterEach(() => {
  vi.useRealTimers();
  useCustDisputeDraftStore.setState({ drafts: {} });
});

const open = (followsComplaint = false) =>
  renderHook(() => useDisputeForm("1", followsComplaint)).result;
const type = (form: ReturnType<typeof open>, description: string) =>
  act(() => form.current.change(() => ({ description })));

// Opening again clears the put-aside mark in the shared store, so the next edit builds on the
// restored draft.
test("an emptied form stays empty, and its last text comes back with the next opening", () => {
  const form = open();
  type(form, "Забор");
  type(form, "");
  expect(form.current.form.description).toBe("");
  expect(open().current.form.description).toBe("Забор");
  type(form, "Калитка");
  expect(open().current.form.description).toBe("Калитка");
});

// The old change still works after unmounting because it reads and writes the store, not the
// component's state.
test("a photo whose upload ends after the form was left is there when it opens again", () => {
  const { result: left, unmount } = renderHook(() => useDisputeForm("1", false));
  unmount();
  const form = open();
  act(() => left.current.change(({ photos }) => ({ photos: [...photos, "late"] })));
  expect(form.current.form.photos).toEqual(["late"]);
});

// 25 hours is just past the 24 that a draft lives.
test("a draft expires after a day, and a complaint then presets the reason again", () => {
  vi.useFakeTimers({ now: 0 });
  type(open(), "Забор");
  vi.setSystemTime(25 * 3_600_000);
  expect(open(true).current.form).toMatchObject({ description: "", reason: "other" });
});
