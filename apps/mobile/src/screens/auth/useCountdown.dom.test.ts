import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { useCountdown } from "./useCountdown";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("the wait ends in time, also when the phone's clock is set back meanwhile", () => {
  const { result } = renderHook(() => useCountdown(60));
  const left = () => result.current[0];
  act(() => void vi.advanceTimersByTime(10_000));
  expect(left()).toBe(50);
  vi.setSystemTime(Date.now() - 3_600_000);
  act(() => void vi.advanceTimersByTime(61_000));
  expect(left()).toBe(0);
});
