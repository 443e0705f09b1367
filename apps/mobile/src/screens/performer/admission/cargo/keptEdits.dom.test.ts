import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";
import { type KeptEdits, useKeptEdits } from "./keptEdits";

type Form = { make: string; bodyType: string };

const useDrafts = createTaskDraftStore<KeptEdits<Form>>("perf-vehicle-draft");
afterEach(() => {
  cleanup();
  useDrafts.setState({ drafts: {} });
});

const visit = (held?: string) =>
  renderHook((props) => useKeptEdits(useDrafts, "CARGO_TRUCK", props.held), {
    initialProps: { held },
  });

test("edits last until the marketplace's values under them have changed", () => {
  const first = visit("old");
  act(() => first.result.current.change({ make: "МАЗ" }));
  // A change on another device doesn't delete what the user is typing.
  first.rerender({ held: "newer" });
  expect(first.result.current.edits).toEqual({ make: "МАЗ" });
  first.unmount();

  const second = visit();
  expect(second.result.current.edits).toEqual({ make: "МАЗ" });
  second.rerender({ held: "newer" });
  expect(second.result.current.edits).toEqual({ make: "МАЗ" });
  second.rerender({ held: "newest" });
  expect(second.result.current.edits).toEqual({});
  act(() => second.result.current.change({ bodyType: "Борт" }));
  expect(second.result.current.edits).toEqual({ bodyType: "Борт" });
});

test("what is typed after sending stays when the answer comes, even after the form was left", () => {
  const form = visit("old");
  act(() => form.result.current.change({ make: "МАЗ" }));
  const { edits, forget } = form.result.current;
  act(() => form.result.current.change({ bodyType: "Борт" }));
  form.unmount();
  act(() => forget(edits));
  expect(visit("МАЗ").result.current.edits).toEqual({ bodyType: "Борт" });
});

test("edits that reached the marketplace aren't offered again after the application has ended", () => {
  const ended = visit("old");
  act(() => ended.result.current.change({ make: "МАЗ" }));
  // The phone ends an application without unmounting its screens, so this form stays.
  expect(visit("old").result.current.edits).toEqual({ make: "МАЗ" });
  expect(visit("with МАЗ").result.current.edits).toEqual({});
});
