/*
 * Checks that the "leave" answer calls `onLeave` only while the asking screen is mounted.
 */
import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { AppDialog } from "./dialogStore";
import { useLeaveDialog } from "./useLeaveDialog";

test.each([
  ["is still there", false, 1],
  ["has closed by itself", true, 0],
])("choosing to leave a screen that %s", (_case, isGone, times) => {
  // The spy keeps the buttons given to `alert`, so the test can press "leave" without a drawn
  // dialog; the reset forgets the previous row's call.
  const alert = vi.spyOn(AppDialog, "alert").mockReset();
  const onLeave = vi.fn();
  const { result, unmount } = renderHook(useLeaveDialog);
  result.current({ title: "", message: "", stay: "", leave: "" }, onLeave);
  if (isGone) unmount();
  // The dialog runs the chosen action only after it has faded.
  alert.mock.lastCall?.[2]?.[1]?.onPress?.();
  expect(onLeave).toHaveBeenCalledTimes(times);
});
