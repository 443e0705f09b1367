import { renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { AppDialog } from "./dialogStore";
import { useLeaveDialog } from "./useLeaveDialog";

test.each([
  ["is still there", false, 1],
  ["has gone by itself", true, 0],
])("the choice to leave a place that %s", (_case, isGone, times) => {
  const alert = vi.spyOn(AppDialog, "alert").mockReset();
  const onLeave = vi.fn();
  const { result, unmount } = renderHook(useLeaveDialog);
  result.current({ title: "", message: "", stay: "", leave: "" }, onLeave);
  if (isGone) unmount();
  // A dialog fades before it tells what was chosen.
  alert.mock.lastCall?.[2]?.[1]?.onPress?.();
  expect(onLeave).toHaveBeenCalledTimes(times);
});
